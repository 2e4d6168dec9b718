using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace TESTS.JOURNEYS;

public class QuestPageTests : Journey
{
    static List<string> Running => Quests.Get(Asset<QuestsSO>("ROAD")).QuestList.ConvertAll(quest => quest.SOID);

    [Fact]
    public void Quests_are_tried_by_a_click()
    {
        Open("QUESTS");
        var coins = Coins;
        Click("HOURGLASS");
        WaitFor("the sand", () => Says("00:07 of 10"));
        WaitFor("the window", () => Says("The sand has run down"), 10);
        World.Run(3);
        Assert.Equal((0, coins), (Time.Scale, Coins));
        Tap(Key.ENTER);
        WaitFor("the pay", () => Coins == coins + 1);
        Assert.Equal(1, Time.Scale);

        Click("ERRANDS");
        Assert.Equal(["ERRANDS", "DICE"], Running);
        for (var throws = 0; throws < 50 && Running.Contains("DICE"); throws++)
            Tap(Key.ENTER);
        WaitFor("the next errand", () => Says("Hand it in"));
        World.Run(1);
        Click("ERRANDS");
        Assert.Empty(Running);

        Click("AWAY");
        WaitFor("the quarry", () => Scenes.CurrentName == "QUARRY");
        WaitFor("the end", () => Running.Count == 0);
    }

    [Fact]
    public void Quests_do_things_to_the_player()
    {
        Open("QUESTS");
        var (me, helmet) = (Units.Instance.CurrentUnit!, Asset<ItemSO>("HELMET"));
        var head = me.Equipment.Get(Asset<EquipmentSlotSO>("HEAD"))!;
        Click("HATS OFF");
        Assert.Equal("HELMET", head.Worn!.SOID);
        me.Storage.Add(head.Unset(silent: false)!);
        Assert.Equal((0, 0), (me.Storage.GetAmount(helmet), Running.Count));

        Click("RUN DOWN");
        Assert.Equal(50, me.Stats.GetCurrentValue(BaseParameterType.HEALTH), 5f);
        WaitFor("the well water", () => Running.Count == 0, 30);

        Click("GUEST");
        WaitFor("the guest", () => Unit.Get("GUEST")?.WorldUnit is not null);
        Fight("the guest", () => Running.Count == 0, 60);

        Click("POCKET MONEY");
        WaitFor("the coins", () => Scenes.FindAll<WorldBonus>().Count(find => find.WorldBonusSO?.ID == "COIN") == 3);
        foreach (var coin in Scenes.FindAll<WorldBonus>().Where(find => find.WorldBonusSO?.ID == "COIN").ToArray())
        {
            Player.Get<RigidBody>()!.Teleport(coin.Object.Position);
            World.Run(1);
        }
        WaitFor("the count", () => Running.Count == 0);
        Assert.Equal(3, Asset<StatisticsSO>("POCKET_MONEY").Get()!.Value);

        Asset<CraftSchemeStorageSO>("RECIPES").Storage.Add(Asset<CraftSchemeSO>("ARROWS"));
        Click("CLEAN SLATE");
        Assert.Empty(Asset<CraftSchemeStorageSO>("RECIPES").Storage.Items);
        Assert.Equal("HERB", FastSlots.Get(Asset<FastSlotsSO>("PLAYER")).Items[1].ItemContainer?.SOID);

        Click("PARROT");
        WaitFor("the parrot", () => Says("It says whatever"));
    }

    static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
}
