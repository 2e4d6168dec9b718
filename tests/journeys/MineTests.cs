using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class MineTests : Journey
{
    static Quest? Running => Quests.Get(Asset<QuestsSO>("ROAD")).QuestList.SingleOrDefault();
    static int Burning => Scenes.Roots.Where(root => root.Name.StartsWith("Lamp")).Count(lamp => lamp.Find("Flame")!.IsActive);

    static float Gems() => Units.Instance.CurrentUnit!.Storage.GetAmount(Asset<ItemSO>("GEM"));

    static void Begin()
    {
        Open("CAMP");
        foreach (var point in new[] { "QUARRY_WAY_BACK", "MINE_OPEN", "PELL_CAME" })
            Asset<KeyPointSO>(point).SaveKeyPoint();
        Quests.Get(Asset<QuestsSO>("ROAD")).Add(new Quest(Asset<QuestSO>("SHORT_CUT")) { QuestGiver = new(Asset<UnitSO>("PELL")) });
    }

    /// <summary>In by the mouth, from lamp to lamp behind Pell, and out at the fort.</summary>
    [Fact]
    public void Four_lamps_lead_through_the_mine()
    {
        Begin();
        Restart("QUARRY");
        Player.Get<RigidBody>()!.Teleport(new Vector3(-2.8f, 1.8f, 34.6f));
        Walk(-1.6f, 35.2f);
        Input.Press(Key.W);
        WaitFor("the mine", () => Scenes.CurrentName == "MINE");
        Input.LetGo();
        World.Run(1);
        Strengthen();
        var gems = Gems();
        Assert.Equal(0, Burning);
        WaitFor("the first lamp", () => Burning == 1, 10);
        Walk(0, 14);
        Fight("the dark", () => !Foes.Exists(foe => foe.Object.Position.Z < 30), 60);
        WaitFor("all of them", () => Burning == 4, 40);
        Assert.Equal("lit", Running!.LastSavePointGUID);    // whoever leaves now lights none of them again
        Walk(3, 25.4f);
        Walk(4, 31);
        Fight("the rest", () => Foes.Count == 0, 60);
        Assert.DoesNotContain(Scenes.FindAll<Label>(), static label => label.Text.StartsWith("Three."));
        Walk(5.6f, 41);
        Tap(Key.E);
        WaitFor("thanks", () => Running?.SOID == "CUSTOMER");
        Assert.Equal(gems + 1, Gems());
        Input.Press(Key.W);
        WaitFor("the fort", () => Scenes.CurrentName == "FORT");
        Input.LetGo();

        Restart("MINE");
        Assert.Equal(4, Burning);
    }

    [Fact]
    public void Whoever_runs_past_the_arrow_is_thanked_at_the_fort()
    {
        Begin();
        Running!.LastSavePointGUID = "lit";
        var (gems, learned) = (Gems(), Learned());
        Restart("FORT");
        WaitFor("thanks", () => Running?.SOID == "CUSTOMER", 2);
        Assert.Equal((gems + 1, learned + 50), (Gems(), Learned()));

        static float Learned() => Units.Instance.CurrentUnit!.Stats.GetCurrentValue(BaseParameterType.EXPIRIENCE);
    }

    [Fact]
    public void When_the_oil_is_gone_it_begins_anew()
    {
        Begin();
        Restart("MINE");
        Strengthen();
        WaitFor("the first lamp", () => Burning == 1, 10);
        World.Run(88);
        WaitFor("the dark", () => Burning == 0, 10);
        WaitFor("another try", () => Burning == 1, 15);
        Assert.StartsWith("Pell goes on", Running!.RuntimeDescription);
    }

    [Fact]
    public void There_is_ore_in_the_walls_and_the_way_back_ends_at_the_mouth()
    {
        Open("MINE");
        var bag = Units.Instance.CurrentUnit!.Storage;
        Walk(1.8f, 7.4f);
        for (var blow = 0; blow < 8 && bag.GetAmount(Asset<ItemSO>("ORE")) == 0; blow++)
        {
            Tap(Key.F);
            World.Run(0.8f);
        }
        Assert.True(bag.GetAmount(Asset<ItemSO>("ORE")) > 0);
        Walk(0, 1);
        Input.Press(Key.S);
        WaitFor("the quarry", () => Scenes.CurrentName == "QUARRY");
        Input.LetGo();
        World.Run(0.5f);
        WaitFor("the mouth", () => Vector3.Distance(Player.Position, new(-3.6f, 1.8f, 34.4f)) < 1);
    }
}
