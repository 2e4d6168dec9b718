using System.Text.RegularExpressions;
using ENGINE.CONTENT;

namespace TESTS.CONTENT;

public partial class GuideTests
{
    /// <summary>What people learn from must be true: the examples of the page on content are content.</summary>
    [Fact]
    public void The_examples_of_the_guide_fit()
    {
        var guide = File.ReadAllText(Path.Combine(Content.FindFolder(), "README.md"));
        var examples = Example().Matches(guide).Select(example => example.Groups[1].Value);

        Assert.Empty(Written.Problems(string.Join("\n", examples.Where(example => !example.Contains("BehaviourTreeSO"))) + """
            Theme MAIN: {colors: {CARD: 292d36}}
            Clip: {BEAST_IDLE: {length: 1}, BEAST_RUN: {length: 1}}
            Sound GATE: {layers: {wave: WOOD}}
            GameBehaviourEventSO: [BELL, GATE_CLOSES]
            KeyPointSO: [GATE_REPAIRED]
            Template _WINDOW: {UISO_Initializer: , /Header: {/Title: {LocalizationText: }}, /Body: }
            Template _TEXT: {LocalizationText: }
            Template HUD from _WINDOW:
            UISO HUD: {template: HUD}
            """));
    }

    [GeneratedRegex("```yaml\n(.*?)```", RegexOptions.Singleline)]
    private static partial Regex Example();
}
