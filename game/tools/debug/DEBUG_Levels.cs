using ENGINE;

namespace GAME.DEBUG;

/// <summary>Lets a level's scene that is opened by itself be that level, as if somebody had come there by the road.</summary>
public sealed class DEBUG_Levels : SelfStarter
{
    public SceneEvent OnInitEvent = new();
    LevelSO? _levelSO;

    public void Init() => Invoke();

    public void Invoke()
    {
        // Whoever quit on the way to another level left that as the next.
        if (_levelSO is not null && (Levels.Instance.NextSO is not { } next || next.SceneSO != _levelSO.SceneSO))
            Levels.Instance.Next = Levels.Get(_levelSO);
        OnInitEvent.Invoke();
    }

    protected override void Begin() => Init();
}
