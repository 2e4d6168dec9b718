using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Opens a window about the current level and whoever plays there.</summary>
public sealed class LevelUIHandler : SceneComponent
{
    UISO _uiSO = null!;

    public void Show()
    {
        var data = new Structure();
        data.Set(StructureKey.WORLDUNIT, Units.Instance.CurrentUnit?.WorldUnit);
        data.Set(StructureKey.LEVEL, Levels.Instance.Current);
        _uiSO.ShowUI(data);
    }
}
