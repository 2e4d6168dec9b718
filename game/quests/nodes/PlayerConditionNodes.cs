using System.Globalization;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Wait until something holds, or ask for it now and take a branch.</summary>
public enum ConditionVariantType { AWAIT, LOGIC }

/// <summary>Something about the player that a quest asks for, or waits for once.</summary>
public abstract class PlayerConditionNode : AwaitingNode
{
    ConditionVariantType _conditionVariantType;

    protected ConditionVariantType Variant => _conditionVariantType;
    protected override bool Waits => _conditionVariantType == ConditionVariantType.AWAIT;
    protected override bool OnlyOnce => true;

    protected string Missing(string what) => $"Node {guid} in {_parent.ID} failed to find {what}!";

    /// <summary>Every change of what it waits for is some progress of the quest.</summary>
    protected Action AsProgress(Action changed) => () =>
    {
        Quest.UpdateQuest();
        changed();
    };
}

/// <summary>Wants things to lie somewhere. Which and how many is drawn once for each quest.</summary>
public abstract class HasItemNode(string saveID) : PlayerConditionNode
{
    /// <summary>Where the quest keeps what it wants. Two such steps of a quest want the same unless this differs.</summary>
    string _saveID = saveID;
    List<GeneratedItemContainer> _generatedItemList = [];

    /// <summary>{0} is a line for each thing, with how many there are and how many are wanted.</summary>
    LocalizationTextData _descriptionText = new();

    protected abstract Storage? FindStorage();
    protected virtual void Trace(string text) { }

    /// <summary>What a quest wants; nothing before it has begun.</summary>
    public List<ItemContainer> GetItemContainers(Quest quest) => quest.Data.Get<List<ItemContainer>>(_saveID) ?? [];

    public override string GetDescription(Quest quest)
    {
        var storage = FindStorage();
        return _descriptionText.Text.Replace("{0}", string.Concat(GetItemContainers(quest).Select(wanted =>
            string.Create(CultureInfo.InvariantCulture, $"{wanted.ItemSO?.Title}: ({AmountOf(wanted, storage)}/{wanted.Amount}) \r\n"))));
    }

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        var isNew = !Quest.Data.Contain(_saveID);
        foreach (var wanted in Once<List<ItemContainer>>(_saveID, () => [.. _generatedItemList.Select(item => item.Generate()).OfType<ItemContainer>()]))
            Trace($"{(isNew ? "Genereate" : "Init from save")} {wanted.SOID} = {wanted.Amount}");
    }

    protected override bool Holds()
    {
        var storage = FindStorage();
        foreach (var wanted in GetItemContainers(Quest))
        {
            var amount = AmountOf(wanted, storage);
            Trace($"Check {wanted.SOID} ({wanted.Amount}) with {amount} from inventory!");
            if (amount >= wanted.Amount)
                continue;
            Trace("Amount is less than needed!");
            return false;
        }
        return true;
    }

    /// <summary>Heard when all has its place: what follows may take the things again.</summary>
    protected override void Watch(Lifetime until, Action changed)
    {
        var storage = FindStorage()!;
        var heard = AsProgress(changed);
        storage.OnStorageUpdate += heard;
        until.OnEnd(() => storage.OnStorageUpdate -= heard);
    }

    /// <summary>A thing that the game no longer has can't be wanted.</summary>
    static float AmountOf(ItemContainer wanted, Storage? storage) => wanted.ItemSO is { } itemSO ? storage?.GetAmount(itemSO) ?? 0 : wanted.Amount;
}

/// <summary>Wants things in somebody's bag.</summary>
public sealed class Q_Node_PLAYER_HasItemInInventory() : HasItemNode("INVENTORY_ITEM_LIST_1")
{
    public enum UnitGetType { UNIT_ID, CURRENT_UNIT }

    UnitGetType _unitGetType;
    string _unitID = "PLAYER";
    ModeType _modeType;

    public override string Title => $"Inventory contain items {(Waits ? "AWAIT" : "(Left<-true|Right->false)")}";

    protected override Storage? FindStorage() => (_unitGetType == UnitGetType.CURRENT_UNIT ? Units.Instance.CurrentUnit : Unit.Get(_unitID))?.Storage;

    protected override bool Find()
    {
        if (FindStorage() is not null)
            return true;
        Log.Error(Missing($"Unit by ID: {_unitID}"), _parent);
        return false;
    }

    protected override void Trace(string text)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Q_Node_PLAYER_HasItemInInventory: {text}");
    }
}

/// <summary>Wants things in a stash. Its first branch is for what is missing, its second for when all is there.</summary>
public sealed class Q_Node_PLAYER_HasItemInStorage() : HasItemNode("STORAGE_ITEM_LIST_1")
{
    string _storageID = "STORAGE";

    public override NodeFlow Flow => Waits ? NodeFlow.ALL : NodeFlow.CHOICE;
    public override string Title => $"Storage contain items {Variant}";

    protected override Storage? FindStorage() => Storage.Get(_storageID);
    protected override void Choose(bool holds) => ExecuteChild(holds ? 1 : 0);

