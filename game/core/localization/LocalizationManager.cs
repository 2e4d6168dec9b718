/*
 * Passes a language to Localization.Init: at Begin the one set on the component, through
 * InitFromSave the one in the player's settings.
 */
namespace GAME.CORE.LOCALIZATION;

/// <summary>Chooses the language when the scene starts.</summary>
public sealed class LocalizationManager : SelfStarter
{
    LanguageCode _initLanguage = LanguageCode.English;

    public void Init() => InitLang(_initLanguage);
    public void InitFromSave() => InitLang(PlayerData.Settings.language);
    public void InitLang(LanguageCode language) => Localization.Init(language);

    protected override void Begin() => Init();
}
