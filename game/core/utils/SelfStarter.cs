using ENGINE;

namespace GAME.UTILS;

/// <summary>A component that begins by itself, when it is created or in its first frame, if its content says so.</summary>
public abstract class SelfStarter : SceneComponent
{
    InitializeType _initializeType;

    protected bool StartsByItself => _initializeType != InitializeType.NONE;

    protected abstract void Begin();

    protected override void OnCreate()
    {
        if (_initializeType == InitializeType.ON_AWAKE)
            Begin();
    }

    protected override void OnStart()
    {
        if (_initializeType == InitializeType.ON_START)
            Begin();
    }
}
