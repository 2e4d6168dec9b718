using ENGINE;

namespace GAME.DEBUG;

/// <summary>Tells a scene whether the debug mode is on.</summary>
public sealed class DEBUG_DebugEventInvoke : SceneComponent
{
    public SceneEvent OnTrueEvent = new();
    public SceneEvent OnFalseEvent = new();

    public void Init() => (PlayerData.Settings.debugMode ? OnTrueEvent : OnFalseEvent).Invoke();

    protected override void OnStart() => Init();
}
