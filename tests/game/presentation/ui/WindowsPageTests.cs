using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.PRESENTATION.UI;
using Window = ENGINE.Window;

namespace TESTS.GAME.PRESENTATION;

/// <summary>The page of all windows, used with keys and pointer as a player would.</summary>
public class WindowsPageTests : WorldTest
{
    public WindowsPageTests()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("WINDOWS")!);
        World.Run(3);
    }

    public override void Dispose()
    {
        Window.Size = new Vector2(1280, 720);
        base.Dispose();
    }

    static UISO_Initializer? Shown(string name) =>
        Scenes.Find<UISO_Manager>()!.GetUI(Content.Get<UISO>(name)!, false) is { showHideType: ShowHideType.SHOW } entry ? entry.initializer : null;

    static void Tap(Key key)
    {
        Input.Tap(key);
        World.Run(0.05f);
    }

    [Theory]
    [InlineData("MENU", 1280, 720)]
    [InlineData("SETTINGS", 3840, 2160)]
    [InlineData("BAG", 1280, 720)]
    [InlineData("SAMPLE_ITEM", 1280, 720)]
    [InlineData("QUEST_BOOK", 1280, 720)]
    [InlineData("REWARDS", 3840, 2160)]
    [InlineData("JOURNAL", 1280, 720)]
    [InlineData("SUPPLIES", 3840, 2160)]
    [InlineData("NOTICE", 1280, 720)]
    public void Keys_reach_everything_in_a_window_and_close_it_while_the_game_stands_still(string name, int width, int height)
    {
        Window.Size = new Vector2(width, height);
        Time.Scale = 0;
        Tap(Key.TAB);
        Content.Get<UISO>(name)!.ShowUI();
        World.Run(0.05f);
        var window = Shown(name)!.Object;
        var all = window.GetAllBelow<Control>().Where(control => control.IsUsable).ToHashSet();
        Assert.NotEmpty(all);
        var reached = new HashSet<Control>();
        for (var i = 0; i < all.Count; i++)
        {
            reached.Add(Focus.Current!);
            Tap(Key.TAB);
        }
        Assert.Superset(all, reached);
        Tap(Key.ESCAPE);
        Assert.Null(Shown(name));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_pointer_opens_a_window()
    {
        var button = Scenes.FindAll<Button>().Find(button => button.Object.Name == "Settings")!;
        Input.Click(Canvas.ScreenPointOf(button.Object));
        World.Run(0.1f);
        Assert.NotNull(Shown("SETTINGS"));
    }

    [Fact]
    public void A_thing_in_the_bag_tells_its_name_to_the_pointer_and_to_the_keys()
    {
        Content.Get<UISO>("BAG")!.ShowUI();
        World.Run(0.1f);
        Tap(Key.TAB);
        Tap(Key.RIGHT);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains("Healing potion"));
        Input.MovePointer(Canvas.ScreenPointOf(Shown("BAG")!.Object.GetBelow<SampleSlot>()!.Object));
        World.Run(0.1f);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text.Contains("Healing potion"));
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.Contains("Apples"));
        Content.Get<UISO>("BAG")!.HideUI();
        World.Run(0.1f);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), label => label.Text.Contains("Apples"));
    }
}
