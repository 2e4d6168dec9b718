/*
 * Three of these steps count kills, finds and broken things towards a wanted number, and the
 * fourth runs its children at each fitting kill without counting. A counting step tells its base
 * how many are wanted through Wanted, and through Worth whether a reported event adds one or
 * nothing. The kill step can also share its target with other steps through the quest's data, so
 * what it wants may come from there instead of its own settings. Check reports settings that the
 * chosen kind of match can't do without.
 */
using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Wants enemies killed: any, all of a kind, or a certain one.</summary>
public sealed class Q_Node_PLAYER_KillEnemy() : CountingNode<EVENT_Quest_KillEnemy>("KILL_ENEMY_AMOUNT_1", "KILL_ENEMY_COUNT"), IChecked
{
    public enum KillEnemyType { ANY_TYPE, EXACT_TYPE, EXACT_ID }

    /// <summary>
    /// ANY_TYPE only widens which kills count; how many are wanted still comes from the unit, if
    /// there is one.
    /// </summary>
    KillEnemyType _killEnemyType;

    /// <summary>Who, and how many. Without it, one.</summary>
    GeneratedUnit? _generatedUnit;

    /// <summary>Who is meant lies in the quest's bag.</summary>
    bool _unitFromParameter;

    /// <summary>Puts them there, for other steps and for the quest's text.</summary>
    bool _unitToParameter;
    /// <summary>
    /// One key serves both reading and writing, so a step that reads must name the same key as the
    /// step that wrote.
    /// </summary>
    string _unitParameterID = "GENERATED_UNIT_1";

    /// <summary>
    /// Worth is asked about kill after kill, so this keeps a missing target from filling the log.
    /// </summary>
    [NonSerialized] bool _hasComplained;

    public override string Title => "Kill enemys";

    /// <summary>
    /// The unit as set on the node. What a given quest really wants may be another, kept in its
    /// data: ask GetGeneratedUnit for that.
    /// </summary>
    public GeneratedUnit? GeneratedUnit => _generatedUnit;

    /// <summary>Whom a quest wants killed; none where anybody will do.</summary>
    public GeneratedUnit? GetGeneratedUnit(Quest quest) =>
        (_unitFromParameter || _unitToParameter) && quest.Data.Get<GeneratedUnit>(_unitParameterID) is { } kept ? kept
        : _unitFromParameter ? null : _generatedUnit;

    /// <summary>{2} is who is wanted.</summary>
    public override string GetDescription(Quest quest) => base.GetDescription(quest).Replace("{2}", GetGeneratedUnit(quest)?.UnitSO?.Title);

    /// <summary>
    /// False for a step that only reads its target from the data, and for a writing step as long as
    /// nothing lies under the key.
    /// </summary>
    protected override bool KeepsCount => _unitToParameter && Quest.Data.Contain(_unitParameterID);
    /// <summary>
    /// True while no target can be found, such as when the step that should put it into the data
    /// hasn't done so yet.
    /// </summary>
    protected override bool CanChange => GetGeneratedUnit(Quest) is null;

    public override void Init(QuestSO parent)
    {
        // This runs before the target is stored below, so in a new quest KeepsCount doesn't yet
        // see a target put there by this step.
        base.Init(parent);
        if (_generatedUnit is null)
            return;
        // A shared target is stored whole, as a copy, which is how Wanted tells it from the node's
        // own. Otherwise only the number is stored, so that it stays the same for this quest. A
        // step that reads its target stores nothing.
        if (_unitToParameter)
            Once(_unitParameterID, _generatedUnit.Copy);
        else if (!_unitFromParameter)
            Once(DrawnID, () => _generatedUnit.Amount.Value);
    }

    /// <summary>
    /// With no target one kill is enough. A target from the quest's data brings its own Value. For
    /// the node's own unit the stored number counts, and Amount is read directly only while none is
    /// stored, as for a description shown before Init.
    /// </summary>
    protected override int Wanted(Quest quest) => GetGeneratedUnit(quest) switch
    {
        null => 1,
        var unit when unit != _generatedUnit => unit.Value,
        var unit => quest.Data.Contain(DrawnID) ? quest.Data.Get<int>(DrawnID) : unit.Amount.Value,
    };

    protected override int Worth(EVENT_Quest_KillEnemy killed)
    {
        // Decided before the target is looked up, so a missing target neither blocks the count nor
        // causes a complaint.
        if (_killEnemyType == KillEnemyType.ANY_TYPE)
            return 1;
        if (GetGeneratedUnit(Quest) is { } wanted)
            return (_killEnemyType == KillEnemyType.EXACT_TYPE ? killed.unit.CountsAs(wanted.SOID) : killed.unit.ID == wanted.ID) ? 1 : 0;
        if (!_hasComplained)
            GameLog.LogError($"Q_Node_PLAYER_KillEnemy: nobody under {_unitParameterID} to be killed for {Quest.SOID}");
        _hasComplained = true;
        return 0;
    }

    /// <summary>
    /// These updates change the count directly and skip Worth, so neither kind nor ID is checked
    /// for them.
    /// </summary>
    protected override void ListenMore(Lifetime counting) =>
        GameEventsSystem.Listen<EVENT_Quest_KillEnemyCountUpdate>(counting, update => ChangeAmount(update.operationType, update.count));

    protected override string Trace(EVENT_Quest_KillEnemy killed) => $"Kill enemy {killed.unit.ID}";

    public void Check(Problems problems)
    {
        // A unit is needed to match against or to store. Without one, ANY_TYPE that stores nothing
        // is still complete and wants one kill.
        if (_generatedUnit is null && !_unitFromParameter && (_killEnemyType != KillEnemyType.ANY_TYPE || _unitToParameter))
            problems.Add("generatedUnit is missing: whom does the quest want killed?");
    }

