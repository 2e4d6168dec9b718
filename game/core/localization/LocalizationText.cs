using ENGINE;
using ENGINE.CANVAS;

namespace GAME.CORE.LOCALIZATION;

/// <summary>
/// Fills the label on its object with a text in the current language. "{0}" stands for an argument; what stands
/// between "{cs0}" and "{ce0}" takes the first of the colours.
/// </summary>
public sealed class LocalizationText : SceneComponent
{
    /// <summary>An argument: a text, or the ID of one.</summary>
    public sealed class TextData
    {
        public int index;
        public string text = "";
        public bool localize;

        public string Text => localize ? Localization.GetLocalizationText(text) : text;
    }

    const float CharactersPerSecond = 60;

    LocalizationTextData _text = new();
    List<Color> _idColorList = [];

    /// <summary>Arguments that are there from the beginning, as IDs of texts.</summary>
    List<string> _idTextList = [];

    [NonSerialized] readonly List<TextData> _textDataList = new(3);
    [NonSerialized] Label? _textComponent;
    [NonSerialized] bool _isAnimationRunning;
    [NonSerialized] int _shown;

    public LocalizationTextData Text => _text;
    public List<Color> ColorList => _idColorList;
    public List<string> TextList => _idTextList;
    public bool IsAnimationRunning => _isAnimationRunning;

    public Color TextColor
    {
        get => Display?.Color ?? Color.White;
        set
        {
            if (Display is { } label)
                label.Color = value;
        }
    }

    public float Alpha { get => TextColor.A; set => SetAlpha(Math.Clamp(value, 0, 1)); }

    public int LinesCount => Display?.LineCount ?? 0;

    /// <summary>The width and height that the text would like to have.</summary>
    public Vector2 TextBorders => Display?.PreferredSize ?? Vector2.Zero;

    Label? Display => _textComponent ??= Object.Get<Label>();

    /// <summary>Takes in the arguments of the content where none were set, and shows the text.</summary>
    public void Init()
    {
        for (var i = 0; i < _idTextList.Count; i++)
            if (Get(i) is null)
                Add(i, _idTextList[i], true);
        UpdateText();
    }

    public TextData? Get(int index) => _textDataList.Find(data => data.index == index);

    /// <summary>Sets an argument without showing it yet.</summary>
    public void Add(int index, string text, bool localize)
    {
        var data = Get(index);
        if (data is null)
            _textDataList.Add(data = new TextData { index = index });
        (data.text, data.localize) = (text, localize);
    }

    public void Set(string? text, int index, bool localize) => Set(index, text, localize);

    public void Set(int index, string? text, bool localize)
    {
        Add(index, string.IsNullOrEmpty(text) ? " " : text, localize);
        UpdateText();
    }

    public void UpdateText()
    {
        var text = _text.Text;
        foreach (var data in _textDataList)
            text = text.Replace($"{{{data.index}}}", data.Text);
        SetText(SetColor(text));
    }

    /// <summary>Shows a text as it is.</summary>
    public void SetText(string text)
    {
        if (Display is { } label)
            label.Text = text;
    }

    /// <summary>Turns the marks of coloured spans into mark-up.</summary>
    public string SetColor(string text)
    {
        for (var i = 0; i < _idColorList.Count; i++)
            text = text.Replace($"{{cs{i}}}", $"<color=#{Utils.GetHashFromColor(_idColorList[i])}>").Replace($"{{ce{i}}}", "</color>");
        return text;
    }

    public void SetTextColor(Color color) => TextColor = color;
    public Color GetTextColor() => TextColor;
    public void SetAlpha(float alpha) => TextColor = TextColor.WithAlpha(alpha);

    /// <summary>Writes the text anew, a character a frame; in long frames more, so that nobody waits for a slow picture.</summary>
    public void AnimateText()
    {
        _isAnimationRunning = true;
        Show(0);
    }

    /// <summary>Shows all of the text.</summary>
    public void StopAnimation()
    {
        _isAnimationRunning = false;
        Show(int.MaxValue);
    }

    protected override void OnEnable()
    {
        Show(int.MaxValue);
        UpdateText();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Init());
    }

    protected override void OnStart() => Init();
    protected override void OnDisable() => StopAnimation();

    protected override void OnUpdate()
    {
        if (!_isAnimationRunning)
            return;
        Show(_shown + Math.Max(1, Maths.ToInt(Time.RealDelta * CharactersPerSecond + 0.5f)));
        if (_shown >= (Display?.Text.Length ?? 0))
            StopAnimation();
    }

    void Show(int characters)
    {
        _shown = characters;
        if (Display is { } label)
            label.MaxVisible = characters;
    }
}
