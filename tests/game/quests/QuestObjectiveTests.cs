/*
 * Checks the objectives that count kills, collected bonuses and broken objects, from the drawing
 * of the wanted number to the step that follows. Begin starts a quest, Happens triggers the game
 * events that an objective listens to, and World.Run lets the delay pass after which the quest
 * goes on. Counts and wanted numbers live in the quest's data, so many tests save and load in
 * between to see what is kept.
 */
using ENGINE;
using GAME.CORE.EVENTS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;
using GAME.UTILS;

namespace TESTS.GAME;

public class QuestObjectiveTests : QuestTest
{
    const string A = "DEBUG_ShowConsoleMessage: {text: a}";
    /// <summary>
    /// OLD_WOLF has countsAs set to WOLF, so its death must count wherever a wolf is wanted.
    /// </summary>
    const string World_ = """
        UnitSO: {WOLF: , BEAR: , OLD_WOLF: {countsAs: WOLF}}
        WorldBonusSO: [PURSE, GEM]
        WorldObjectSO: [CRATE, JAR]
        """;

    /// <summary>Two of three, and the third after a reload: a second later the quest goes on, once.</summary>
    [Theory]
    [InlineData("PLAYER_KillEnemy: {killEnemyType: EXACT_TYPE, generatedUnit: {SOID: WOLF, Amount: 3}, description: \"{1} of {0}\"}")]
    [InlineData("PLAYER_CollectWorldBonus: {collectType: EXACT_TYPE, worldBonusSO: PURSE, amount: 3, description: \"{1} of {0}\"}")]
    [InlineData("PLAYER_CollectWorldBonus: {collectType: EXACT_ID, worldObjectID: PURSE, amount: 3, description: \"{1} of {0}\"}")]
    [InlineData("PLAYER_DestroyWorldObject: {destroyType: EXACT_TYPE, worldObjectSO: CRATE, amount: 3, description: \"{1} of {0}\"}")]
    [InlineData("PLAYER_DestroyWorldObject: {destroyType: EXACT_ID, worldObjectID: CRATE, amount: 3, description: \"{1} of {0}\"}")]
    public void Counts_what_is_wanted_and_goes_on_a_second_later(string objective)
    {
        Begin($"[{objective}, {A}]", World_);
        // None of these is wanted in any row. A row reacts to one of the three events, so the same
        // calls serve all of them.
        Happens("BEAR", "GEM", "JAR");
        Happens("WOLF", "PURSE", "CRATE");
        Happens("OLD_WOLF", "PURSE", "CRATE");
        // Longer than the delay, to show that two of three don't set it off.
        World.Run(1.1f);
        SaveAndLoad();
        Assert.Equal("2 of 3", Asset<QuestSO>("Q").GetQuestFullDescription(List.Single()));
        World.Run(1.1f);
        Happens("WOLF", "PURSE", "CRATE");
        // The third has come, but 0.9 seconds are short of the delay of one second.
        World.Run(0.9f);
        Assert.Equal("", Said);
        // A fourth during the delay still raises the count, to "4 of 3", but must not make the
        // quest go on twice. The 1.2 seconds that follow are enough even if the delay began anew
        // here.
        Happens("WOLF", "PURSE", "CRATE");
        World.Run(1.2f);
        Assert.Equal("a", Said);
        Assert.Equal("4 of 3", Asset<QuestSO>("Q").GetQuestFullDescription(List.Single()));
    }

    /// <summary>The text, the run and the next run want the same; the next quest of the kind may want others.</summary>
    [Theory]
    [InlineData("")]
    [InlineData(", unitToParameter: true")]
    public void How_many_are_wanted_is_drawn_once_for_a_quest(string more)
    {
        var drawn = new HashSet<int>();
        Write($$"""
            QuestSO Q from _Q: {rootNode: [PLAYER_KillEnemy: {generatedUnit: {SOID: WOLF, Amount: 2..9} {{more}}, description: "{0}"}]}
            {{World_}}
            """);
        Manage();
        for (var i = 0; i < 12; i++)
        {
            var quest = New("Q");
            List.Add(quest);
            var text = Asset<QuestSO>("Q").GetQuestFullDescription(quest);
            SaveAndLoad();
            Assert.Equal(text, Asset<QuestSO>("Q").GetQuestFullDescription(List.Single()));
            drawn.Add(int.Parse(text));
            // The list refuses a second quest of the same kind and giver, so this one has to go
            // before the next round can add its own.
            List.Remove(List.Single());
        }
        // Twelve quests draw from eight values, 2 to 9, so all of them being equal would mean that
        // the number isn't drawn per quest.
        Assert.True(drawn.Count > 1 && drawn.Min() >= 2 && drawn.Max() <= 9);
    }

