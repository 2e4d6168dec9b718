using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Lets the player fight somebody else's character: a copy of it, in a quest that the scene makes.</summary>
public sealed class META_UI_PANEL_StartPVP : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnStartPVPQuestEvent = new();
    public SceneEvent OnQuestBeginEvent = new();

    /// <summary>Whom the copy fights for.</summary>
    TeamSO _enemyTeamSO = null!;

    [NonSerialized] Unit? _enemyUnit;

    public void Init(Unit enemyUnit)
    {
        _enemyUnit = enemyUnit;
        OnInitEvent.Invoke();
    }

    public void OnStartPVPButtonClick() => OnStartPVPQuestEvent.Invoke();

    /// <summary>Its graph finds the enemy in the quest's data, so the quest must not run yet.</summary>
    public void OnQuestCreated(Quest quest)
    {
        if (_enemyUnit is null)
            return;
        var enemy = _enemyUnit.Copy();
        enemy.Info.ChangeTeam(_enemyTeamSO);
        quest.Data.Set(StructureKey.ENEMY_UNIT, enemy);
        OnQuestBeginEvent.Invoke();
    }
}
