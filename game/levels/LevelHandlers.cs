/*
 * Links scene events to the level data of the save. One handler reads and writes the current map
 * group in Levels, one turns a group into a list for display, and one fires either of two events
 * by whether its requirement is met. The selection handler doesn't start itself: Init must give it
 * levels before UpdateInfo sends them.
 */
using ENGINE;

namespace GAME.LEVELS;

/// <summary>Tells which levels belong to the present part of the map, and changes that.</summary>
public sealed class LevelGroupHandler : SelfStarter
{
    public SceneEvent<LevelGroupsSO?> OnInitEvent = new();
    public SceneEvent<LevelGroupsSO> OnSetEvent = new();
    LevelGroupsSO? _levelGroupsSO;

    public LevelGroupsSO? LevelGroupsSO => _levelGroupsSO;

    /// <summary>
    /// Reports the group kept in Levels, which may be null; the handler's own group is what
    /// Invoke() sets.
    /// </summary>
    public void Init() => OnInitEvent.Invoke(Levels.Instance.LevelGroupsSO);
    public void Invoke() => Invoke(_levelGroupsSO);

    public void Invoke(LevelGroupsSO? levelGroupsSO)
    {
        if (levelGroupsSO is null)
            return;
        Levels.Instance.LevelGroupsSO = levelGroupsSO;
        OnSetEvent.Invoke(levelGroupsSO);
    }

    protected override void Begin() => Init();
}

/// <summary>Hands levels to a list that shows them.</summary>
public sealed class LevelSelectionHandler : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<List<object?>> OnLevelListEvent = new();
    List<LevelSO> _levelsSO = [];

    public void Init() => Init(Levels.Instance.LevelGroupsSO);
    public void Init(LevelGroupsSO? levelGroupsSO) => Init([.. levelGroupsSO?.Levels ?? []]);

    public void Init(List<LevelSO> levelsSO)
    {
        _levelsSO = levelsSO;
        OnInitEvent.Invoke();
    }

    /// <summary>
    /// Sends a fresh list, so a receiver that changes it leaves _levelsSO as it is.
    /// </summary>
    public void UpdateInfo() => OnLevelListEvent.Invoke([.. _levelsSO]);
}

/// <summary>Tells whether another level is as far as it must be.</summary>
public sealed class LevelRequirementHandler : SelfStarter
{
    public SceneEvent OnTrueEvent = new();
    public SceneEvent OnFalseEvent = new();
    RequirementLevel _requirementLevel = new();

    public void Init() => (_requirementLevel.IsConditionsMet() ? OnTrueEvent : OnFalseEvent).Invoke();

    protected override void Begin() => Init();
}
