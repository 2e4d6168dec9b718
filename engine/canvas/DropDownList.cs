using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>The open list of a drop-down, over everything else. A press beside it, or Escape, closes it.</summary>
sealed class DropDownList : SceneComponent, IPointerPress, ICancel
{
    /// <summary>Half a row says that there are more.</summary>
    const float MostShown = 8.5f;
    const float RowHeight = 52, Edge = 8, Gap = 6;

    [NonSerialized] DropDown _owner = null!;

    public void OnPointerPress(PointerEvent pointer) => _owner.Close();
    public void OnCancel() => _owner.Close();

    public static DropDownList Open(DropDown owner, IReadOnlyList<(string Text, Sprite? Icon)> options)
    {
        var cover = SceneObject.Create("Options", owner.Object.GetAbove<Canvas>()!.Root.Object);
        var canvas = cover.Add<Canvas>();
        (canvas.SortingOrder, canvas.TakesKeys) = (int.MaxValue, true);
        var list = cover.Add<DropDownList>();
        list._owner = owner;
        cover.Rect.LayOutNow();

        var area = list.BuildFrame(Math.Min(options.Count, MostShown) * RowHeight + 2 * Edge);
        for (var i = 0; i < options.Count; i++)
        {
            var button = list.BuildRow(area.Content!, i, options[i]);
            if (i == owner.Value)
                canvas.LastFocus = button;
        }
        cover.Rect.LayOutNow();
        if (canvas.LastFocus.Value is { } chosen)
            area.Reveal(chosen.Object);
        return list;
    }

    /// <summary>Below the drop-down, or above it where there is no room.</summary>
    ScrollArea BuildFrame(float height)
    {
        var (rect, cover) = (_owner.Object.Rect, Object.Rect);
        var place = Object.ToLocal(_owner.Object.ToWorld(new Vector3(rect.Corner, 0)));
        var corner = new Vector2(place.X, place.Y) - cover.Corner;
        corner.Y += corner.Y > height + Gap ? -height - Gap : rect.Laid.Y + Gap;

        var frame = SceneObject.Create("List", Object);
        frame.Rect.Anchor = new Anchor(Vector2.Zero, Vector2.Zero);
        frame.Rect.OwnSize = new Vector2(rect.Laid.X, height);
        frame.Rect.AnchoredPosition = corner;
        frame.Add<Image>().Panel = _owner.listPanel;

        var view = SceneObject.Create("View", frame);
        view.Rect.Margin = new Vector4(Edge);
        var rows = SceneObject.Create("Rows", view);
        rows.Rect.Anchor = new Anchor(Vector2.UnitY, Vector2.One);
        rows.Add<Stack>();
        var area = view.Add<ScrollArea>();
        area.Content = rows;
        return area;
    }

    Button BuildRow(SceneObject rows, int index, (string Text, Sprite? Icon) option)
    {
        var row = SceneObject.Create($"Option {index + 1}", rows);
        row.Rect.Height = RowHeight;
        var surface = row.Add<Image>();
        (surface.Panel, surface.Color) = (_owner.rowPanel, Color.White.WithAlpha(index == _owner.Value ? 1 : 0));
        var button = row.Add<Button>();
        button.OnClickEvent.Raised += () => _owner.Pick(index);

        var words = SceneObject.Create("Text", row);
        words.Rect.Margin = new Vector4(option.Icon is null ? 10 : 54, 0, 10, 0);
        var label = words.Add<Label>();
        (label.Text, label.Size, label.flow) = (option.Text, _owner.caption?.Size ?? 0, TextFlow.SHRINK);
        label.Color = Theme.Current["TEXT", Color.White];
        if (option.Icon is null)
            return button;
        var picture = SceneObject.Create("Icon", row);
        picture.Rect.Anchor = new Anchor(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
        picture.Rect.OwnSize = new Vector2(36);
        picture.Rect.Margin = new Vector4(8, 0, 0, 0);
        picture.Add<Image>().Sprite = option.Icon;
        return button;
    }
}
