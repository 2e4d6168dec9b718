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
    /// <summary>With the first file that has it.</summary>
    static readonly ConcurrentDictionary<string, string> _written = new();

    List<LocalizationBase> _text = [];

    public LocalizationTextData() { }
    public LocalizationTextData(string english) => Add(LanguageCode.English, english);

    /// <summary>Every English text that the content has for the player and that a language needs a row for.</summary>
    public static IEnumerable<string> Written => _written.Keys.Where(Localization.HasWords);

    public static string FileOf(string english) => _written[english];

    public static bool IsWritten(string english) => _written.ContainsKey(english);

    public static string Wanted => "a text";

    public List<LocalizationBase> Texts => _text;

    /// <summary>In the current language.</summary>
    public string Text => Localization.GetLocalizationText(_text);

    /// <summary>The same, or English where a language isn't finished: for choices, which nobody could make unseen.</summary>
    public string TextOrEnglish => Text is { Length: > 0 } text ? text : English;

    public string English => _text.Find(static text => text.Language == LanguageCode.English)?.Text ?? "";

    public static LocalizationTextData Read(string text)
    {
        var file = Content.FileInHand;
        _written.AddOrUpdate(text, file, (_, other) => string.CompareOrdinal(file, other) < 0 ? file : other);
        return new(text);
    }

    string? IWritten.Written => _text is [{ Language: LanguageCode.English, Text: var text }] ? text : null;

    /// <summary>Adds a text; an earlier one of the same language stays in force.</summary>
    public void Add(LanguageCode language, string text) => _text.Add(new LocalizationBase(language, text));

    public override string ToString() => Text;
}
