using System.Collections.Concurrent;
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
    static readonly ConcurrentDictionary<string, bool> _written = new();

    List<LocalizationBase> _text = [];

    public LocalizationTextData() { }
    public LocalizationTextData(string english) => Add(LanguageCode.English, english);

    /// <summary>Every English text that the content has for the player and that a language needs a row for.</summary>
    public static IEnumerable<string> Written => _written.Keys.Where(Localization.HasWords);

    public static bool IsWritten(string english) => _written.ContainsKey(english);

    public static string Wanted => "a text";

    public List<LocalizationBase> Texts => _text;

    /// <summary>In the current language.</summary>
    public string Text => Localization.GetLocalizationText(_text);

    public static LocalizationTextData Read(string text)
    {
        _written.TryAdd(text, true);
        return new(text);
    }

    string? IWritten.Written => _text is [{ Language: LanguageCode.English, Text: var text }] ? text : null;

    /// <summary>Adds a text; an earlier one of the same language stays in force.</summary>
    public void Add(LanguageCode language, string text) => _text.Add(new LocalizationBase(language, text));

    public override string ToString() => Text;
}
