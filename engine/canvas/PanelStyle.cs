using ENGINE.CONTENT;

namespace ENGINE.CANVAS;

/// <summary>The look of a surface: a window, a card, a slot, a button.</summary>
public sealed class PanelStyle : Asset
{
    public Color color = Color.White;

    /// <summary>At the lower edge, for a soft fall of light; without alpha, the colour goes on unchanged.</summary>
    public Color colorBelow = Color.Clear;
    public float radius = 12;

    public Color borderColor = Color.Clear;
    public float border;

    /// <summary>How far a soft shadow reaches around the surface.</summary>
    public float shadow;
}
