using ENGINE.DRAWING;
using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>Shows the chosen one of several options, and all of them in a list when it is clicked.</summary>
public sealed class DropDown : Control, IPointerClick
{
    /// <summary>Raised with the position of the option that the player picked.</summary>
    public SceneEvent<int> OnValueChangedEvent = new();

    public List<string> options = [];

    public Label? caption;
    public Image? icon;

    /// <summary>The surface of the open list, and of a row in it.</summary>
    public PanelStyle? listPanel;
    public PanelStyle? rowPanel;

    [NonSerialized] readonly List<(string Text, Sprite? Icon)> _options = [];
    [NonSerialized] Link<DropDownList> _list;
    [NonSerialized] int _value;

    public int Count => _options.Count;

    /// <summary>What the chosen option says; empty without one.</summary>
    public string Text => _value < _options.Count ? _options[_value].Text : "";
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
        _list = DropDownList.Open(this, _options);
    }

    public void Close()
    {
        if (_list.Value is not { } list)
            return;
        list.Object.Destroy();
        _list = default;
        if (Focus.KeysLead)
            Focus.Set(this);
    }

    protected override void OnCreate()
    {
        foreach (var option in options)
            _options.Add((option, null));
    }

    protected override void OnEnable() => Show();

    protected override void OnDisable()
    {
        Close();
        base.OnDisable();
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

    internal void Pick(int index)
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
}
