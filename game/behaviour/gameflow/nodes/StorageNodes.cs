using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Puts a kind of storage on the blackboard, for a window that shows it.</summary>
public sealed class GB_Node_STORAGE_SetStorageSO : GameBehaviourNodeSO
{
    StorageSO _storageSO = null!;
    string _saveID = StructureKey.STORAGE_SO;

    public override string Title => $"Set storageSO {_storageSO?.ID}";

    public override void Execute()
    {
        Data.Set(_saveID, _storageSO);
        ExecuteNext();
    }
}

/// <summary>Puts the stack on the blackboard into a storage, or takes as much out. What the player's bag has no room for isn't lost.</summary>
public sealed class GB_Node_STORAGE_AddSubtractitemToStorage : GameBehaviourNodeSO
{
    public enum StorageFromType { FROM_STORAGE_SO, FROM_PARAMETER, FROM_STORAGE_ID }

    StorageFromType _storageFromType;
    string _saveID = "STORAGE_1";
    StorageSO? _storageSO;
    string _storageID = "PLAYER";
    AddRemoveType _addRemoveType;
    string _itemSaveID = "ITEM_STORAGE_1";

    public override string Title => $"{_addRemoveType} to storage {(_storageFromType == StorageFromType.FROM_STORAGE_SO ? _storageSO?.ID : _saveID)}";

    public override void Execute()
    {
        if (FindStorage() is not { } storage || Data.Get(_itemSaveID) is not ItemContainer stack)
            return;
        if (_addRemoveType == AddRemoveType.ADD)
            MetaGame.AddToStorage(storage, stack);
        else
            storage.Subtract(stack);
        ExecuteNext();
    }

    Storage? FindStorage() => _storageFromType switch
    {
        StorageFromType.FROM_STORAGE_SO => Storage.Get(_storageSO?.ID),
        StorageFromType.FROM_STORAGE_ID => Storage.Get(_storageID),
        _ => Find<Storage>(_saveID, isError: true),
    };
}

/// <summary>Empties a storage, if anybody has ever opened it.</summary>
public sealed class GB_Node_STORAGE_ClearStorage : GameBehaviourNodeSO
{
    StorageSO _storageSO = null!;

    public override string Title => $"Clear storage {_storageSO?.ID}";

    public override void Execute()
    {
        Storage.Get(_storageSO.ID)?.Clear();
        ExecuteNext();
    }
}

/// <summary>Once reached, runs its children whenever something comes into a storage or leaves it, until it is reset.</summary>
public sealed class GB_Node_STORAGE_OnStorageEvent : GameBehaviourNodeSO
{
    public enum OnExecuteNextType { BOTH, ON_ADD, ON_SUBTRACT }

    public enum StorageFromType { FROM_STORAGE_SO, FROM_PARAMETER }

    OnExecuteNextType _onExecuteNextType;
    StorageFromType _storageFromType;
    string _saveID = "STORAGE_1";
    StorageSO? _storageSO;

    // Under these the blackboard holds how much of what has moved, whatever the children run for.
    string _saveID_AddItem = "ADD_ITEM_CONTAINER";
    string _saveID_SubtractItem = "SUBTRACT_ITEM_CONTAINER";

    [NonSerialized] Lifetime _listening = Lifetime.Over;

    public override string Title => $"Storage {_storageFromType} event";

    public override void Execute()
    {
        var isOnBlackboard = _storageFromType == StorageFromType.FROM_PARAMETER;
        if (!_listening.IsOver || (isOnBlackboard ? Find<Storage>(_saveID, isError: true) : Storage.Get(_storageSO?.ID)) is not { } found)
            return;
        _listening = Life.Child();
        Follow(
            () => isOnBlackboard ? found : _storageSO!.GetStorage(),
            storage =>
            {
                storage.OnItemAdd += OnAdd;
                storage.OnItemSubtract += OnSubtract;
            },
            storage =>
            {
                storage.OnItemAdd -= OnAdd;
                storage.OnItemSubtract -= OnSubtract;
            },
            _listening);
    }

    public override void Reset() => _listening.End();

    void OnAdd(ItemContainer item, float amount) => Tell(item, amount, _saveID_AddItem, OnExecuteNextType.ON_ADD);
    void OnSubtract(ItemContainer item, float amount) => Tell(item, amount, _saveID_SubtractItem, OnExecuteNextType.ON_SUBTRACT);

    void Tell(ItemContainer item, float amount, string key, OnExecuteNextType type) => Enter(_ =>
    {
        Data.Set(key, new ItemContainer(item, amount));
        if (_onExecuteNextType == OnExecuteNextType.BOTH || _onExecuteNextType == type)
            ExecuteNext();
    });
}
