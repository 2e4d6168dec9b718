using ENGINE.CONTENT;

namespace GAME.CORE.LOCALIZATION;

/// <summary>Some texts of a language by the English text that each translates, or by a text's ID. A language is the sum of its assets.</summary>
public sealed class LanguageSO : BaseSO, IChecked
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

    /// <summary>Of two translations of one text, one would be lost: the first asset of a language speaks for all.</summary>
    void IChecked.Check(Problems problems)
    {
        var all = Content.All<LanguageSO>().FindAll(asset => asset.language == language);
        if (all.IndexOf(this) > 0)
            return;
        Dictionary<string, (string Text, string Asset)> known = [];
        foreach (var asset in all)
            foreach (var data in asset.localizationList)
                if (!known.TryAdd(data.ID, (data.text, asset.Name)) && known[data.ID] is var other && other.Text != data.text)
                    problems.Add($"\"{data.ID}\" is \"{other.Text}\" in {other.Asset} and \"{data.text}\" in {asset.Name}: one text has one translation");
    }

    [Row("ID", "text")]
    public sealed class LocalizationData : IChecked
    {
        public string ID = "";
        public string text = "";

        void IChecked.Check(Problems problems)
        {
            if (!LocalizationTextData.IsWritten(ID))
                problems.Add($"nothing says \"{ID}\"{Closest.Hint(ID, LocalizationTextData.Written)}");
        }
    }
}
