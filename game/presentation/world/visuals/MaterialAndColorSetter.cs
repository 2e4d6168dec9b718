using ENGINE;
using ENGINE.DRAWING;
using GAME.RPG.VISUAL;

namespace GAME.UTILS;

/// <summary>Gives the renderer of its object a material and a colour of its own.</summary>
public sealed class MaterialAndColorSetter : SceneComponent
{
    /// <summary>Draws from what the looks allow.</summary>
    public void Set(VisualObjectSO so) => Init(
        so.Materials.Count > 0 ? so.Materials[GameRandom.GetInt(0, so.Materials.Count)] : null,
        so.Colors.Count > 1 ? so.Colors[GameRandom.GetInt(0, so.Colors.Count)] : Color.White);

    public void Set(Material material) => Init(material, Color.White);
    public void Set(Color color) => Init(null, color);

    public void Init(Material? material, Color color)
    {
        if (Object.Get<SceneRenderer>() is not { } renderer)
            return;
        if (material is not null)
            renderer.Material = new Material(material);
        renderer.Material.Color = color;
    }
}
