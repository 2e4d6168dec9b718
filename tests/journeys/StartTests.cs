using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.CORE.SCENES;

namespace TESTS.JOURNEYS;

public class StartTests : WorldTest
{
    static void Start()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("START")!);
        for (var i = 0; i < 300 && SceneSO.GetCurrent()?.ID != "CAMP"; i++)
            World.Step();
    }

    [Fact]
    public void The_game_begins_in_the_camp_and_remembers_its_language()
    {
        Start();
        Assert.Equal("CAMP", SceneSO.GetCurrent()?.ID);
        Assert.Equal(LanguageCode.English, Localization.CurrentLanguage);
        PlayerData.Settings.language = LanguageCode.German;
        App.NoticeQuit();
        Assert.Empty(Errors);

        World.Reset();
        Start();
        Assert.Equal(LanguageCode.German, Localization.CurrentLanguage);
        Assert.Equal("Das Lager", SceneSO.GetCurrent()!.Title);
        Assert.Empty(Errors);
    }
}
