using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.EVENTS;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.WINDOWS;

public class SettingsPanelTests : WorldTest
{
    public SettingsPanelTests()
    {
        Written.Load("""
            Template PICTURE:
              UI_PANEL_GameGraphicSettings:
                graphicsSettings: [{ID: 0, value: 0.5, name: Soft}, {ID: 1, value: 0.75, name: Fine}, {ID: 2, value: 2.5, name: Sharp}]
                OnChangeEvent: Label.Text
              Label:
            Template LANGUAGES: {UI_PANEL_GameLanguageSettings: {langSettings: [{ID: 0, value: English, name: English}, {ID: 1, value: Dutch, name: Nederlands}]}}
            LanguageSO DUTCH: {language: Dutch, localizationList: {English: Engels}}
            Template SWITCH: {UI_PANEL_BoolParameterSettings: {parameterID: HINTS, onText: On, offText: Off, OnInitEvent: Label.Text}, Label: }
            Template DUST: {UI_PANEL_ParameterSettings: {parameterName: sand, OnInitBoolEvent: /Dust.SetActive}, /Dust: }
            Template SAND: {UI_PANEL_SandSettings: , GameSettingsManager: {initializeType: ON_AWAKE}}
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.LoadData();
    }

    static SceneObject Open(string template) => Content.Get<Template>(template)!.Create();
    static string TextOf(SceneObject panel) => panel.Get<ENGINE.CANVAS.Label>()!.Text;

    [Fact]
    public void Steps_end_at_both_ends_and_are_known_again()
    {
        Renderer.PictureScale = 1.3f;
        var panel = Open("PICTURE");
        var steps = panel.Get<UI_PANEL_GameGraphicSettings>()!;
        Assert.Equal("", TextOf(panel));
        var seen = new List<string>();
        foreach (var step in new Action[] { steps.OnLowerButtonClick, steps.OnLowerButtonClick, steps.OnHighterButtonClick, steps.OnHighterButtonClick, steps.OnHighterButtonClick })
        {
            step();
            seen.Add(FormattableString.Invariant($"{TextOf(panel)} {Renderer.PictureScale} {TextOf(Open("PICTURE"))}"));
        }
        Assert.Equal(["Soft 0.5 Soft", "Soft 0.5 Soft", "Fine 0.8 Fine", "Sharp 2 Sharp", "Sharp 2 Sharp"], seen);
    }

    [Fact]
    public void One_finds_back_from_a_language_that_has_another_word_for_English()
    {
        var panel = Open("LANGUAGES").Get<UI_PANEL_GameLanguageSettings>()!;
        panel.Choose("Nederlands");
        Assert.Equal(LanguageCode.Dutch, Localization.ShownLanguage);
        panel.Choose("English");
        Assert.Equal(LanguageCode.English, Localization.ShownLanguage);
    }

    [Fact]
    public void A_switch_is_on_the_disk_at_once_and_the_air_follows_its_own()
    {
        var panel = Open("SWITCH");
        Assert.Equal("Off", TextOf(panel));
        panel.Get<UI_PANEL_BoolParameterSettings>()!.OnOnButtonClick();
        Assert.Equal("On", TextOf(panel));
        PlayerData.LoadData();
        Assert.True(PlayerData.Settings.GetValue<bool>("HINTS"));

        var dust = Open("DUST").Find("Dust")!;
        var sand = Open("SAND").Get<UI_PANEL_SandSettings>()!;
        Assert.False(dust.IsActive);
        sand.OnOnButtonClick();
        Assert.True(dust.IsActive);
        sand.OnOffButtonClick();
        Assert.False(dust.IsActive);
    }
}
