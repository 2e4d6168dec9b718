using ENGINE;
using ENGINE.DRAWING;

namespace TESTS.GAME.CORE;

public class GameLogTests : WorldTest
{
    [Theory]
    [InlineData(GameLogType.NONE, "")]
    [InlineData(GameLogType.FULL, "information warning error shapes")]
    [InlineData(GameLogType.LOG_ONLY, "information shapes")]
    [InlineData(GameLogType.WARNING_ONLY, "warning")]
    [InlineData(GameLogType.ERROR_ONLY, "error")]
    public void The_mode_decides_what_is_shown(GameLogType type, string expected)
    {
        GameLog.Init(type);
        GameLog.Log("information");
        GameLog.LogWarning("warning");
        GameLog.LogError("error");
        GameLog.DrawSphere(default, 1, Color.White, 1);
        var shown = Log.Recent.Select(line => line.Text).ToList();
        if (DebugLines.Current.Count > 0)
            shown.Add("shapes");
        Assert.Equal(expected, string.Join(' ', shown));
    }
}
