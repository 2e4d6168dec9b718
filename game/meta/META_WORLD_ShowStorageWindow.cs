using ENGINE;

namespace GAME.META;

/// <summary>Opens a chest. What lies in it belongs to a unit that is made at the first visit and kept with the save.</summary>
public sealed class META_WORLD_ShowStorageWindow : SceneComponent
{
    /// <summary>For the window that shows the player's bag beside the chest.</summary>
    public SceneEvent<Structure> OnInvokeEvent = new();

    /// <summary>For the window that makes the chest larger.</summary>
    public SceneEvent<Structure> OnUpgradeInvokeEvent = new();
    UnitSO _storageUnitSO = null!;

    public void Invoke() => OnInvokeEvent.Invoke(GetData());
    public void UpgradeInvoke() => OnUpgradeInvokeEvent.Invoke(GetData());

    Structure GetData()
    {
        var data = new Structure();
        data.Set(StructureKey.LEFT_UNIT, Units.Instance.CurrentUnit);
        data.Set(StructureKey.RIGHT_UNIT, Unit.Get(_storageUnitSO.ID) ?? new Unit(_storageUnitSO, _storageUnitSO.ID, register: true));
        return data;
    }
}
