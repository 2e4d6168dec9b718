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
        Window.TargetFrameRate = _useRefrshRate ? Window.RefreshRate : _targetFramerate;
        Wakefulness.Keep();
        GameLog.Init(_gameLoggingType);
        GameLog.Log($"GameInitializer: Target framerate set: {Window.TargetFrameRate}");
        OnInitializingCompleteEvent.Invoke();
    }
}
