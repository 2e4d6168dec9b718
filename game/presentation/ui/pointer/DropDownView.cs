/*
 * Fills a drop-down from a list of options and turns the index picked there back into an option's
 * ID. That works because Init empties the drop-down and adds the options in list order, so both
 * share their indices. Options and selection may be set before OnCreate has found the drop-down,
 * which then applies both. A change of language refills the texts and keeps the index.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>Gives the drop-down on its object options in the player's language, each with an ID.</summary>
public sealed class DropDownView : SceneComponent
{
    [Row("ID", "text")]
    public sealed class DropdownStruct
    {
        public string ID = "";
        public LocalizationTextData text = new();
        public Sprite? icon;
    }

    /// <summary>Raised with the ID of what the player picked.</summary>
    public SceneEvent<string> OnValueSelectedEvent = new();
    List<DropdownStruct> _options = [];

    [NonSerialized] DropDown? _dropdown;
    [NonSerialized] DropdownStruct? _selected;

    /// <summary>None until something is picked or set.</summary>
    public DropdownStruct? Selected => _selected;

    public void Init(List<DropdownStruct> options)
    {
        // The list itself is kept, not a copy, so changes the caller makes to it reach the
        // drop-down at the next Init.
        _options = options;
        Init();
    }

    public void Init()
    {
        if (_dropdown is null)
            return;
        _dropdown.Clear();
        foreach (var option in _options)
            _dropdown.Add(option.text.TextOrEnglish, option.icon);
    }

    public void SetSelectedValue(string ID)
    {
        // With duplicate IDs the first option wins; an unknown ID leaves the selection as it was.
        var index = _options.FindIndex(option => option.ID == ID);
        if (index < 0)
            return;
        // Remembered even without a drop-down, so that OnCreate can apply it later.
        _selected = _options[index];
        if (_dropdown is not null)
            _dropdown.Value = index;
    }

    public void OnDropdownValueChange(int index)
    {
        _selected = _options[index];
        OnValueSelectedEvent.Invoke(_selected.ID);
    }

    protected override void OnCreate()
    {
        _dropdown = Object.Get<DropDown>();
        if (_dropdown is not null)
            _dropdown.OnValueChangedEvent.Raised += OnDropdownValueChange;
        Init();
        if (_selected is not null)
            SetSelectedValue(_selected.ID);
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Translate());

    void Translate()
    {
        // Read before Init, which clears the drop-down, and put back afterwards.
        var value = _dropdown?.Value ?? 0;
        Init();
        if (_dropdown is not null)
            _dropdown.Value = value;
    }
}
