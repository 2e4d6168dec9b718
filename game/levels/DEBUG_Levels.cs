using ENGINE;

namespace GAME.LEVELS;

/// <summary>Lets a level's scene that is opened by itself be that level, as if somebody had come there by the road.</summary>
public sealed class DEBUG_Levels : SelfStarter
{
    public SceneEvent OnInitEvent = new();
    LevelSO? _levelSO;

    public void Init()
    {
        if (_levelSO is not null && Levels.Instance.Next is null)
            Levels.Instance.Next = Levels.Get(_levelSO);
        OnInitEvent.Invoke();
    }

    protected override void Begin() => Init();
}
