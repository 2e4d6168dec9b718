/*
 * Prepares a visit to a level and tells the scene which SceneSO to load. The Invoke methods lead
 * to LoadLevel, which sets Next in Levels and the wanted filling before it raises the event,
 * because LevelManager.Init takes the level from Next.
 */
using ENGINE;

namespace GAME.LEVELS;

/// <summary>Leads into a level: notes that it is the next, and how it is to be filled, and tells which scene to load.</summary>
public sealed class LoadLevelHandler : SceneComponent
{
    public SceneEvent<SceneSO?> OnSceneLevelLoadEvent = new();
    LevelSO? _levelSO;

    public void Init(LevelSO? levelSO) => _levelSO = levelSO;
    public void SetFromCurrent() => _levelSO = Levels.Instance.Current?.LevelSO;

    public void Invoke() => LoadLevel(_levelSO, null, null);
    public void Invoke(LevelSO? levelSO) => LoadLevel(levelSO, null, null);
    public void Invoke(LevelSO? levelSO, LevelObjectGroupSO? groupSO) => LoadLevel(levelSO, groupSO, null);
    public void Invoke(LevelSO? levelSO, LevelObjectGroupSO? groupSO, LevelObjectSO? objectSO) => LoadLevel(levelSO, groupSO, objectSO);

    public void Invoke(Level? level)
    {
        if (level is not null)
            LoadLevel(level.LevelSO, null, null);
    }

    public void InvokeFromNext() => LoadLevel(Levels.Instance.NextSO, null, null);
    public void InvokeFromSaved_1() => LoadLevel(Levels.Instance.SavedLevel_1_SO, null, null);

    public void LoadLevel(LevelSO? levelSO, LevelObjectGroupSO? groupSO, LevelObjectSO? objectSO)
    {
        var next = Levels.Get(levelSO);
        Levels.Instance.Next = next;
        // Levels.Get makes a record for a level met for the first time, so null means that no
        // level was given; Next is then already emptied and no scene is asked for.
        if (next is null)
            return;
        (next.LevelObjectGroupSO, next.LevelObjectSO) = (groupSO, objectSO);
        OnSceneLevelLoadEvent.Invoke(levelSO!.SceneSO);
    }
}
