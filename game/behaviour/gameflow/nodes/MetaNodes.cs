/*
 * Hands the authored inventory and equipment rules to PlayerDeathLogic together in one call, then
 * runs the children, so neither rule can be set here without the other.
 */
namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Says what falling costs here.</summary>
public sealed class GB_Node_META_SetPlayerDeathLogic : GameBehaviourNodeSO
{
    PlayerInventoryDeathLogic _playerInventoryDeathLogic;
    PlayerEquipmentDeathLogic _playerEquipmentDeathLogic;

    public override string Title => "Set player death logic";

    public override void Execute()
    {
        PlayerDeathLogic.SetLogic(_playerInventoryDeathLogic, _playerEquipmentDeathLogic);
        ExecuteNext();
    }
}
