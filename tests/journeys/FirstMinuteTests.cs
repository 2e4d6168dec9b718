using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;

namespace TESTS.JOURNEYS;

public class FirstMinuteTests : Journey
{
    [Fact]
    public void A_stranger_starts_reads_the_board_takes_the_road_and_is_remembered() => Play(_ => { });

    [Fact]
    public void Ten_first_minutes_take_no_more_memory_than_one()
    {
        var held = new List<long>();
        for (var i = 0; i < 10; i++)
        {
            Play(_ => { });
            World.Reset();
            Directory.Delete(App.DataFolder, true);
            held.Add(GC.GetTotalMemory(true));
        }
        // Whatever is heard or seen for the first time is kept, and the runtime lets go of idle buffers when it likes: 200 KB at
        // once. What is lost every time shows in the step that has as many above it as below.
        var lost = held.Zip(held.Skip(1), static (before, after) => after - before).Order().ElementAt(held.Count / 2 - 1);
        Assert.True(lost < 20_000, $"{lost} bytes more each time");
    }

    /// <summary>The same in a window. The pictures stay in artifacts/pictures, for people to look at.</summary>
    [WindowFact]
    public void The_first_minute_is_something_to_look_at()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Content.FindFolder(), "..", "artifacts", "pictures")).FullName;
        Window.Open();
        try
        {
            Play(name =>
            {
                var file = Path.Combine(folder, name + ".png");
                Window.Show();    // icons are drawn when they are first seen
                Window.Photograph(file);
                Assert.True(new FileInfo(file).Length > 100_000, $"{name} shows next to nothing");
            });
        }
        finally
        {
            Window.Close();
        }
    }

    static void Play(Action<string> look)
    {
        OpenTitle();
        look("title");
        Tap(Key.ENTER);
        WaitFor("the player's own camera", () => !Part("Title").IsActive);
        World.Run(2);
        look("camp");

        Walk(-1.8f, 2.5f);
        Walk(2, 7.8f);
        Tap(Key.E);
        Assert.True(IsShown("Notice board"));
        Tap(Key.ESCAPE);
        Assert.False(IsShown("Notice board"));

        Tap(Key.ESCAPE);
        Click("Settings");
        Click("Language");
        Tap(Key.ESCAPE);
        Click("Back to the game");
        Assert.Equal(1, Time.Scale);

        Walk(0, 14);
        Walk(0.2f, 21);
        Input.Press(Key.W);
        WaitFor("the quarry", () => Scenes.CurrentName == "QUARRY", 12);
        Input.LetGo();
        World.Run(4);    // the gate falls shut, then the view turns to the yard
        look("quarry");
        Walk(0, 10.5f);
        var coins = Coins;
        Assert.True(coins > 0);

        App.NoticeQuit();
        World.Reset();
        Open("START");
        WaitFor("the title", () => Scenes.CurrentName == "TITLE");
        Assert.Equal(coins, Coins);
        Assert.True(PlayerData.KeyPoints.Has(1));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_is_new_is_told_once_the_title_is_gone()
    {
        const string News = "The quest book has a new page: what comes next.";
        Open("CAMP");
        Asset<KeyPointSO>("QUARRY_WAY_BACK").SaveKeyPoint();
        App.NoticeQuit();
        World.Reset();
        OpenTitle();
        World.Run(10);
        Tap(Key.ENTER);
        WaitFor("the news", static () => Scenes.FindAll<Label>().Exists(static label => label.IsLive && label.Text.Contains(News)));
    }

    static bool IsShown(string title) => Scenes.FindAll<Label>().Any(label => label.Text == title);
}
