using ENGINE;
using ENGINE.SOUND;

namespace GAME.LEVELS;

/// <summary>Has the level managers begin the next level.</summary>
public sealed class EVENT_LevelManagerInit : GameEvent;

/// <summary>Makes the next level the current one, in the level's own scene.</summary>
public sealed class LevelManager : SelfStarter
{
    public SceneEvent<Level> OnLevelInitEvent = new();
    public SceneEvent<Level> OnLevelDisposeEvent = new();

    static bool _hasOneBefore;

    [NonSerialized] Level? _level;

    static LevelManager() => World.Resetting += () => _hasOneBefore = false;

    public void Init()
    {
        Clear();
        _level = Levels.Instance.Next;
        if (_level is null)
        {
            GameLog.Log("Next level not set!");
            return;
        }
        Levels.Instance.Current = _level;
        Levels.Instance.Next = null;
        OnLevelInitEvent.Invoke(_level);
    }

    /// <summary>What the last level left in memory goes too: nobody minds a pause now.</summary>
    public void Clear()
    {
        if (_level is not null)
            OnLevelDisposeEvent.Invoke(_level);
        if (_hasOneBefore)
            Mixer.HushFor(static () => GC.Collect());
        _hasOneBefore = true;
    }

    protected override void Begin() => Init();
    protected override void OnEnable()
    {
        GameEventsSystem.Listen<EVENT_LevelManagerInit>(WhileActive, _ => Init());
        PlayerData.OnSaveReplaced += GoOnHere;
    }

    protected override void OnDisable() => PlayerData.OnSaveReplaced -= GoOnHere;

    /// <summary>Whoever was elsewhere in the other save is here now.</summary>
    void GoOnHere()
    {
        if (_level is null)
            return;
        _level = Levels.Get(_level.LevelSO);
        if (Levels.Instance.Current != _level)
            Levels.Instance.Current = _level;
    }
}
