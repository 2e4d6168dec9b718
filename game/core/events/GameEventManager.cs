using ENGINE;

namespace GAME.CORE.EVENTS;

/// <summary>Begins a scene without the asset-event listeners of the one before.</summary>
public sealed class GameEventManager : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    protected override void OnCreate()
    {
        GameEventStatic.Init();
        OnInitEvent.Invoke();
    }
}
