/*
 * Selects and creates the objects that fill a level, and passes on the quests and behaviours that
 * go with them. Init(Level) stores the level, SelectLevelObjectGroup picks a group from it,
 * SelectLevelObject picks a filling from that group, and LoadSelected creates its objects. The
 * steps share _level, _levelObjectGroupSO and _levelObjectSO, so one taken too early finds null
 * there. EVENT_LoadLevelObject, which LevelObjectSelectorHandler triggers, replaces group and
 * filling from outside.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.SOUND;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.LEVELS;

/// <summary>
/// Fills a level in one of its ways. Nothing follows from anything by itself: the scene wires each of these steps to the
/// event of the one before.
/// </summary>
public sealed class LevelObjectsManager : SceneComponent
{
    /// <summary>SAVE is what was asked for when the level was chosen.</summary>
    public enum LevelObjectGroupSelectionType { NONE, FIRST, RANDOM, INDEX, SAVE }

    /// <summary>All but SAVE also create what they select. ANOTHER is by chance, but not what was there at the last visit.</summary>
    public enum LevelObjectSelectionType { NONE, FIRST, RANDOM, INDEX, SAVE, ANOTHER }

    /// <summary>
    /// Key in the level's own data: LoadSelected writes the filling's ID under it and GetAnother
    /// reads it, so both must use the same text.
    /// </summary>
    const string LastID = "LAST_LEVEL_OBJECT";

    public SceneEvent<Level> OnLevelInitEvent = new();
    public SceneEvent OnLevelObjectsLoadedEvent = new();
    public SceneEvent OnLevelObjectsDisposeEvent = new();
    public SceneEvent<LevelObjectGroupSO?> OnLevelObjectGroupSelectEvent = new();
    public SceneEvent<LevelObjectSO?> OnLevelObjectSelectEvent = new();
    public SceneEvent<Quest, QuestsSO> OnQuestLoadedEvent = new();
    public SceneEvent<GameBehaviourSO> OnGameBehaviourLoadedEvent = new();

    SceneObject? _container;
    LevelObjectGroupSelectionType _selectionGroupType;
    int indexGroup;
    LevelObjectSelectionType _selectionObjectType;
    int indexObject;

    [NonSerialized] readonly List<SceneObject> _levelObjects = [];
    [NonSerialized] Level? _level;
    [NonSerialized] LevelObjectGroupSO? _levelObjectGroupSO;
    [NonSerialized] LevelObjectSO? _levelObjectSO;

    public List<SceneObject> LevelObjects => _levelObjects;

    public void Init(Level level)
    {
        // Takes down what the previous level left; the group and filling selected for it stay
        // until the next selection.
        Clear();
        _level = level;
        OnLevelInitEvent.Invoke(level);
    }

    public void Init(LevelObjectGroupSO? groupSO)
    {
        Clear();
        _levelObjectGroupSO = groupSO;
        OnLevelObjectGroupSelectEvent.Invoke(groupSO);
    }

    public void Init(LevelObjectSO? objectSO)
    {
        Clear();
        _levelObjectSO = objectSO;
        OnLevelObjectSelectEvent.Invoke(objectSO);
    }

    public void SelectLevelObjectGroup()
    {
        var groups = _level?.LevelSO?.LevelObjectsGroup ?? [];
        // Overwrites a group given through Init and raises no event. An index outside the list
        // gives null, so INDEX with 3 in a list of two selects nothing.
        _levelObjectGroupSO = _selectionGroupType switch
        {
            LevelObjectGroupSelectionType.FIRST => groups.FirstOrDefault(),
            LevelObjectGroupSelectionType.RANDOM => groups.ElementAtOrDefault(GameRandom.GetInt(0, groups.Count)),
            LevelObjectGroupSelectionType.INDEX => groups.ElementAtOrDefault(indexGroup),
            LevelObjectGroupSelectionType.SAVE => _level?.LevelObjectGroupSO,
            _ => null,
        };
    }

    public void SelectLevelObject()
    {
        var group = _levelObjectGroupSO?.Group ?? [];
        _levelObjectSO = _selectionObjectType switch
        {
            LevelObjectSelectionType.FIRST => group.FirstOrDefault(),
            LevelObjectSelectionType.RANDOM => group.ElementAtOrDefault(GameRandom.GetInt(0, group.Count)),
            LevelObjectSelectionType.INDEX => group.ElementAtOrDefault(indexObject),
            LevelObjectSelectionType.SAVE => _level?.LevelObjectSO,
            LevelObjectSelectionType.ANOTHER => GetAnother(group),
            _ => null,
        };
        // SAVE stops at the selection, so LoadSelected has to be called after it. The others load
        // at once, and nothing is cleared first: new objects join those already in the list.
        if (_selectionObjectType != LevelObjectSelectionType.SAVE)
            LoadSelected();
    }

    public void LoadSelected()
    {
        if (_levelObjectSO is null)
            return;
        // Noted for the next ANOTHER. With no level the objects are still made, but nothing is
        // remembered.
        _level?.SetValue(LastID, _levelObjectSO.ID);
        CreateObjects(_levelObjectSO);
        OnLevelObjectsLoadedEvent.Invoke();
    }

    public void CreateObjects(LevelObjectSO levelObjectSO)
    {
        foreach (var template in levelObjectSO.LevelObjectsRef)
            AddObject(template);
    }

    public void AddObject(Template? template)
    {
        if (template?.Create() is not { } created)
            return;
        created.Name = _levelObjectSO?.ID ?? created.Name;
        if (_container is not null)
            created.SetParent(_container);
        _levelObjects.Add(created);
    }

    public void LoadQuests()
    {
        if (_levelObjectSO is not null)
            AddQuests(_levelObjectSO);
    }

    /// <summary>Nothing is drawn for nobody.</summary>
    public void AddQuests(LevelObjectSO levelObjectSO)
    {
        if (OnQuestLoadedEvent.HasListeners)
            foreach (var generator in levelObjectSO.Quests)
                OnQuestLoadedEvent.Invoke(generator.Generate(), generator.QuestsSO);
    }

    public void LoadGameBehaviours()
    {
        if (_levelObjectSO is not null)
            AddGameBehaviour(_levelObjectSO);
    }

    public void AddGameBehaviour(LevelObjectSO levelObjectSO)
    {
        foreach (var gameBehaviourSO in levelObjectSO.GameBehavioursSO)
            OnGameBehaviourLoadedEvent.Invoke(gameBehaviourSO);
    }

    public void Clear()
    {
        // With nothing to destroy, the memory collection is skipped too. Of the two Init calls for
        // one request, the second thus costs nothing unless a listener of the first has made
        // objects.
        if (_levelObjects.Count == 0)
            return;
        foreach (var levelObject in _levelObjects)
            levelObject.Destroy();
        _levelObjects.Clear();
        _ = Reclaim();
    }

    public void Dispose()
    {
        Clear();
        OnLevelObjectsDisposeEvent.Invoke();
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LoadLevelObject>(WhileActive, request =>
    {
        // The group comes first: if its event leads the scene to load a filling, the second Init
        // clears that and selects the requested one instead.
        Init(request.levelObjectGroupSO);
        Init(request.levelObjectSO);
    });

    LevelObjectSO? GetAnother(List<LevelObjectSO> group)
    {
        var last = _level?.GetValue<string>(LastID);
        // With A, B and C in the group and B last, the draw is between A and C. If B is alone, no
        // others are left and B comes again; an empty group gives null.
        var others = group.FindAll(one => one.ID != last);
        return others.Count > 0 ? others[GameRandom.GetInt(0, others.Count)] : group.FirstOrDefault();
    }

    /// <summary>What was destroyed is held to the end of the frame.</summary>
    static async Work Reclaim()
    {
        await Scenes.Life.NextFrame();
        Mixer.HushFor(static () => GC.Collect());
    }
}

/// <summary>Has the level filled in another way.</summary>
public sealed class EVENT_LoadLevelObject(LevelObjectGroupSO? levelObjectGroupSO, LevelObjectSO? levelObjectSO) : GameEvent
{
    public readonly LevelObjectGroupSO? levelObjectGroupSO = levelObjectGroupSO;
    public readonly LevelObjectSO? levelObjectSO = levelObjectSO;
}

/// <summary>Lets the scene choose how the level is filled.</summary>
public sealed class LevelObjectSelectorHandler : SceneComponent
{
    /// <summary>
    /// Passes no group, so the manager's group becomes null and a later SelectLevelObject finds
    /// nothing to choose from, except under SAVE.
    /// </summary>
    public void Invoke(LevelObjectSO? levelObjectSO) => Invoke(null, levelObjectSO);

    public void Invoke(LevelObjectGroupSO? levelObjectGroupSO, LevelObjectSO? levelObjectSO) =>
        GameEventsSystem.Trigger(new EVENT_LoadLevelObject(levelObjectGroupSO, levelObjectSO));
}
