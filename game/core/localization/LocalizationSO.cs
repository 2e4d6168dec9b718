namespace GAME.CORE.LOCALIZATION;

/// <summary>Base of the assets that have a name and descriptions for the player.</summary>
public abstract class LocalizationSO : BaseSO
{
    LocalizationTextData _title = new();
    LocalizationTextData _shortDescription = new();
    LocalizationTextData _fullDescription = new();

    public string Title => _title.Text;
    public string ShortDescription => _shortDescription.Text;
    public string FullDescription => _fullDescription.Text;

    public string GetTitleText() => Title;
    public string GetShortText() => ShortDescription;
    public string GetFullText() => FullDescription;
}
