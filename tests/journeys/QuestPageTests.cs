using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.WORLD;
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

    [Fact]
    public void Quests_bring_things_along_and_take_them_away()
    {
        Open("QUESTS");
        var (litter, things) = (Asset<TagSO>("LITTER"), Asset<TagSO>("LIES_ABOUT"));
        Click("TIDY UP");
        WaitFor("the litter", () => (litter.FindObjectsAll().Count, things.FindObjectsAll().Count) == (2, 1));
        WaitFor("the broom", () => Running.Count == 0, 12);
        Assert.Empty(litter.FindObjectsAll().Concat(things.FindObjectsAll()));

        Click("FOUR STONES");
        World.Run(3);
        var stones = Scenes.Roots.First(part => part.Name == "Stones");
        Assert.All(stones.Children, stone => Assert.Equal(0.6f, stone.Get<MeshRenderer>()!.Material.GetFloat("glow")));
        WaitFor("the word", () => stones.Children.Count(stone => stone.Get<MeshRenderer>()!.Material.GetFloat("glow") < 0.2f) == 1);
        WaitFor("their way home", () => Running.Count == 0);
        Assert.True(stones.IsGone);

        Click("ON AND OFF");
        var (me, helmet) = (Units.Instance.CurrentUnit!, Asset<ItemSO>("HELMET"));
        var head = me.Equipment.Get(Asset<EquipmentSlotSO>("HEAD"))!;
        for (var times = 0; times < 2; times++)
        {
            Assert.Equal(["ON_AND_OFF"], Running);
            head.Set(me.Storage.GetByType(helmet)[0], silent: false);
            World.Run(0.3f);
            head.Unset(silent: false);
            World.Run(0.3f);
        }
        Assert.Empty(Running);

        Click("BORN ACTOR");
        World.Run(1);
        Player.Get<RigidBody>()!.Teleport(Part("Stage").Position + new Vector3(0, 0, 1));
        WaitFor("the hint", () => Says(">Applaud<"));
        Tap(Key.E);
        WaitFor("the curtain", () => Running.Count == 0 && !Scenes.FindAll<WorldUnit>().Any(body => body.IsOut && body.UnitSO?.ID == "ACTOR"));

        Click("A WORD");
        WaitFor("the talk", () => Says("That is all"));
        World.Run(1);
        Click(Scenes.FindAll<Label>().First(label => label.Text.Contains("That is all")).Text);
        WaitFor("the bag", () => Says("Open your bag."));
        Tap(Key.B);
        WaitFor("its end", () => Says("And shut it again."));
        Tap(Key.B);
        WaitFor("the pay", () => Running.Count == 0);
    }

    [Fact]
    public void The_porter_hears_the_password()
    {
        Open("PORTER");
        WaitFor("the question", () => Running.Contains("PASSWORD") && Says("Please."));
        World.Run(1);
        Click(Scenes.FindAll<Label>().First(label => label.Text.Contains("Please.")).Text);
        WaitFor("the answer", () => !Running.Contains("PASSWORD"));
    }

    static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
}
