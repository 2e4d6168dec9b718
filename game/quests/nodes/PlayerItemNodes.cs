using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Puts things into a storage, or takes them out. What the player's bag has no room for isn't lost.</summary>
public sealed class Q_Node_PLAYER_AddRemoveItems : QuestNodeSO, IChecked
{
    AddRemoveType _addRemoveType;
    string _storageID = "";
    List<GeneratedItemContainer> _generatedItems = [];

    /// <summary>Exactly what an earlier step has asked for.</summary>
    bool _itemsFromParameter;
    string _saveID = "INVENTORY_ITEM_LIST_1";

    public override string Title => $"{_addRemoveType} items to storage {_storageID}";

    public override void Execute()
    {
        if (Storage.Get(_storageID) is { } storage)
            foreach (var stack in GetItems())
                if (_addRemoveType == AddRemoveType.ADD)
                    MetaGame.AddToStorage(storage, stack);
                else
                    Take(storage, stack);
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (_storageID == "")
            problems.Add("storageID is missing: PLAYER is the player's bag");
    }

    List<ItemContainer> GetItems() =>
        _itemsFromParameter && Quest.Data.Get<List<ItemContainer>>(_saveID) is { Count: > 0 } asked ? asked
        : [.. _generatedItems.Select(item => item.Generate()).OfType<ItemContainer>()];

    /// <summary>Of the kind, those like it first: whoever asked for them has counted the others too.</summary>
    static void Take(Storage storage, ItemContainer wanted)
    {
        var missing = storage.Subtract(wanted);
        foreach (var stack in wanted.ItemSO is { } itemSO && missing > 0 ? storage.GetByType(itemSO) : [])
            if (missing > 0)
                missing = storage.Subtract(stack, missing);
    }
}

/// <summary>Empties a storage.</summary>
public sealed class Q_Node_PLAYER_ClearStorage : QuestNodeSO
{
    string _storageID = "";

    public override string Title => $"Clear storage {_storageID}";

    public override void Execute()
    {
        Storage.Get(_storageID)?.Clear();
        ExecuteNext();
    }
}

/// <summary>Changes the numbers of all things of a kind in a storage.</summary>
public sealed class Q_Node_PLAYER_ChangeStorageItemParameters : QuestNodeSO
{
    string _storageID = "STORAGE";
    ItemSO _itemSO = null!;
    StatsChanger _statsChanger = new();

    [NonSerialized] Storage? _storage;

    public override string Title => $"Change storage {_storageID} item {_itemSO?.ID} parameters";

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        _storage = Storage.Get(_storageID);
        if (_storage is null)
            GameLog.LogError($"Q_Node_PLAYER_ChangeStorageItemParameters: Cant find storage by ID {_storageID}");
    }

    public override void Execute()
    {
        foreach (var stack in _storage?.GetByType(_itemSO) ?? [])
            _statsChanger.ChangeStats(stack.Stats);
        ExecuteNext();
    }
}

/// <summary>Puts something on somebody, or takes off what they wear in a slot. The player keeps it, unless it is to be gone.</summary>
public sealed class Q_Node_PLAYER_UnitEquipment : QuestNodeSO, IChecked
{
    public enum UnitGetType { UNIT_ID, CURRENT_UNIT }

    public enum EquipmentActionType { CLEAR, SET, UNSET }

    UnitGetType _unitGetType;
    string _unitID = "PLAYER";

    /// <summary>CLEAR destroys what it takes off.</summary>
    EquipmentActionType _equipmentActionType;
    EquipmentSlotSO _equipmentSlotSO = null!;

    /// <summary>For SET.</summary>
    GeneratedItemContainer? _generatedItemSO;

    public override string Title => $"Unit equipement action {_equipmentActionType}";

    public override void Execute()
    {
        if ((_unitGetType == UnitGetType.CURRENT_UNIT ? Units.Instance.CurrentUnit : Unit.Get(_unitID)) is not { } unit)
        {
            Log.Error($"Node {guid} in {_parent.ID} failed to find Unit by ID: {_unitID}!", _parent);
            return;
        }
        if (unit.Equipment.Get(_equipmentSlotSO) is { } slot && Act(slot) is { } removed && _equipmentActionType != EquipmentActionType.CLEAR)
            MetaGameManager.MetaData.AddRewardToStorage(removed);
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (_equipmentActionType == EquipmentActionType.SET && _generatedItemSO is null)
            problems.Add("generatedItemSO is missing");
    }

    ItemContainer? Act(EquipmentSlot slot) =>
        _equipmentActionType == EquipmentActionType.SET ? slot.Set(_generatedItemSO?.Generate(), silent: false) : slot.Unset(silent: false);
}
