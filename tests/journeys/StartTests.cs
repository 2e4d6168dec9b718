using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.CORE.SCENES;
using GAME.CORE.SERVICES;
using GAME.CORE.STATE;

namespace TESTS.JOURNEYS;

public class StartTests : WorldTest
{
    static void Start()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("START")!);
        for (var i = 0; i < 300 && SceneSO.GetCurrent()?.ID != "TITLE"; i++)
            World.Step();
    }

    [Fact]
    public void The_game_begins_with_its_title_and_remembers_its_language()
    {
        Start();
        Assert.Equal("TITLE", SceneSO.GetCurrent()?.ID);
        Assert.Equal(LanguageCode.English, Localization.CurrentLanguage);
        PlayerData.Settings.language = LanguageCode.German;
        App.NoticeQuit();
        Assert.Empty(Errors);

        World.Reset();
        Start();
        Assert.Equal(LanguageCode.German, Localization.CurrentLanguage);
        Assert.Equal("Das Lager", Content.Get<SceneSO>("CAMP")!.Title);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Time_is_played_from_when_the_title_has_gone()
    {
        Start();
        World.Run(10);
        Save();
        Assert.Equal(0, Statistics.Get(Asset<StatisticsSO>("TIME_PLAYED"))?.Value ?? 0);
        Scenes.FindAll<Button>().First(button => button.Object.Name == "Continue").Click();
        World.Run(5);
        Save();
        Assert.Equal(5, Statistics.Get(Asset<StatisticsSO>("TIME_PLAYED"))!.Value, 0.5f);

        static void Save() => Scenes.Find<SaveSystemManager>()!.SaveData();
    }

    [Fact]
    public void A_service_that_answers_after_the_start_is_used_all_the_same()
    {
        var answer = new TaskCompletionSource<string>();
        AnalyticsServices.First = new SlowService(answer.Task);
        Start();
        answer.SetResult("Available");
        World.Run(0.1f);
        Assert.Same(AnalyticsServices.First, AnalyticsUtils.App);
    }

    sealed class SlowService(Task<string> answer) : IAnalyticsService
    {
        public Task<string> CheckDependencies() => answer;
        public void LogEvent(string eventName, string parameterName, object value) { }
    }
}
