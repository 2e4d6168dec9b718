using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.PRESENTATION.UI;
using GAME.RPG.COMBAT;
using GAME.RPG.UNIT;
using GAME.UTILS;
using GAME.WINDOWS;
using Window = ENGINE.Window;

namespace TESTS.GAME.PRESENTATION;

/// <summary>Each window on its own page, used with keys and pointer as a player would.</summary>
public class WindowsPageTests : WorldTest
{
    const string Ending = "_PAGE";

    public WindowsPageTests() => Assert.Empty(Content.Load(Content.FindFolder()));

    public static TheoryData<string> Pages
    {
        get
        {
            Content.Load(Content.FindFolder());
            return [.. Content.All<UISO>().Select(window => window.Name + Ending)];
        }
    }

    public override void Dispose()
    {
        Window.Size = new Vector2(1280, 720);
        base.Dispose();
    }

    static void Open(string page)
    {
        Scenes.Load(Content.Get<Scene>(page) ?? throw new InvalidOperationException($"There is no scene {page}: each window has a page, two lines beside its template"));
        World.Run(3);
    }

    static UISO_Initializer? Shown(string name) =>
        Scenes.Find<UISO_Manager>()!.GetUI(Content.Get<UISO>(name)!, false) is { showHideType: ShowHideType.SHOW } entry ? entry.initializer : null;

    static void Tap(Key key)
    {
        Input.Tap(key);
        World.Run(0.05f);
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void Keys_reach_everything_in_a_window_and_close_it_while_the_game_stands_still(string page)
    {
        Window.Size = page.Length % 2 == 0 ? new Vector2(1280, 720) : new Vector2(3840, 2160);
        Open(page);
        Time.Scale = 0;
        if (Shown(page[..^Ending.Length])?.Object is { } window && window.GetBelow<CancelHandler>() is not null)
        {
            Tap(Key.TAB);
            var all = window.GetAllBelow<Control>().Where(control => control.IsUsable).ToHashSet();
            var reached = new HashSet<Control>();
            for (var i = 0; i < all.Count; i++)
            {
                reached.Add(Focus.Current!);
                Tap(Key.TAB);
            }
            Assert.Superset(all, reached);
            Tap(Key.ESCAPE);
            // One of these is always there, and the other wants an answer.
            Assert.Equal(page is "HUD_PAGE" or "PRIVACY_PAGE", Shown(page[..^Ending.Length]) is not null);
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void Nothing_covers_a_window_and_each_of_its_controls_takes_its_clicks(string page)
    {
        Open(page);
        if (Scenes.Find<WorldUnitsManager>() is null)
            Asset<Template>("PLAYER_START").Create();
        World.Run(0.5f);
        foreach (var care in new[] { "SALVED", "WARM_INSIDE", "REFRESHED" })
            Units.Instance.CurrentUnit!.BuffsDebuffs.Add(Asset<BuffDebuffSO>(care));
        if (Shown(page[..^Ending.Length]) is not { } window)
            return;
        Scenes.Find<UISO_Manager>()!.SetSortIndex(window.UISOData!);    // the HUD is there before any window
        World.Run(0.3f);

        var own = Picture.Parts.FindAll(part => IsIn(part.Part, window.Object));
        var panels = own.FindAll(static part => part.Part.Get<Image>()?.Panel?.Name == "WINDOW");
        var above = Picture.Parts.Skip(Picture.Parts.FindLastIndex(part => IsIn(part.Part, window.Object)) + 1);
        Assert.Empty(above.Where(part => part.Alpha > 0 && panels.Exists(panel => !panel.Area.Cut(part.Area).IsEmpty)).Select(static part => Utils.GetObjectFullPath(part.Part)));

        var pointer = new PointerEvent();
        foreach (var part in own)
            if (part.Part.Get<Control>() is { IsUsable: true } && part.Clip.Contains(Canvas.ScreenPointOf(part.Part)))
            {
                pointer.MoveTo(Canvas.ScreenPointOf(part.Part));
                Assert.True(IsIn(pointer.Top, part.Part), $"{pointer.Top?.Name} takes the clicks on {Utils.GetObjectFullPath(part.Part)}");
            }

        static bool IsIn(SceneObject? part, SceneObject whole) => part is not null && (part == whole || IsIn(part.Parent, whole));
    }

    [Fact]
    public void The_pointer_opens_a_page_and_its_window()
    {
        Open("WINDOWS");
        var button = Scenes.FindAll<Button>().Find(button => button.Object.Name == "INVENTORY_PAGE")!;
        button.Object.GetAbove<ScrollArea>()!.Reveal(button.Object);
        World.Run(0.1f);
        Input.Click(Canvas.ScreenPointOf(button.Object));
        World.Run(3);
        Assert.NotNull(Shown("INVENTORY"));
    }

    [Fact]
    public void A_thing_in_the_bag_tells_its_name_to_the_pointer_that_stays()
    {
        Open("INVENTORY_PAGE");
        var weapon = Shown("INVENTORY")!.Object.GetAllBelow<META_UI_NODE_EquipmentSlot>().Find(slot => slot.Object.Name == "Weapon")!;
        Assert.False(Says("Sword"));
        Input.MovePointer(Canvas.ScreenPointOf(weapon.Object));
        World.Run(0.1f);
        Assert.True(Says("Sword"));
        Content.Get<UISO>("INVENTORY")!.HideUI();
        World.Run(0.1f);
        Assert.False(Says("Sword"));

        static bool Says(string name) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(name));
    }
}
