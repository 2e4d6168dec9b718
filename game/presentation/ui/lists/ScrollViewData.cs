namespace GAME.PRESENTATION.UI;

/// <summary>A list of things that a view can show as it is.</summary>
public sealed class ScrollViewData
{
    List<object?> _data = [];

    public List<object?> Data => _data;
}
