/*
 * Plays each scene whose name ends in _LOOKS through a strike and then a death, and checks what
 * its figure tells of it. Pages yields the scene names, and the test runs once per name.
 */
using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;
using GAME.RPG.UNIT.CONTROL;

namespace TESTS.GAME.PRESENTATION;

/// <summary>Each figure on its own page, where it does all that it can.</summary>
public class LooksPageTests : WorldTest
{
    public static TheoryData<string> Pages
    {
        get
        {
            // The names are asked for before a test runs, so this static getter loads the content
            // itself.
            Content.Load(Content.FindFolder());
            return [.. Content.All<Scene>().Select(page => page.Name).Where(name => name.EndsWith("_LOOKS"))];
        }
    }

    /// <summary>Whoever strikes is heard first, and strikes once; whoever falls stays down.</summary>
    [Theory]
    [MemberData(nameof(Pages))]
    public void A_figure_breathes_strikes_and_falls(string page)
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>(page)!);
        World.Run(0.5f);
        var figure = Scenes.Roots.First(part => part.Name == "Stage").Find("Figure")!;
        var animator = figure.Get<Animator>()!;
        var calls = new List<string>();
        figure.Get<AnimationController>()!.OnSoundEvent += index => calls.Add($"sound {index}");
        figure.Get<AnimationController>()!.OnActionEvent += index => calls.Add($"action {index}");

        animator.Play("Strike");
        World.Run(2);
        // Counts only entries equal to "action 0"; sounds may stand beside it.
        Assert.Single(calls, "action 0");
        // Both handlers write to one list, so its order is the order in which the events came.
        Assert.StartsWith("sound", calls[0]);
        animator.Play("Die");
        World.Run(4);
        Assert.Contains(Enumerable.Range(0, 8), layer => animator.CurrentState(layer).Name == "Die");
        Assert.Empty(Errors);
    }
}
