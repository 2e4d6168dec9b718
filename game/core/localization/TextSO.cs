namespace GAME.CORE.LOCALIZATION;

/// <summary>A text by itself, like that of the roadmap.</summary>
public sealed class TextSO : BaseSO
{
    int _version;
    LocalizationTextData _text = new();

    public int Version => _version;
    public LocalizationTextData Text => _text;
}
