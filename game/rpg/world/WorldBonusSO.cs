/*
 * Holds what one kind of pickup is made of: WorldBonus shows an entry of the visuals by its index
 * and runs the executable when the pickup takes effect.
 */
using ENGINE.DRAWING;
using GAME.RPG.VISUAL;

namespace GAME.RPG.WORLD;

/// <summary>A pickup: what it looks like, and what happens to whoever takes it.</summary>
public sealed class WorldBonusSO : LocalizationSO
{
    Sprite? _icon;
    List<VisualObjectSO> _visuals = [];
    ExecutableSO? _executableSO;
    List<GeneratedBaseParameter> _parameters = [];
    List<PropertySO> _propertys = [];

    public Sprite? Icon => _icon;
    public List<VisualObjectSO> Visuals => _visuals;
    /// <summary>
    /// Null if the list is empty, otherwise the entry at index 0.
    /// </summary>
    public VisualObjectSO? DefaultVisual => _visuals.FirstOrDefault();
    public ExecutableSO? Executable => _executableSO;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public List<PropertySO> Propertys => _propertys;
}
