/*
 * Checks two ways into the debug mode: DebugManager, which counts taps and compares a password,
 * and NetworkProfileRoleHandler, which raises events by the role in the player's profile. Handlers
 * write a word into _told for each event, so a test can compare both what was raised and in which
 * order. The mode itself is kept in PlayerData.Settings, which is why a test can reset the world,
 * load the data and find it again.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.DEBUG;
using GAME.NET;
using TESTS.CONTENT;

namespace TESTS.GAME.TOOLS;

/// <summary>Who gets in: by taps and a password, and by the role of their account.</summary>
public class DebugModeTests : WorldTest
{
    readonly List<string> _told = [];

    static string[] Lines => [.. Log.Recent.Where(static line => line.Text.StartsWith("Debug mod")).Select(static line => line.Text)];

    /// <summary>
    /// Makes a fresh door whose events all report to _told. The text in more lands inside the
    /// braces of DebugManager, so it has to begin with a comma.
    /// </summary>
    DebugManager Door(string more = "")
    {
        GameLog.Init(GameLogType.FULL);
        Written.Load($"Template DOOR: {{DebugManager: {{password: Ember, countMax: 3{more}}}, DEBUG_DebugEventInvoke: }}");
        var part = Content.Get<Template>("DOOR")!.Create();
        part.Get<DEBUG_DebugEventInvoke>()!.OnTrueEvent.Raised += () => _told.Add("is on");
        part.Get<DEBUG_DebugEventInvoke>()!.OnFalseEvent.Raised += () => _told.Add("is off");
        var door = part.Get<DebugManager>()!;
        door.OnDebugEnableEvent.Raised += () => _told.Add("asks");
        door.OnDebugTrueEvent.Raised += () => _told.Add("on");
        door.OnDebugFalseEvent.Raised += () => _told.Add("off");
        return door;
    }

    [Fact]
    public void Only_quick_taps_lead_to_the_question_and_only_once()
    {
        var door = Door();
        door.OnDebugButtonClick();
        door.OnDebugButtonClick();
        World.Run(1.1f);
        // The pause of 1.1 seconds made the count start over, while 0.8 between taps keeps it: 1,
        // 2, 3, and the third one asks. The fourth tap adds neither a line nor a question.
        for (var i = 0; i < 4; i++)
        {
            door.OnDebugButtonClick();
            World.Run(0.8f);
        }
        Assert.Equal(["is off", "asks"], _told);
        Assert.Equal(["Debug mod: 1 / 3", "Debug mod: 2 / 3", "Debug mod: 1 / 3", "Debug mod: 2 / 3", "Debug mod: 3 / 3"], Lines);
    }

    [Fact]
    public void The_password_counts_to_the_letter_and_the_mode_stays_after_a_restart()
    {
        var door = Door();
        foreach (var wrong in (string?[])["ember", "", null])
            door.DebugEnableEvent(wrong);
        Assert.Empty(_told);
        Assert.False(PlayerData.Settings.debugMode);
        door.DebugEnableEvent("Ember");
        Assert.Equal(["Debug mod: Enabled"], Lines);

        World.Reset();
        PlayerData.LoadData();
        door = Door();
        World.Run(0.1f);
        door.InvokeFalse();
        Assert.Equal(["on", "is on", "off"], _told);
        // Loading again shows that InvokeFalse also saved the change. The door after it has
        // ON_START and turns the mode on with no password given.
        PlayerData.LoadData();
        Assert.False(PlayerData.Settings.debugMode);
        Door(", initializeType: ON_START");
        World.Run(0.1f);
        Assert.True(PlayerData.Settings.debugMode);
    }

    [Fact]
    public void Each_entry_of_the_accounts_role_hears_of_it()
    {
        Written.Load("Template GATE: {NetworkProfileRoleHandler: {roleData: [{roleName: ADMIN}, {roleName: CLIENT}, {roleName: ADMIN}, {roleName: admin}]}}");
        var gate = Content.Get<Template>("GATE")!.Create().Get<NetworkProfileRoleHandler>()!;
        gate.OnFailEvent.Raised += () => _told.Add("nobody");
        foreach (var (data, place) in gate.Roles.Select(static (data, place) => (data, place)))
            data.OnIsRoleEvent.Raised += () => _told.Add($"{place}");

        gate.Invoke();
        PlayerData.KeyPoints.Add(0);
        gate.Invoke();
        // RemoveAll counts the failures and also clears them for the next part. Both calls failed,
        // with and without a key point, as the profile has no email yet.
        Assert.Equal((2, null), (_told.RemoveAll(static line => line == "nobody"), PlayerData.Data.ServerProfile.role));
        PlayerData.Data.ServerProfile.email = "ada@far.camp";
        foreach (var role in (string?[])[null, "ADMIN", "", "Admin"])
        {
            // A missing role counts as CLIENT and reaches entry 1; ADMIN reaches 0 and 2. An empty
            // role or one in other letter case reaches no entry, and does not raise the fail event
            // either.
            PlayerData.Data.ServerProfile.role = role;
            gate.Invoke();
            _told.Add("|");
        }
        Assert.Equal("1|02|||", string.Concat(_told));
    }
}
