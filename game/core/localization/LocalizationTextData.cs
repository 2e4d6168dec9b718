using ENGINE.CONTENT;

namespace GAME.CORE.LOCALIZATION;

/// <summary>A text in one language.</summary>
[Serializable, Row("language", "text")]
public sealed class LocalizationBase(LanguageCode language, string text)
{
    LanguageCode _language = language;
    string _text = text;

    public LocalizationBase() : this(LanguageCode.English, "") { }

    public LanguageCode Language => _language;
    public string Text { get => _text; set => _text = value; }
}

/// <summary>A text that the player reads: English, and in place whatever languages need their own.</summary>
[Serializable]
public sealed class LocalizationTextData : IWritten<LocalizationTextData>
{
    List<LocalizationBase> _text = [];

    public LocalizationTextData() { }
    public LocalizationTextData(string english) => Add(LanguageCode.English, english);

    public List<LocalizationBase> Texts => _text;

    /// <summary>In the current language.</summary>
    public string Text => Localization.GetLocalizationText(_text);

    public static LocalizationTextData Read(string text) => new(text);

    /// <summary>Adds a text; an earlier one of the same language stays in force.</summary>
    public void Add(LanguageCode language, string text) => _text.Add(new LocalizationBase(language, text));

    public override string ToString() => Text;
}
