using ENGINE.CONTENT;

namespace GAME.CORE.LOCALIZATION;

/// <summary>A language: its texts by the English text that each translates, or by a text's ID.</summary>
public sealed class LanguageSO : BaseSO
{
    public LanguageCode language = LanguageCode.English;
    public List<LocalizationData> localizationList = [];

    [NonSerialized] Dictionary<string, string>? _texts;

    public static LanguageSO? Get(string ID) => GameResources.GetData<LanguageSO>(ID);
    public static LanguageSO? Get(LanguageCode language) => GameResources.GetResourceList<LanguageSO>().Find(asset => asset.language == language);

    /// <summary>The first text under an ID, or none.</summary>
    public string? Find(string ID)
    {
        if (_texts is null)
        {
            _texts = [];
            foreach (var data in localizationList)
                _texts.TryAdd(data.ID, data.text);
        }
        return _texts.GetValueOrDefault(ID);
    }

    [Row("ID", "text")]
    public sealed class LocalizationData
    {
        public string ID = "";
        public string text = "";
    }
}
