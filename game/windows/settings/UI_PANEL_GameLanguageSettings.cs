/*
 * Steps through a list of languages, or picks one by its English name, and remembers the place in
 * _currentIndex. Both ways end in SetLanguageSettings, which stores, saves and loads the language
 * before the name is told. OnStart takes the first place from the stored setting.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Chooses the language of all texts.</summary>
public sealed class UI_PANEL_GameLanguageSettings : SceneComponent
{
    public sealed class LangStruct
    {
        /// <summary>Its place in the list.</summary>
        public int ID;
        public LanguageCode value = LanguageCode.English;
        public LocalizationTextData name = new();
    }

    /// <summary>The name of the present language.</summary>
    public SceneEvent<string> OnChangeEvent = new();
    List<LangStruct> _langSettings = [];

    [NonSerialized] int _currentIndex = -1;

    public LanguageCode GetLangSettings() => PlayerData.Settings.language;
    public LangStruct? Get(LanguageCode language) => _langSettings.Find(entry => entry.value == language);
    /// <summary>
    /// Takes _currentIndex for an ID, so an entry's ID must equal its position, counted from 0.
    /// </summary>
    public LangStruct? Get(int ID) => _langSettings.Find(entry => entry.ID == ID);

    public void UpdateInfo()
    {
        if (Get(_currentIndex) is { } entry)
            OnChangeEvent.Invoke(entry.name.TextOrEnglish);
    }

    public void OnLowerButtonClick()
    {
        _currentIndex = Math.Max(0, _currentIndex - 1);
        SetLanguageSettings();
    }

    public void OnHighterButtonClick()
    {
        _currentIndex = Math.Min(_currentIndex + 1, _langSettings.Count - 1);
        SetLanguageSettings();
    }

    /// <summary>Takes the language of a name from the list, whatever the present one calls it.</summary>
    public void Choose(string name)
    {
        // An unknown name gives -1; no entry with that ID means that the language stays. The next
        // button press then leads to 0.
        _currentIndex = _langSettings.FindIndex(entry => entry.name.English == name);
        SetLanguageSettings();
    }

    public void SetLanguageSettings()
    {
        if (Get(_currentIndex) is not { } entry)
            return;
        PlayerData.Settings.language = entry.value;
        PlayerData.SaveData(onlyData: false);
        // Comes before UpdateInfo, so that the name is read with the new language in place.
        Localization.Init(entry.value);
        UpdateInfo();
    }

    protected override void OnStart()
    {
        _currentIndex = _langSettings.FindIndex(entry => entry.value == GetLangSettings());
        UpdateInfo();
    }
}
