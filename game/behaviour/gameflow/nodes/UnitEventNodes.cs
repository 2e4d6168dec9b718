using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Base of the steps that run their children each time somebody or something grows. The blackboard then tells how.</summary>
public abstract class GrowthNode<TEvent>(string saveID) : GameBehaviourNodeSO where TEvent : GameEvent
{
    string _saveID = saveID;

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        Listen<TEvent>(gameEvent =>
        {
            if (!Concerns(gameEvent))
                return;
            Data.Set(_saveID, gameEvent);
            ExecuteNext();
        });
    }

    public override void Execute() { }

    protected virtual bool Concerns(TEvent gameEvent) => true;
}

/// <summary>Somebody of a kind has reached a level.</summary>
public sealed class GB_Node_UNITS_OnLevelUpEvent() : GrowthNode<EVENT_OnUnitLevelUp>("WORLD_UNIT_LEVEL_UP_DATA_1")
{
    UnitSO _unitSO = null!;

    public override string Title => $"On unit {_unitSO?.ID} level up event";

    protected override bool Concerns(EVENT_OnUnitLevelUp gameEvent) => gameEvent.source is Unit unit && unit.SOID == _unitSO.ID;
}

/// <summary>Somebody of a kind has gained experience.</summary>
public sealed class GB_Node_UNITS_OnUnitExpirienceEvent() : GrowthNode<EVENT_OnUnitExpirience>("WORLD_UNIT_EXPIRIENCE_1")
{
    UnitSO _unitSO = null!;

    public override string Title => "On unit expirience get event";

    protected override bool Concerns(EVENT_OnUnitExpirience gameEvent) => gameEvent.source is Unit unit && unit.SOID == _unitSO.ID;
}

/// <summary>A specialization has gained experience.</summary>
public sealed class GB_Node_UNITS_OnSpecializationExpirienceEvent() : GrowthNode<EVENT_OnUnitSpecializationExpirience>("SPECIALIZATION_EXPIRIENCE_1")
{
    public override string Title => "On specializations expirience event";
}

/// <summary>A specialization has reached a level.</summary>
public sealed class GB_Node_UNITS_OnSpecializationLevelUpEvent() : GrowthNode<EVENT_OnSpecializationLevelUp>("SPECIALIZATION_LEVEL_UP_DATA_1")
{
    public override string Title => "On specializations level up";
}

/// <summary>Once reached, runs its children whenever something comes into somebody's bag or leaves it, until it is reset.</summary>
public sealed class GB_Node_UNITS_WorldUnitStorageEvent : GameBehaviourNodeSO
{
    public enum OnExecuteNextType
    {
        BOTH, ON_ADD, ON_SUBTRACT,

        /// <summary>The bag has become too small for it.</summary>
        ON_MAX_STACK_CHANGE,
    }

    OnExecuteNextType _onExecuteNextType;
    string _saveID = "WORLD_UNIT_1";

    // Under these the blackboard holds how much of what has moved, whatever the children run for.
    string _saveID_AddItem = "ADD_ITEM_CONTAINER";
    string _saveID_SubtractItem = "SUBTRACT_ITEM_CONTAINER";
    string _saveID_DropItem = "DROP_ITEM_CONTAINER";

    [NonSerialized] Lifetime _listening = Lifetime.Over;

    public override string Title => "World unit storage event";

    public override void Execute()
    {
        if (!_listening.IsOver || Find<WorldUnit>(_saveID, isError: true)?.Storage is not { } storage)
            return;
        _listening = Life.Child();
        storage.OnItemAdd += OnAdd;
        storage.OnItemSubtract += OnSubtract;
        storage.OnItemDropFromInventory += OnDrop;
        _listening.OnEnd(() =>
        {
            storage.OnItemAdd -= OnAdd;
            storage.OnItemSubtract -= OnSubtract;
            storage.OnItemDropFromInventory -= OnDrop;
        });
    }

    public override void Reset() => _listening.End();

    void OnAdd(ItemContainer item, float amount) => Tell(item, amount, _saveID_AddItem, OnExecuteNextType.ON_ADD);
    void OnSubtract(ItemContainer item, float amount) => Tell(item, amount, _saveID_SubtractItem, OnExecuteNextType.ON_SUBTRACT);
    void OnDrop(ItemContainer item) => Tell(item, item.Amount, _saveID_DropItem, OnExecuteNextType.ON_MAX_STACK_CHANGE);

    void Tell(ItemContainer item, float amount, string key, OnExecuteNextType type) => Enter(_ =>
    {
        Data.Set(key, new ItemContainer(item, amount));
        if (_onExecuteNextType == OnExecuteNextType.BOTH || _onExecuteNextType == type)
            ExecuteNext();
    });
}
