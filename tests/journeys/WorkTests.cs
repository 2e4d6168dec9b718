using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.RPG.QUEST;
using GAME.RPG.REWARDS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class WorkTests : Journey
{
    /// <summary>Whatever hangs on the notice board can be done, and is paid as it says: once, and only for what is handed over.</summary>
    [Fact]
    public void All_work_can_be_done_and_is_paid()
    {
        Open("CAMP");
        var bag = Units.Instance.CurrentUnit!.Storage!;
        foreach (var entry in Asset<QuestsGeneratorsSO>("WORK").QuestGeneratorsData)
        {
            var offers = Enumerable.Range(0, 20).Select(_ => entry.questGeneratorSO.Generate()).ToList();
            Assert.True(offers.Select(offer => PayOf(offer).Value).Distinct().Count() > 1, $"{entry.questGeneratorSO.ID} always offers the same");
            var quest = offers[0];
            Assert.DoesNotContain("{", quest.Description);
            GameEventsSystem.Trigger(new EVENT_Quest_Add(quest, Asset<QuestsSO>("WORK")));

            var pay = PayOf(quest);
            Assert.True(pay.Value >= 1);
            var before = Held(pay);
            var wanted = quest.Data.Get<List<ItemContainer>>("INVENTORY_ITEM_LIST_1")?.Single();
            if (wanted is not null)
                bag.Add(wanted);
            else if (quest.Data.Get<GeneratedUnit>("GENERATED_UNIT_1") is { } foes)
                for (var i = 0; i < foes.Value; i++)
                    GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(new Unit(foes.UnitSO!)));
            WaitFor($"{quest.SOID} to be done", () => quest.QuestState == QuestState.READY_FOR_COMPLETE);

            if (wanted is not null)
            {
                bag.Subtract(wanted);
                quest.SetState(QuestState.AWAIT_COMPLETION);
                Assert.Equal((QuestState.RUNNING, before), (quest.QuestState, Held(pay)));
                bag.Add(wanted);
            }
            quest.SetState(QuestState.AWAIT_COMPLETION);
            Assert.Equal((QuestState.COMPLETED, before + pay.Value), (quest.QuestState, Held(pay)));
            Assert.True(wanted is null || bag.GetAmount(wanted.ItemSO!) == 0);
        }
        Assert.Empty(Quests.Get(Asset<QuestsSO>("WORK")).QuestList);

        static GeneratedSerializedReward PayOf(Quest quest) => quest.Data.Get<List<GeneratedSerializedReward>>("REWARDS_LIST_1")!.Single();
        float Held(GeneratedSerializedReward pay) => pay.rewardID == "COIN" ? Coins : bag.GetAmount(Asset<ItemSO>("HEALING_POTION"));
    }
}
