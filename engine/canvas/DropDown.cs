using ENGINE.DRAWING;
using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>Shows the chosen one of several options, and all of them in a list when it is clicked.</summary>
public sealed class DropDown : Control, IPointerClick, ICancel
{
    const int MostShown = 8;
    const float RowHeight = 52;

    /// <summary>Raised with the position of the option that the player picked.</summary>
    public SceneEvent<int> OnValueChangedEvent = new();

    public List<string> options = [];

    public Label? caption;
    public Image? icon;

    /// <summary>The surface of the open list, and of a row in it.</summary>
    public PanelStyle? listPanel;
    public PanelStyle? rowPanel;

    [NonSerialized] readonly List<(string Text, Sprite? Icon)> _options = [];
    [NonSerialized] Link<SceneObject> _list;
    [NonSerialized] int _value;

    public int Count => _options.Count;
    public bool IsOpen => _list.Value is not null;

    /// <summary>The chosen position; set without an event, within the options.</summary>
    public int Value
    {
        get => _value;
        set
        {
            _value = Math.Clamp(value, 0, Math.Max(0, _options.Count - 1));
            Show();
        }
    }

    public void Clear()
    {
        Close();
        _options.Clear();
        Value = 0;
    }

    public void Add(string text, Sprite? icon = null)
    {
        _options.Add((text, icon));
        Show();
    }

    public void Open()
    {
        if (IsOpen || !IsUsable || _options.Count == 0)
            return;
        _list = BuildList();
    }

    public void Close()
    {
        if (_list.Value is not { } list)
            return;
        list.Destroy();
        _list = default;
        if (Focus.KeysLead)
            Focus.Set(this);
    }

    public void OnCancel() => Close();

    protected override void OnCreate()
    {
        foreach (var option in options)
            _options.Add((option, null));
    }

    protected override void OnEnable() => Show();

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    internal override void Activate()
    {
        if (IsOpen)
            Close();
        else
            Open();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.LEFT)
            Activate();
    }

    void Pick(int index)
    {
        Close();
        if (index == _value)
            return;
        Value = index;
        OnValueChangedEvent.Invoke(index);
    }

    void Show()
    {
        var (text, sprite) = _value < _options.Count ? _options[_value] : ("", null);
        if (caption is not null)
            caption.Text = text;
        if (icon is not null)
            icon.Sprite = sprite;
    }

    /// <summary>A cover over the whole window that closes the list, and the list below or above this part.</summary>
    SceneObject BuildList()
    {
        var root = Object.GetAbove<Canvas>()!.Root.Object;
        var cover = SceneObject.Create("Options", root);
        var canvas = cover.Add<Canvas>();
        (canvas.SortingOrder, canvas.TakesKeys) = (int.MaxValue, true);
        cover.Add<ListCover>().Owner = this;
        cover.Rect.LayOutNow();

        var rect = Object.Rect;
        var height = Math.Min(_options.Count, MostShown) * RowHeight + 16;
        var corner = cover.ToLocal(Object.ToWorld(new Vector3(rect.Corner, 0)));
        var isBelow = corner.Y - cover.Rect.Corner.Y > height + 8;
        var list = SceneObject.Create("List", cover);
        list.Rect.Anchor = new Anchor(Vector2.Zero, Vector2.Zero);
        list.Rect.OwnSize = new Vector2(rect.Laid.X, height);
        list.Rect.AnchoredPosition = new Vector2(corner.X, isBelow ? corner.Y - height - 6 : corner.Y + rect.Laid.Y + 6) - cover.Rect.Corner;
        list.Add<Image>().Panel = listPanel;

        var view = SceneObject.Create("View", list);
        view.Rect.Margin = new Vector4(8);
        var rows = SceneObject.Create("Rows", view);
        rows.Rect.Anchor = new Anchor(Vector2.UnitY, Vector2.One);
        view.Add<ScrollArea>().Content = rows;
        rows.Add<Stack>();
        for (var i = 0; i < _options.Count; i++)
            BuildRow(rows, i);
        return cover;
    }

    void BuildRow(SceneObject rows, int index)
    {
        var row = SceneObject.Create($"Option {index + 1}", rows);
        row.Rect.Height = RowHeight;
        var surface = row.Add<Image>();
        surface.Panel = rowPanel;
        if (index != _value)
            surface.Color = Color.White.WithAlpha(0);
        var button = row.Add<Button>();
        button.OnClickEvent.Raised += () => Pick(index);
        if (index == _value)
            row.GetAbove<Canvas>()!.LastFocus = button;
        var (text, sprite) = _options[index];
        var left = 16f;
        if (sprite is not null)
        {
            var picture = SceneObject.Create("Icon", row);
            picture.Rect.Anchor = new Anchor(new Vector2(0, 0.5f), new Vector2(0, 0.5f));
            picture.Rect.OwnSize = new Vector2(36);
            picture.Rect.Margin = new Vector4(12, 0, 0, 0);
            picture.Add<Image>().Sprite = sprite;
            left = 60;
        }
        var words = SceneObject.Create("Text", row);
        words.Rect.Margin = new Vector4(left, 0, 16, 0);
        var label = words.Add<Label>();
        (label.Text, label.Size, label.Color) = (text, caption?.Size ?? 0, Theme.Current["TEXT", Color.White]);
    }

    /// <summary>Takes every click beside the list.</summary>
    sealed class ListCover : SceneComponent, IPointerPress, ICancel
    {
        [NonSerialized] public DropDown Owner = null!;

        public void OnPointerPress(PointerEvent pointer) => Owner.Close();
        public void OnCancel() => Owner.Close();
    }
}
