using ENGINE;

namespace GAME.META;

/// <summary>Where the services of a platform are to begin: what needs them is wired to it.</summary>
public sealed class PlatformServicesManager : SelfStarter
{
    public SceneEvent OnInitEvent = new();

    public void Init() => OnInitEvent.Invoke();

    protected override void Begin() => Init();
}
