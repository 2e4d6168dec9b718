using ENGINE.CONTENT;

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
