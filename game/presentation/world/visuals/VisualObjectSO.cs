using ENGINE;
using ENGINE.DRAWING;

namespace GAME.RPG.VISUAL;

/// <summary>What a thing looks like: a template, and the materials and colours of which each copy draws its own.</summary>
public sealed class VisualObjectSO : TemplateSO<VisualObject>
{
    RangeType _colorVariationType;

    /// <summary>A single colour is none to choose from: everything stays white.</summary>
    List<Color> _colors = [];
    List<Material> _materials = [];

    public RangeType ColorVariationType => _colorVariationType;
    public List<Color> Colors => _colors;
    public List<Material> Materials => _materials;
}
