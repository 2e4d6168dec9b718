using ENGINE.CONTENT;

namespace GAME.CORE.LOCALIZATION;

/// <summary>Some texts of a language by the English text that each translates, or by a text's ID. A language is the sum of its assets.</summary>
public sealed class LanguageSO : BaseSO
{
    public LanguageCode language = LanguageCode.English;
    public List<LocalizationData> localizationList = [];

    public static LanguageSO? Get(string ID) => GameResources.GetData<LanguageSO>(ID);
    public static LanguageSO? Get(LanguageCode language) => GameResources.GetResourceList<LanguageSO>().Find(asset => asset.language == language);

    /// <summary>All texts of a language by their IDs; of several under one ID the first.</summary>
    public static Dictionary<string, string> TextsOf(LanguageCode language)
    {
        Dictionary<string, string> texts = [];
        foreach (var asset in GameResources.GetResourceList<LanguageSO>())
            if (asset.language == language)
                foreach (var data in asset.localizationList)
                    texts.TryAdd(data.ID, data.text);
        return texts;
    }

    [Row("ID", "text")]
    public sealed class LocalizationData
    {
        public string ID = "";
        public string text = "";
    }
}
