/*
 * Checks timed game events: the stage records kept in a player's save, the rewards drawn for a
 * stage, and the days left until the end. The tests write the events as content text and compare
 * the asset, LongNight, with the record that GameQuestsEvents holds for it.
 */
using ENGINE;
using GAME.CORE.SAVES;
using GAME.NET;
using GAME.RPG.QUEST;

namespace TESTS.GAME;

public class QuestEventTests : QuestTest
{
    /// <summary>
    /// Index 2 is listed before index 1 on purpose: records keep the order of the list, so stages
    /// have to be looked up by index and not by position.
    /// </summary>
    const string Night = """
        QuestSO NIGHT: {rootNode: []}
        RewardSO COIN: {rewardBonusType: SAVED_VALUE, savedValuesSO: COINS}
        SavedValueSO: [COINS]
        GameQuestEventSO LONG_NIGHT:
          endDate: {hour: 23}
          stages:
          - {index: 2, questSO: NIGHT}
          - {index: 1, questSO: NIGHT, isOpened: true, rewards: {COIN: 1..50}}
        GameQuestEventSO LONGER_NIGHT: {stages: [{index: 1, questSO: NIGHT}, {index: 2, questSO: NIGHT}, {index: 3, questSO: NIGHT}]}
        """;

    static GameQuestEventSO LongNight => Asset<GameQuestEventSO>("LONG_NIGHT");

    [Fact]
    public void A_players_stages_are_kept_and_new_ones_join_them()
    {
        Write(Night);
        var record = GameQuestsEvents.Instance.Get(LongNight);
        Assert.Equal("2 CLOSED, 1 OPENED", Text(record));
        record.GetStageByIndex(2)!.state = GameQuestEventStage.StageState.OPENED;
        // Pointing the record at the longer event imitates an event that has gained a stage.
        // Stages 1 and 2 keep their saved states, and the unknown stage 3 is appended as CLOSED.
        record.SOID = "LONGER_NIGHT";
        SaveAndLoad();
        record = GameQuestsEvents.Instance.Get(Asset<GameQuestEventSO>("LONGER_NIGHT"));
        Assert.Equal("2 OPENED, 1 OPENED, 3 CLOSED", Text(record));
        Assert.Same(record.GameQuestEventSO!.Stages[2], record.GetStageByIndex(3)!.gameQuestEventStageSO);
        // With fresh save data the record is built from the asset again, so the stage opened above
        // is closed once more.
        PlayerData.ReinitSaveData(new());
        Assert.Equal("2 CLOSED, 1 OPENED", Text(GameQuestsEvents.Instance.Get(LongNight)));

        static string Text(GameQuestEvent record) => string.Join(", ", record.Stages.Select(stage => $"{stage.index} {stage.state}"));
    }

    [Fact]
    public void Each_question_for_the_rewards_draws_them_anew()
    {
        Write(Night);
        // Twenty equal draws from 1..50 are next to impossible, so more than one value proves that
        // nothing is cached.
        var drawn = Enumerable.Range(0, 20).Select(_ => LongNight.GetStageByIndex(1)!.Rewards.Single().Value).ToHashSet();
        Assert.True(drawn.Count > 1);
    }

    /// <summary>A date without a day is today's, tomorrow too; once the server has said something, that counts.</summary>
    [Fact]
    public void Days_are_counted_by_the_clock_that_the_dates_go_by()
    {
        Write(Night);
        var today = Time.LocalNow.Date;
        Assert.Equal(today.AddHours(23), LongNight.EndDate);
        // At 11:00 this is 0.5, and after 23:00 it is negative. The tolerance of 0.01 days is
        // about 14 minutes and covers the time between the two readings of the clock.
        Assert.Equal((today.AddHours(23) - Time.LocalNow).TotalDays, LongNight.LeftDays, 0.01);
        LongNight.serverEventDateTime = new("LONG_NIGHT", NetworkSystem.ServerTime.AddDays(-3), NetworkSystem.ServerTime.AddDays(-1.5));
        Assert.Equal(-1.5, LongNight.LeftDays, 0.01);
    }
}
