/*
 * Plays one trip through the camp using only the keyboard once the player has walked up to a
 * place. The first half visits four spots, opens whatever is there with E and closes it with
 * Escape. The second half opens the map, finds too little energy to travel, eats bread from the
 * bag and then leaves for the quarry. Movement through windows goes through GoTo, which presses
 * Tab by way of Repeat until the focus is where it should be, so Enter then presses the right
 * control.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.PRESENTATION.UI;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

/// <summary>Through the camp by keys alone, and on from there.</summary>
public class RoundTests : Journey
{
    /// <summary>
    /// Joins the names of the active windows whose canvas takes keys. An empty string therefore
    /// means that none is open, and a comparison with "MAP" also fails if a second window is open
    /// beside it.
    /// </summary>
    static string Shown => string.Join(" ", Scenes.FindAll<UISO_Initializer>().Where(static window => window.Object.IsActive && window.Object.Get<Canvas>() is { TakesKeys: true }).Select(static window => window.Object.Name));
    static bool IsShown(string text) => Scenes.FindAll<Label>().Any(label => label.Text == text);
    static float Energy { get => Units.Instance.CurrentUnit!.Stats.GetCurrentValue(BaseParameterType.ENERGY); set => Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.ENERGY, value); }

    /// <summary>
    /// The condition is checked before each tap, so nothing is pressed if it holds already. After
    /// 40 taps the assertion decides.
    /// </summary>
    static void Repeat(Key key, Func<bool> isEnough)
    {
        for (var i = 0; i < 40 && !isEnough(); i++)
            Tap(key);
        Assert.True(isEnough());
    }

    /// <summary>On with Tab, as somebody would who has no mouse.</summary>
    static void GoTo(string text) => GoTo(control => control.GetAllBelow<Label>().Exists(label => label.Text == text));
    /// <summary>
    /// While nothing has the focus the condition counts as unmet, so Tab goes on being pressed.
    /// </summary>
    static void GoTo(Predicate<SceneObject> isMeant) => Repeat(Key.TAB, () => Focus.Current is { } control && isMeant(control.Object));

    [Fact]
    public void From_the_counter_to_the_forge_to_the_board_to_the_map_and_away()
    {
        Open("CAMP");
        // The third stop names no window. Contains passes for an empty string, so there the check
        // that Shown isn't empty does the work.
        foreach (var (x, z, window) in new[] { (3.2f, 2.2f, "TRADER"), (5.6f, 12.8f, "CRAFT"), (2.6f, 8.2f, ""), (3.6f, 6.8f, "MAP") })
        {
            Walk(x, z);
            Tap(Key.E);
            // Whoever works there may have something to say first.
            if (Shown == "TALK")
            {
                Tap(Key.ESCAPE);
                World.Run(0.5f);
                Tap(Key.E);
            }
            Assert.Contains(window, Shown);
            Assert.NotEqual("", Shown);
            Tap(Key.ESCAPE);
            Assert.Equal("", Shown);
        }

        Levels.Get(Asset<LevelSO>("QUARRY"))!.state = LevelSO.LevelState.COMPLETE;
        Units.Instance.CurrentUnit!.Storage.Add(Asset<ItemSO>("BREAD"), 1);
        // The numbers hang together: 5 is less than the 20 the journey takes, the bread brings it
        // to 30, and after travelling 10 are left.
        Energy = 5;
        Tap(Key.M);
        GoTo("The quarry");
        Tap(Key.ENTER);
        Assert.True(IsShown("Eat something: 5 of 20"));
        Tap(Key.B);
        GoTo(static control => control.Find("Icon")?.Get<Image>()?.Sprite?.Name == "BREAD");
        Tap(Key.ENTER);
        GoTo("USE");
        Tap(Key.ENTER);
        WaitFor("the bread", () => Energy == 30);
        // Escape goes back through the bag's windows one by one until the map alone is left.
        Repeat(Key.ESCAPE, () => Shown == "MAP");
        GoTo("Travel");
        Tap(Key.ENTER);
        Tap(Key.ENTER);
        WaitFor("the quarry", () => Scenes.CurrentName == "QUARRY" && Levels.Instance.Current?.ID == "QUARRY");
        Assert.Equal(10, Energy);
    }
}
