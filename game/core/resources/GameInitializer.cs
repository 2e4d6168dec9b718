using ENGINE;

namespace GAME.CORE.RESOURCES;

/// <summary>The first component of the start scene: frame rate, a screen that stays awake, and the log's mode.</summary>
public sealed class GameInitializer : SceneComponent
{
    public SceneEvent OnInitializingCompleteEvent = new();
    GameLogType _gameLoggingType = GameLogType.FULL;
    bool _useRefrshRate;
    int _targetFramerate = 60;

    protected override void OnCreate()
    {
        ENGINE.Window.TargetFrameRate = _useRefrshRate ? ENGINE.Window.RefreshRate : _targetFramerate;
        Wakefulness.Keep();
        GameLog.Init(_gameLoggingType);
        GameLog.Log($"GameInitializer: Target framerate set: {ENGINE.Window.TargetFrameRate}");
        OnInitializingCompleteEvent.Invoke();
    }
}
