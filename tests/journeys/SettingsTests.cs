/*
 * Changes settings on the title screen by clicking and checks that they take hold at once, on
 * hidden pages as well, and that they last beyond a restart. Buttons are found by their text, so
 * after the change of language the clicks have to use the German words.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.SOUND;
using GAME.CORE.LOCALIZATION;

namespace TESTS.JOURNEYS;

public class SettingsTests : Journey
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each begins at a freshly opened title.
    /// </summary>
    public SettingsTests() => Start();

    static void Start() => OpenTitle();

    [Fact]
    public void Another_language_reaches_the_pages_that_are_out_of_sight()
    {
        Click("Settings");
        Click("Picture");
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Soft and fast");
        Click("Language");
        // The language changes while the picture page is hidden. Finding "Bild" and its German
        // text afterwards shows that the page was translated too.
        Localization.Init(LanguageCode.German);
        World.Run(0.1f);
        Click("Bild");
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Weich und schnell");
        Click("Das Spiel");
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text is "Sprich mit anderen Spielern" or "Erzähl anderen, wie es dir gefällt");
    }

    [Fact]
    public void What_is_set_counts_at_once_and_after_the_next_start()
    {
        Click("Settings");
        Click("Picture");
        var (scale, shadows) = (Renderer.PictureScale, Renderer.Shadows);
        Click("›");
        Click("On");
        Assert.True(Renderer.PictureScale > scale);
        Assert.NotEqual(shadows, Renderer.Shadows);
        (scale, shadows) = (Renderer.PictureScale, Renderer.Shadows);
        Click("Sound");
        var music = Scenes.FindAll<Slider>()[0];
        music.Value = -30;
        Assert.Equal(-30, Mixer.GetVolume(Mixer.MusicVolume));

        App.NoticeQuit();
        // The renderer's settings are static, so after the reset they are given other values by
        // hand. What the last assertion finds must then have come from the save.
        World.Reset();
        (Renderer.PictureScale, Renderer.Shadows) = (1.5f, !shadows);
        Start();
        Assert.Equal((scale, shadows, -30), (Renderer.PictureScale, Renderer.Shadows, Mixer.GetVolume(Mixer.MusicVolume)));
        Assert.Empty(Errors);
    }
}
