using System.Text.RegularExpressions;
using ENGINE;

namespace GAME.CORE.LOCALIZATION;

/// <summary>The one language of everything that the player reads.</summary>
public static partial class Localization
{
    static readonly HashSet<string> _missing = [];
    static LanguageCode _currentLanguage;
    static LanguageSO? _currentLanguageSO;
    static Dictionary<string, string> _texts = [];

    static Localization() => World.Resetting += () => (_currentLanguage, _currentLanguageSO, _texts) = (0, null, []);

    /// <summary>0 until a language is chosen; texts are English then.</summary>
    public static LanguageCode CurrentLanguage => _currentLanguage;

    /// <summary>The language that texts are in now.</summary>
    public static LanguageCode ShownLanguage => _currentLanguage == 0 && _currentLanguageSO is null ? LanguageCode.English : _currentLanguage;

    public static bool Init(LanguageCode staticLanguage)
    {
        _currentLanguage = staticLanguage;
        _currentLanguageSO = LanguageSO.Get(staticLanguage);
        _texts = LanguageSO.TextsOf(staticLanguage);
        _missing.Clear();
        GameEventsSystem.Trigger(new EVENT_LocalizationUpdate { languageSO = _currentLanguageSO });
        GameLog.Log($"Localization: {staticLanguage}");
        return true;
    }

    /// <summary>
    /// The text under an ID in the current language. An English text is its own ID, so it stands for itself in
    /// English and where there is nothing in it to translate. What is missing is empty, and logged once.
    /// </summary>
    public static string GetLocalizationText(string text)
    {
        if (_texts.TryGetValue(text, out var found))
            return found;
        if ((ShownLanguage == LanguageCode.English && !IsId(text)) || !HasWords(text))
            return text;
        if (_missing.Add(text))
            GameLog.Log($"Localization: For text '{text}' on language '{ShownLanguage}' - no solution!");
        return "";
    }

    /// <summary>The text written for the current language, else the translation of the English one.</summary>
    public static string GetLocalizationText(List<LocalizationBase> texts)
    {
        LocalizationBase? english = null;
        foreach (var text in texts)
            if (text.Language == LanguageCode.English)
                english ??= text;
            else if (text.Language == ShownLanguage)
                return text.Text;
        return english is null ? "" : GetLocalizationText(english.Text);
    }

    /// <summary>Whether there is anything to translate.</summary>
    internal static bool HasWords(string text) => Word().IsMatch(Mark().Replace(text, ""));

    static bool IsId(string text) => text.Contains('_') && !text.Any(letter => char.IsLower(letter) || char.IsWhiteSpace(letter));

    [GeneratedRegex(@"\p{L}")]
    private static partial Regex Word();

    /// <summary>Arguments, marks of coloured spans and mark-up, which are the same in all languages.</summary>
    [GeneratedRegex(@"\{\w+\}|<[^<>]*>")]
    private static partial Regex Mark();
}

/// <summary>The language has changed.</summary>
public sealed class EVENT_LocalizationUpdate : GameEvent
{
    public LanguageSO? languageSO;
}
