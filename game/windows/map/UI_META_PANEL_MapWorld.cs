using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The levels as they lie in the land, where the player is among them, and where quests lead.</summary>
public sealed class UI_META_PANEL_MapWorld : SceneComponent
{
    public SceneEvent<Level?> OnWorldMapLevelSelectedEvent = new();
    SceneObject _playerPosition = null!;

    /// <summary>Whose quests mark the levels that they lead to.</summary>
    List<QuestsSO> _questsSOList = [];

    [NonSerialized] List<UI_META_NODE_MapWorldLevel> _levelsNodes = [];

    public void Init()
    {
        _levelsNodes = Object.GetAllBelow<UI_META_NODE_MapWorldLevel>(alsoInactive: true);
        SetPlayerPosition();
        SetQuestPosition();
    }

    public void SetPlayerPosition()
    {
        _playerPosition.SetActive(false);
        var here = Levels.Instance.Current?.LevelSO;
        foreach (var node in _levelsNodes)
        {
            node.Init();
            if (here is null || !BaseSO.IsEqual(node.LevelSO, here))
                continue;
            _playerPosition.SetActive(true);
            Object.Rect.LayOutNow();
            _playerPosition.Position = node.PlayerPosition.Position;
            _playerPosition.SiblingIndex = int.MaxValue;
        }
    }

    public void SetQuestPosition()
    {
        var wanted = _questsSOList.SelectMany(Quests.Get)
            .SelectMany(static quest => quest.QuestSO?.GetNodeByType<Q_Node_LEVELS_IsLevel>() ?? [])
            .Select(static step => step.LevelSO).Distinct().ToList();
        foreach (var levelSO in wanted)
            _levelsNodes.Find(node => BaseSO.IsEqual(node.LevelSO, levelSO))?.ActivateQuest();
    }

    /// <summary>What the map begins with: where the player is, else the first level on it.</summary>
    public void SelectCurrent()
    {
        var here = Levels.Instance.Current?.LevelSO;
        var nodes = _levelsNodes.FindAll(static node => node.Object.IsActive);
        (nodes.Find(node => BaseSO.IsEqual(node.LevelSO, here)) ?? nodes.FirstOrDefault())?.OnSelectButtonClick();
    }

    /// <summary>For pins: the same as a click on the place itself.</summary>
    public void Select(Level? level) => _levelsNodes.Find(node => BaseSO.IsEqual(node.LevelSO, level?.LevelSO))?.OnSelectButtonClick();

    public void OnWorldMapLevelSelected(Level? level) => OnWorldMapLevelSelectedEvent.Invoke(level);

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Init());
}

/// <summary>One level on the map.</summary>
public sealed class UI_META_NODE_MapWorldLevel : SceneComponent
{
    /// <summary>Carries the name. What the last showing left behind is put away here: not every state has an event.</summary>
    public SceneEvent<string> OnInitEvent = new();
    public SceneEvent OnHiddenEvent = new();
    public SceneEvent OnOpenedEvent = new();

    /// <summary>One can travel there.</summary>
    public SceneEvent OnCompleteEvent = new();
    public SceneEvent<Level?> OnSelectEvent = new();
    public SceneEvent OnActivateQuestEvent = new();
    LevelSO _levelSO = null!;

    /// <summary>Where the player's mark stands while they are there.</summary>
    SceneObject _playerPosition = null!;

    [NonSerialized] Level? _level;

    public LevelSO LevelSO => _levelSO;
    public SceneObject PlayerPosition => _playerPosition;

    public void Init()
    {
        _level = Levels.Instance.GetLevel(_levelSO);
        OnInitEvent.Invoke(_levelSO.Title);
    }

    public void UpdateInfo()
    {
        switch (_level?.state)
        {
            case LevelSO.LevelState.HIDDEN:
                OnHiddenEvent.Invoke();
                break;
            case LevelSO.LevelState.OPENED:
                OnOpenedEvent.Invoke();
                break;
            case LevelSO.LevelState.COMPLETE:
                OnCompleteEvent.Invoke();
                break;
        }
    }

    public void ActivateQuest() => OnActivateQuestEvent.Invoke();
    public void OnSelectButtonClick() => OnSelectEvent.Invoke(_level);
}
