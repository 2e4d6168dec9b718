/*
 * Goes through the real start, from loading the content over the START scene to the title, instead
 * of opening a scene directly as the journeys do. One test starts twice to see the language kept,
 * the other puts in a service whose answer comes late. Start sets up everything, so statics such
 * as AnalyticsServices.First must be set before it.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.CORE.SCENES;
using GAME.CORE.SERVICES;

namespace TESTS.JOURNEYS;

public class StartTests : WorldTest
{
    /// <summary>
    /// Any fault reported while loading the content fails the test. After 300 steps the loop gives
    /// up silently, so a caller who needs the title has to check for it.
    /// </summary>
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
    public void A_service_that_answers_after_the_start_is_used_all_the_same()
    {
        // The task stays open during the whole start and is completed by hand afterwards, so the
        // start can't have waited for it.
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