    /// <summary>
    /// Built on SaveID so that steps with different SaveIDs keep separate numbers: "A" gives
    /// "A_DRAWN".
    /// </summary>
    string DrawnID => $"{SaveID}_DRAWN";
}

/// <summary>Runs what is below it at each kill that fits, from the quest's beginning and whether or not the quest has come so far.</summary>
public sealed class Q_Node_PLAYER_KillEnemyEvent : QuestNodeSO, IChecked
{
    public enum EnemyType { ANY, EXACT, EXACT_ID }

    EnemyType _enemyType;

    /// <summary>For EXACT.</summary>
    UnitSO? _unitSO;

    /// <summary>For EXACT_ID.</summary>
    string _unitID = "";

    public override string Title => $"On {_enemyType} enemy killed event";

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        Listen<EVENT_Quest_KillEnemy>(killed =>
        {
            if (CheckCondition(killed.unit))
                ExecuteNext();
        });
    }

    /// <summary>
    /// Being reached does nothing, since only the listener from Init runs the children.
    /// </summary>
    public override void Execute() { }

    /// <summary>
    /// EXACT reads the ID of _unitSO and so needs it set, which Check asks for. A value outside the
    /// enum fits nobody.
    /// </summary>
    public bool CheckCondition(Unit unit) => _enemyType switch
    {
        EnemyType.ANY => true,
        EnemyType.EXACT => unit.CountsAs(_unitSO!.ID),
        EnemyType.EXACT_ID => unit.ID == _unitID,
        _ => false,
    };

    public void Check(Problems problems)
    {
        if (_enemyType == EnemyType.EXACT && _unitSO is null)
            problems.Add("unitSO is missing");
    }
}

/// <summary>Wants finds collected: any, or those of a kind.</summary>
public sealed class Q_Node_PLAYER_CollectWorldBonus() : CountingNode<EVENT_Quest_CollectWorldBonus>("COLLECT_BONUS_AMOUNT_1", "COLLECT_BONUS_COUNT_1"), IChecked
{
    public enum CollectWorldBonusType { ANY_TYPE, EXACT_TYPE, EXACT_ID }

    CollectWorldBonusType _collectType;

    /// <summary>For EXACT_ID.</summary>
    string _worldObjectID = "";

    /// <summary>For EXACT_TYPE.</summary>
    WorldBonusSO? _worldBonusSO;
    int _amount = 1;

    public override string Title => "Collect world bonus";

    /// <summary>
    /// The same for each quest: nothing is drawn or stored here.
    /// </summary>
    protected override int Wanted(Quest quest) => _amount;

    /// <summary>
    /// The last arm serves EXACT_ID and compares the ID of the find's kind with _worldObjectID.
    /// </summary>
    protected override int Worth(EVENT_Quest_CollectWorldBonus collected) => _collectType switch
    {
        CollectWorldBonusType.ANY_TYPE => 1,
        CollectWorldBonusType.EXACT_TYPE => BaseSO.IsEqual(collected.worldBonusSO, _worldBonusSO) ? 1 : 0,
        _ => collected.worldBonusSO?.ID == _worldObjectID ? 1 : 0,
    };

    protected override string Trace(EVENT_Quest_CollectWorldBonus collected) => $"Collect world bonus {collected.worldBonusSO?.ID}";

    public void Check(Problems problems)
    {
        if (_collectType == CollectWorldBonusType.EXACT_TYPE && _worldBonusSO is null)
            problems.Add("worldBonusSO is missing");
    }
}

/// <summary>Wants things broken: any, or those of a kind.</summary>
public sealed class Q_Node_PLAYER_DestroyWorldObject() : CountingNode<EVENT_Quest_DestroyWorldObject>("DESTROY_OBJECT_AMOUNT_1", "DESTROY_WORLDOBJECT_COUNT"), IChecked
{
    public enum DestroyWorldObjectType { ANY_TYPE, EXACT_TYPE, EXACT_ID }

    DestroyWorldObjectType _destroyType;

    /// <summary>For EXACT_ID.</summary>
    string _worldObjectID = "";

    /// <summary>For EXACT_TYPE.</summary>
    WorldObjectSO? _worldObjectSO;
    int _amount = 1;

    public override string Title => "Destroy world objects";

    protected override int Wanted(Quest quest) => _amount;

    protected override int Worth(EVENT_Quest_DestroyWorldObject destroyed) => _destroyType switch
    {
        DestroyWorldObjectType.ANY_TYPE => 1,
        DestroyWorldObjectType.EXACT_TYPE => BaseSO.IsEqual(destroyed.worldObjectSO, _worldObjectSO) ? 1 : 0,
        _ => destroyed.worldObjectSO?.ID == _worldObjectID ? 1 : 0,
    };

    /// <summary>
    /// Such an update carries its own operation and count, and reaches the total without passing
    /// the match in Worth.
    /// </summary>
    protected override void ListenMore(Lifetime counting) =>
        GameEventsSystem.Listen<EVENT_Quest_DestroyWorldObjectCountUpdate>(counting, update => ChangeAmount(update.operationType, update.count));

    protected override string Trace(EVENT_Quest_DestroyWorldObject destroyed) => $"Destroy world object {destroyed.worldObjectSO?.ID}";

    public void Check(Problems problems)
    {
        if (_destroyType == DestroyWorldObjectType.EXACT_TYPE && _worldObjectSO is null)
            problems.Add("worldObjectSO is missing");
    }
}
