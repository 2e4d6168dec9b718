using ENGINE;

namespace GAME.CORE.RESOURCES;

/// <summary>Turns the creation or the first frame of its object into events that the scene wires.</summary>
public sealed class CommonLogic_Initializer : SceneComponent
{
    public SceneEvent OnAwakeInitEvent = new();
    public SceneEvent OnStartInitEvent = new();
    public SceneEvent OnCommonInitEvent = new();
    InitializeType _initializeType;

    public void Init() => OnCommonInitEvent.Invoke();

    protected override void OnCreate()
    {
        if (_initializeType != InitializeType.ON_AWAKE)
            return;
        OnAwakeInitEvent.Invoke();
        Init();
    }

    protected override void OnStart()
    {
        if (_initializeType != InitializeType.ON_START)
            return;
        OnStartInitEvent.Invoke();
        Init();
    }
}
