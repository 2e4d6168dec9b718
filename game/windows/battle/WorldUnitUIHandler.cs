using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Opens windows about a body: the head-up display knows by it who is playing.</summary>
public sealed class WorldUnitUIHandler : SceneComponent
{
    List<UISO> _uiSO = [];

    public void Show(WorldUnit worldUnit)
    {
        var data = new Structure();
        data.Set(StructureKey.WORLD_UNIT, worldUnit);
        data.Set(StructureKey.WORLDUNIT, worldUnit);
        foreach (var uiSO in _uiSO)
            uiSO.ShowUI(data);
    }
}