    [Theory]
    [InlineData("amountFromParameter: true", 5)]
    [InlineData("", 5)]
    [InlineData("generatedUnit: {SOID: WOLF, Amount: 2}", 2)]
    public void A_skill_can_change_how_many_are_wanted(string fields, int wanted)
    {
        var quest = Begin($"[PLAYER_KillEnemy: {{{fields}}}, {A}]", World_);
        // Sets the general kill count to 5. An objective without a unit of its own follows it,
        // while one that states its own amount of 2 keeps that.
        GameEventsSystem.Trigger(new EVENT_Quest_KillEnemyCountUpdate(5, MathOperationType.SET));
        Assert.Equal(wanted, Asset<QuestSO>("Q").GetNodeByType<Q_Node_PLAYER_KillEnemy>()[0].GetAmount(quest));
        // Starts at 1 to stop one kill short. The pause that follows proves that the last kill is
        // really needed.
        for (var i = 1; i < wanted; i++)
            Happens("WOLF");
        World.Run(1.1f);
        Assert.Equal("", Said);
        Happens("WOLF");
        World.Run(1.1f);
        Assert.Equal("a", Said);
    }

    [Fact]
    public void Counts_of_this_run_alone_begin_anew()
    {
        var quest = Begin("[PLAYER_KillEnemy: {generatedUnit: {SOID: WOLF, Amount: 3}, runtimeOnly: true}]", World_);
        Happens("WOLF");
        Assert.Equal(1, quest.Data.Get<float>("KILL_ENEMY_COUNT"));
        // With runtimeOnly the count is in the data while the quest runs but starts from 0 after
        // loading, unlike the counts in the tests above.
        SaveAndLoad();
        Assert.Equal(0, List.Single().Data.Get<float>("KILL_ENEMY_COUNT"));
    }

    [Fact]
    public void Nobody_to_be_killed_is_said_once()
    {
        // The unit is to come from a parameter that nothing has set. Two kills must give one error
        // and not two, and the quest stays where it is.
        Begin($"[PLAYER_KillEnemy: {{killEnemyType: EXACT_TYPE, unitFromParameter: true}}, {A}]", World_);
        Happens("WOLF");
        Happens("WOLF");
        World.Run(1.1f);
        Assert.Equal("", Said);
        Assert.Single(Errors, error => error.Contains("GENERATED_UNIT_1"));
    }

    [Fact]
    public void Each_kill_is_heard_though_the_quest_waits_for_something_else()
    {
        // The bell is never rung, so the quest doesn't get past its first node; the kill event
        // further down listens from the start all the same. The bear is ignored, and the wolf and
        // the old wolf make "aa".
        Begin($"[EVENTS_ExternalEvent: {{questEventSO: BELL}}, PLAYER_KillEnemyEvent: {{enemyType: EXACT, unitSO: WOLF}}, {A}]", World_);
        Happens("BEAR");
        Happens("WOLF");
        Happens("OLD_WOLF");
        Assert.Equal("aa", Said);
        // Removing the quest also ends its listening, so the next wolf adds nothing.
        List.Remove(List.Single());
        Happens("WOLF");
        Assert.Equal("aa", Said);
    }

    /// <summary>
    /// Triggers a kill and, if named, a collected bonus and a broken object, in this order. The
    /// dead unit is a new one made from its asset.
    /// </summary>
    static void Happens(string killed, string? taken = null, string? broken = null)
    {
        GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(new Unit(Asset<UnitSO>(killed))));
        if (taken is not null)
            GameEventsSystem.Trigger(new EVENT_Quest_CollectWorldBonus(Asset<WorldBonusSO>(taken)));
        if (broken is not null)
            GameEventsSystem.Trigger(new EVENT_Quest_DestroyWorldObject(Asset<WorldObjectSO>(broken)));
    }
}