    protected override bool Find()
    {
        if (FindStorage() is not null)
            return true;
        GameLog.LogError($"Q_Node_PLAYER_HasItemInStorage: {guid} in {_parent.ID} failed to find Storage by ID: {_storageID}!");
        return false;
    }

    /// <summary>Once it has gone on, it is done for this run.</summary>
    public override void Reset() { }
}

/// <summary>Wants free slots in a stash.</summary>
public sealed class Q_Node_PLAYER_HasStorageFreeSpace : PlayerConditionNode
{
    string _storageID = "STORAGE";
    int _amountSpace;
    ModeType _modeType;

    [NonSerialized] Storage? _storage;

    public override string Title => $"Has storage {_storageID} free amount of space {_amountSpace}";

    protected override bool Find()
    {
        _storage = Storage.Get(_storageID);
        if (_storage is null)
            GameLog.LogError($"Q_Node_PLAYER_HasStorageFreeSpace: {guid} in {_parent.ID} failed to find Storage by ID: {_storageID}!");
        return _storage is not null;
    }

    protected override bool Holds()
    {
        if (_modeType == ModeType.DEBUG)
        {
            GameLog.Log($"Storage total slots = {_storage!.MaxStack}");
            GameLog.Log($"Storage empty slots = {_storage.EmptyStack}");
            GameLog.Log($"Storage current slots = {_storage.Count}");
        }
        return _storage!.EmptyStack >= _amountSpace;
    }

    protected override void Watch(Lifetime until, Action changed)
    {
        var storage = _storage!;
        storage.OnStorageUpdate += changed;
        storage.OnMaxStackChange += changed;
        until.OnEnd(() =>
        {
            storage.OnStorageUpdate -= changed;
            storage.OnMaxStackChange -= changed;
        });
    }

    /// <summary>Once it has gone on, it is done for this run.</summary>
    public override void Reset() { }
}

/// <summary>Wants something worn in a slot, or the slot empty.</summary>
public sealed class Q_Node_PLAYER_IsEquipedInSlot : PlayerConditionNode
{
    public enum UnitGetType { UNIT_ID, CURRENT_UNIT }

    UnitGetType _unitGetType;
    string _unitID = "PLAYER";
    EquipmentSlotSO _equipmentSlotSO = null!;
    SetUnsetType _setUnsetType;

    /// <summary>Only this counts; without it anything does.</summary>
    ItemSO? _itemSO;

    [NonSerialized] EquipmentSlot? _equipmentSlot;

    public override string Title => $"Is {_equipmentSlotSO?.ID} {_setUnsetType}";

    bool IsWorn => _equipmentSlot!.Worn is { } worn && (_itemSO is null || BaseSO.IsEqual(worn.ItemSO, _itemSO));

    protected override bool Find()
    {
        var unit = _unitGetType == UnitGetType.CURRENT_UNIT ? Units.Instance.CurrentUnit : Unit.Get(_unitID);
        _equipmentSlot = unit?.Equipment.Get(_equipmentSlotSO);
        if (_equipmentSlot is null)
            GameLog.LogError(Missing(unit is null ? $"Unit by ID: {_unitID}" : $"Unit equipment slot ID: {_equipmentSlotSO.ID}"));
        return _equipmentSlot is not null;
    }

    protected override bool Holds() => IsWorn == (_setUnsetType == SetUnsetType.SET);

    protected override void Watch(Lifetime until, Action changed)
    {
        var slot = _equipmentSlot!;
        var heard = AsProgress(changed);
        slot.OnChangeEvent += OnChange;
        until.OnEnd(() => slot.OnChangeEvent -= OnChange);

        void OnChange(EquipmentSlot _) => heard();
    }
}

/// <summary>Waits until somebody in the scene is alive; reversed, until they are dead.</summary>
public sealed class Q_Node_PLAYER_IsUnitAlive : AwaitingNode, IChecked
{
    UnitSO? _unitSO;

    /// <summary>Without one, whoever goes by the name of their kind.</summary>
    string _unitID = "";
    bool _reverse;

    [NonSerialized] Link<WorldTarget> _worldTarget;

    public override string Title => $"Is unit {_unitSO?.ID} {(_reverse ? "not" : "")} alive (Awaiter)";

    protected override bool Waits => true;

    protected override bool Find()
    {
        _worldTarget = Unit.Get(_unitID == "" ? _unitSO?.ID : _unitID)?.WorldUnit?.Object.Get<WorldTarget>();
        return _worldTarget.Value is not null;
    }

    protected override bool Holds() => _worldTarget.Value!.isAlive != _reverse;

    protected override void Watch(Lifetime until, Action changed)
    {
        var target = _worldTarget.Value!;
        target.OnIsAliveEvent += OnIsAlive;
        until.OnEnd(() => target.OnIsAliveEvent -= OnIsAlive);

        void OnIsAlive(bool _) => changed();
    }

    public void Check(Problems problems)
    {
        if (_unitSO is null && _unitID == "")
            problems.Add("unitSO is missing, or a unitID");
    }
}
