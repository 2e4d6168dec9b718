/*
 * Changes, tests or lets go of units as steps of a game flow. Two nodes override Act and are
 * handed the unit by their base class, while the other three override Execute. Of those three, two
 * look the unit up on the blackboard under _saveID, and a value they can't use ends the branch
 * there, since their children run only through their own call of ExecuteNext.
 */
using BehaviourTree = GAME.BEHAVIOUR.TREE.BehaviourTree;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Makes somebody into what the flow wants of them: their level, numbers, gear and bag.</summary>
public sealed class GB_Node_UNITS_WorldUnitSettings : UnitNode
{
    public enum SetUnitLevelType { NONE, VALUE, RANDOM, FROM_PARAMETER }

    SetUnitLevelType _setLevel = SetUnitLevelType.VALUE;
    int _newLevel;

    /// <summary>For RANDOM, and never drawn itself.</summary>
    int _newLevelMax;
    string _levelParameterID = "LEVEL_PARAMETER";
    bool _setEquipment;
    EquipmentGeneratorSO? _equipmentGeneratorSO;
    bool _setParameters;
    StatsOperationType _statsOperationType;
    List<GeneratedBaseParameter> _parameters = [];
    bool _setStorage;
    bool _clearStorage;
    List<GeneratedItemContainer> _generatedItems = [];

    public override string Title => "World unit settings";

    // For whoever lists the enemies of a level.
    public int NewLevel => _newLevel;
    public List<GeneratedItemContainer> Items => _generatedItems;

    protected override void Act(Unit unit)
    {
        // NONE leaves the level alone, and VALUE falls to the last arm. With _newLevel 3 and
        // _newLevelMax 6, RANDOM can give 5 but not 6.
        if (_setLevel != SetUnitLevelType.NONE)
            ProgressionSystem.GiveLevel(unit, _setLevel switch
            {
                SetUnitLevelType.RANDOM => GameRandom.GetInt(_newLevel, _newLevelMax),
                SetUnitLevelType.FROM_PARAMETER => Data.Get<int>(_levelParameterID),
                _ => _newLevel,
            });
        // Comes after the level, so the operation works on the stats as they stand once that has
        // been given.
        if (_setParameters)
            unit.Stats.Set(_parameters, _statsOperationType);
        if (_setEquipment)
        {
            // Emptied first, so that what is generated doesn't meet the old gear.
            unit.Equipment.Clear();
            unit.Equipment.Generate(_equipmentGeneratorSO);
        }
        if (_setStorage)
        {
            // Without this the items come on top of what the bag already holds.
            if (_clearStorage)
                unit.Storage.Clear();
            unit.Storage.Add(_generatedItems);
        }
        // Comes last, so that the body in the world is set up with the new level, stats, gear and
        // bag. A unit without a body skips it.
        unit.WorldUnit?.Init();
    }
}

/// <summary>Lets somebody's behaviour begin anew.</summary>
public sealed class GB_Node_UNITS_InitAI : GameBehaviourNodeSO
{
    string _saveID = "WORLD_UNIT_1";

    public override string Title => "Init unit AI";

    public override void Execute()
    {
        // Each failed check logs its own message and ends the branch, because ExecuteNext stands
        // only in the last arm.
        if (!Data.Contain(_saveID))
            GameLog.LogError($"GB_Node_UNITS_InitAI: Data don't contain parameter: {_saveID}");
        else if (Data.Get(_saveID) is not WorldUnit worldUnit)
            GameLog.LogError($"GB_Node_UNITS_InitAI: No data in parameter: {_saveID}");
        else if (worldUnit.Object.GetBelow<BehaviourTree>() is not { } tree)
            GameLog.LogError("GB_Node_UNITS_InitAI: No AI on unit detected!");
        else
        {
            // Binds the running copy again to the blackboard it already has, which also clears its
            // blocked sectors and global wait. Where no copy has been made yet this does nothing,
            // and the flow still goes on.
            tree.Reinit();
            ExecuteNext();
        }
    }
}

/// <summary>Puts somebody into a state, or takes them out of one or of all.</summary>
public sealed class GB_Node_UNITS_WorldUnitStates : GameBehaviourNodeSO
{
    string _saveID = "WORLD_UNIT_1";
    AddRemoveType _addRemoveType;
    ObjectStateSO? _objectStateSO;

    /// <summary>Instead of the one above.</summary>
    bool _clearAll;

    /// <summary>All but these.</summary>
    bool _except;
    List<ObjectStateSO> _exceptStatesSO = [];

    public override string Title => $"{_addRemoveType} unit state {_objectStateSO?.ID}";

    public override void Execute()
    {
        if (!Data.Contain(_saveID))
            GameLog.LogError($"GB_Node_UNITS_WorldUnitStates: Data don't contain parameter: {_saveID}");
        // Null, a value of another type, or a unit whose States is null ends the branch here.
        if (Data.Get(_saveID) is not WorldUnit { States: { } states })
            return;
        // Clearing wins over _addRemoveType. With states A, B and C and only B listed, _except
        // leaves B; with _except and an empty list, all three go.
        if (_clearAll)
            states.Items.RemoveAll(state => !_except || !_exceptStatesSO.Exists(kept => kept.ID == state.ID));
        else if (_addRemoveType == AddRemoveType.ADD)
            states.Add(_objectStateSO);
        else
            states.Remove(_objectStateSO);
        ExecuteNext();
    }
}

/// <summary>Goes on when somebody has a property, or when they don't.</summary>
public sealed class GB_Node_UNITS_WorldUnitHasProperty : WorldUnitNode
{
    PropertySO _propertySO = null!;
    bool _reverse;

    public override string Title => $"World unit has {(_reverse ? "NOT" : "")} property {_propertySO?.ID}";

    /// <summary>
    /// A null Propertys counts as not having the property, so such a unit passes when _reverse is
    /// set.
    /// </summary>
    protected override bool Act(WorldUnit worldUnit) => (worldUnit.Propertys?.Has(_propertySO) == true) != _reverse;
}

/// <summary>Leaves the player without a character.</summary>
public sealed class GB_Node_UNITS_ClearUnitFromUnitsCurrent : GameBehaviourNodeSO
{
    /// <summary>And takes everybody who has ever been it out of the save.</summary>
    bool _clearAll;

    public override string Title => "Clear current unit from UNITS";

    public override void Execute()
    {
        // Let go first, so that nobody is current when Clear runs.
        Units.Instance.CurrentUnit = null;
        if (_clearAll)
            Units.Instance.Clear(unregister: true);
        ExecuteNext();
    }
}
