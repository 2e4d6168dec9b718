/*
 * Checks the texts a quest gives of itself, from the descriptions of its steps and from the values
 * in its data. The quest is made but not added to a list, so no graph runs and the tests set the
 * save point and the values by hand.
 */
using GAME.ITEMS.ECONOMY;
using GAME.RPG.REWARDS;

namespace TESTS.GAME;

public class QuestTextTests : QuestTest
{
    static string Text(string text) => $"TEXT_DescriptionText: {{description: {text}}}";

    /// <summary>What branches lead to together is told once.</summary>
    [Fact]
    public void Tells_of_all_steps_or_of_those_around_the_last_save_point()
    {
        Write($$"""
            QuestSO Q from _Q:
              rootNode:
                one: [{{Text("a")}}, EVENTS_ExternalEvent: {questEventSO: BELL, description: b}, {{Text("c")}}]
                two: [QUESTS_SavePoint first: , {QUESTS_ContainQuestState: , yes: [EVENTS_ExternalEvent: {questEventSO: BELL, description: d}], no: []}, EVENTS_ExternalEvent: {questEventSO: BELL, description: e}, QUESTS_SavePoint second: , {{Text("f")}}]
            """);
        var quest = New("Q");
        var asset = quest.QuestSO!;
        Assert.Equal("", quest.RuntimeDescription);
        // Both ways through branch two lead to e, yet it appears once.
        Assert.Equal("a\r\nbcdef", asset.GetQuestFullDescription(quest));
        quest.LastSavePointGUID = "first";
        // From the first save point the text reaches only to the second, so f is missing; from the
        // second, only f remains.
        Assert.Equal("de", quest.RuntimeDescription);
        Assert.Equal("a\r\nbc", asset.GetQuestDescriptionToSavePoint(quest));
        quest.LastSavePointGUID = "second";
        Assert.Equal("f", quest.RuntimeDescription);
    }

    [Fact]
    public void Its_description_shows_the_values_that_it_holds()
    {
        Write("""
            QuestSO Q from _Q:
              fullDescription: "{COUNT} of {MOST}.{PAY}"
              rootNode: []
              parameters: [{ID: COUNT, type: INT}, {ID: MOST, type: INT}, {ID: PAY, type: REWARDS, valueColor: ff0000}]
            SavedValueSO COINS: {title: Coins}
            RewardSO COINS: {rewardBonusType: SAVED_VALUE, savedValuesSO: COINS}
            """);
        var quest = New("Q");
        quest.Data.Set("COUNT", 3);
        quest.Data.Set("PAY", new List<GeneratedSerializedReward> { new(new GeneratedReward(Asset<RewardSO>("COINS"), 15)), new(new GeneratedReward(Asset<RewardSO>("COINS"), 2)) });
        // COUNT is filled in, while {MOST} has no value and stays as written. The two rewards
        // follow each other without a separator, and the colour ff0000 gains a full alpha.
        Assert.Equal("3 of {MOST}.\r\nCoins - <color=#FF0000FF>15</color>Coins - <color=#FF0000FF>2</color>", quest.Description);
    }
}
