namespace GAME.BEHAVIOUR.TREE;

/// <summary>Puts the unit into a state, or takes it out.</summary>
public sealed class ACTION_STATES_AddRemoveObjectState : InstantAction
{
    AddRemoveType _addRemoveType;
    ObjectStateSO _objectStateSO = null!;

    public override string Title => $"{_addRemoveType} state {_objectStateSO?.ID}";

    protected override void Act()
    {
        if (_addRemoveType == AddRemoveType.ADD)
            Unit?.States?.Add(_objectStateSO);
        else
            Unit?.States?.Remove(_objectStateSO);
    }
}

/// <summary>Asks whether the unit is in a state.</summary>
public sealed class ACTION_STATES_HasObjectState : TestAction
{
    ObjectStateSO _objectStateSO = null!;
    bool _reverse;

    public override string Title => $"{(_reverse ? "Dont has" : "Has")} state {_objectStateSO?.ID}";
    protected override bool Test() => Unit?.States is { } states && states.Has(_objectStateSO) != _reverse;
}

/// <summary>Remembers the states of the unit on the blackboard, or gives them back.</summary>
public sealed class ACTION_STATES_SaveLoadStatesToParameter : InstantAction
{
    SaveLoadType _saveLoadType;
    string _saveID = "SAVED_STATES";

    public override string Title => $"{_saveLoadType} state {(_saveLoadType == SaveLoadType.SAVE ? "to" : "from")} parameter {_saveID}";

    protected override void Act()
    {
        if (_saveLoadType == SaveLoadType.SAVE)
            _data.Set(_saveID, Unit?.States?.Copy());
        else if (_data.Get(_saveID) is ObjectStates saved)
            Unit?.States?.Add(saved);
    }
}
