using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using ENGINE.SOUND;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.META;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class FortTests : Journey
{
    static Unit Unit => Units.Instance.CurrentUnit!;

    static LevelSO.LevelState StateOf(string level) => Levels.Get(Content.Get<LevelSO>(level))!.state;

    [Fact]
    public void The_road_leads_from_the_camp_through_the_quarry_to_the_fort_and_home()
    {
        Open("CAMP");
        Assert.Equal("CAMP", Levels.Instance.Current!.ID);
        Walk(-1.8f, 2.5f);
        Walk(0, 14);
        Walk(0.2f, 21);
        GoOn(Key.W, "QUARRY");
        Assert.Equal(("QUARRY", LevelSO.LevelState.CLOSED), (Levels.Instance.Current!.ID, StateOf("FORT")));

        // The quarry has a journey of its own.
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("QUARRY_LEVER")));
        Player.Get<RigidBody>()!.Teleport(new(-13.4f, 1.8f, 31));
        World.Run(4);
        Assert.Equal((LevelSO.LevelState.COMPLETE, LevelSO.LevelState.OPENED), (StateOf("QUARRY"), StateOf("FORT")));
        Walk(-14.6f, 36);
        Input.Press(Key.W);
        WaitFor("a question before the first time", () => Scenes.FindAll<Label>().Any(static label => label.Text == "You haven't been there yet."));
        Input.LetGo();
        Tap(Key.ENTER);
        WaitFor("the fort", () => Scenes.CurrentName == "FORT");
        World.Run(1);
        Assert.Equal(PlayerInventoryDeathLogic.RANDOM_DROP, PlayerDeathLogic.PlayerInventoryDeathLogic);

        // A hero out of a tale.
        Unit.Stats.SetBase(BaseParameterType.HEALTH, 5000);
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 5000);
        Walk(0, -12);
        GoOn(Key.S, "QUARRY");
        Assert.Equal(34, Player.Position.Z, 2f);
        Assert.False(Part("ToFort").Find("Bar")!.IsActive);
        GoOn(Key.S, "FORT");

        Walk(0, 14);
        WaitFor("the first wave", () => Foes.Count > 0);
        var coins = Coins;
        Fight("the fort", () => StateOf("FORT") == LevelSO.LevelState.COMPLETE, 240);
        Assert.True(Unit.Stats.GetBaseValue(BaseParameterType.LEVEL) > 1);
        Assert.True(Coins >= coins + 150);
        Walk(3.5f, 19);         // round what may stand in the middle
        Walk(0, 29);
        GoOn(Key.W, "CAMP");
        Assert.Empty(Errors);
    }

    /// <summary>A tent is a way back, and no victory.</summary>
    [Fact]
    public void Whoever_puts_up_a_tent_can_travel_there_and_has_won_nothing()
    {
        Open("FORT");
        Unit.Storage.Add(new ItemContainer(Content.Get<ItemSO>("TENT")!, 2));
        Walk(-5, -8.4f);
        Tap(Key.E);
        Tap(Key.ENTER);
        Assert.Equal((LevelSO.LevelState.COMPLETE, 1), (StateOf("FORT"), Unit.Storage.GetAmount(Content.Get<ItemSO>("TENT")!)));
        Assert.False(Content.Get<KeyPointSO>("FORT_WON")!.KeyPointExist());
        Assert.True(Part("Camp").Find("Tent")!.IsActive);
        Walk(0, -6);
        Restart("FORT");
        Assert.True(Part("Camp").Find("Tent")!.IsActive);
        Walk(0, 11);
        WaitFor("the first wave", () => Foes.Count > 0);
    }

    [Fact]
    public void The_drums_are_silent_for_whoever_has_fallen()
    {
        Open("FORT");
        Walk(0, 14);
        WaitFor("the drums", () => Music == "MUSIC_FORT_FIGHT");
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        WaitFor("calm", () => Music == "MUSIC_FORT");
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("FORT_WAVE")));
        World.Run(0.5f);
        Assert.Equal("MUSIC_FORT", Music);
        Click("x1");
        WaitFor("the drums again", () => Music == "MUSIC_FORT_FIGHT");
    }

    static string Music => Scenes.FindAll<AudioSource>().First(static source => source is { MixerGroup: MixerGroup.MUSIC, IsPlaying: true }).Clip!.Name;

    [Fact]
    public void Each_stretch_of_the_way_takes_energy()
    {
        Open("QUARRY");
        foreach (var left in new[] { 99, 98, 97 })
            Assert.Equal(left, WalkOn());
    }

    [Fact]
    public void Whoever_has_no_energy_left_hears_of_it_once_nothing_bites()
    {
        Open("CAMP");
        Unit.Stats.SetCurrent(BaseParameterType.ENERGY, 1);
        Assert.Equal(0, WalkOn());
        for (var bite = 0; bite < 4; bite++)
        {
            Unit.States!.Add(Asset<ObjectStateSO>("HIT"));
            World.Run(3);
            Assert.False(IsTold());
        }
        WaitFor("a word about it", IsTold);

        static bool IsTold() => Scenes.FindAll<Label>().Any(static label => label.Text == "Your legs are heavy");
    }

    static float WalkOn()
    {
        Asset<GameEventSO>("WALKED").Invoke();
        World.Run(0.2f);
        return Unit.Stats.GetCurrentValue(BaseParameterType.ENERGY);
    }

    [Fact]
    public void Whoever_falls_in_the_fort_begins_it_anew_or_wakes_in_the_camp()
    {
        Open("FORT");
        Walk(0, 14);
        WaitFor("the first wave", () => Foes.Count > 0);
        Fall("Try again");
        WaitFor("a fort where nobody is awake", () => Unit.WorldUnit?.Object.Position.Z < -8 && Foes.Count == 0);
        Walk(0, 14);
        WaitFor("the first wave again", () => Foes.Count > 0);
        Fall("Back to the camp");
        WaitFor("the camp", () => Scenes.CurrentName == "CAMP");
        World.Run(1);
        Assert.Equal((100, PlayerInventoryDeathLogic.NO_DROP), (Unit.Stats.GetCurrentValue(BaseParameterType.HEALTH), PlayerDeathLogic.PlayerInventoryDeathLogic));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_sign_at_the_gate_leads_where_a_road_leads_from_here()
    {
        Open("CAMP");
        Levels.Get(Content.Get<LevelSO>("FORT"))!.state = LevelSO.LevelState.OPENED;
        Walk(-1.8f, 2.5f);
        Walk(0, 12);
        Walk(1.9f, 12.6f);
        Tap(Key.E);
        Assert.DoesNotContain("The fort", Scenes.FindAll<Label>().Select(label => label.Text));
        Click("The quarry");
        WaitFor("the quarry", () => Scenes.CurrentName == "QUARRY");
        Assert.Empty(Errors);
    }

    [Fact]
    public void Another_filling_begins_anew()
    {
        Open("FORT");
        Walk(0, 14);
        WaitFor("the first wave", () => Foes.Count > 0);
        GameEventsSystem.Trigger(new EVENT_LoadLevelObject(null, Content.Get<LevelObjectSO>("FIRES")));
        World.Run(0.5f);
        Assert.Single(Scenes.FindAll<GameBehaviourTree>(), static runner => runner.Tree!.ID == "FORT");
        Assert.Empty(Foes);
    }

    /// <summary>Whatever they win it with: a bow does no cuts.</summary>
    [Fact]
    public void Enemies_keep_up_with_whoever_has_won()
    {
        Open("CAMP");
        var first = HealthOfTheFirst();
        Assert.Equal(35.5f * 1.64f, first, 8f);
        Content.Get<KeyPointSO>("FORT_WON")!.SaveKeyPoint();
        Assert.Equal(first, HealthOfTheFirst(), 14f);
        ProgressionSystem.AddLevels(Unit, 8, withBonuses: true);
        Assert.Equal(35.5f * 2.28f, HealthOfTheFirst(), 11f);
        Unit.Equipment.Get(EquipmentSlotSO.Get("WEAPON"))!.Set(new(Content.Get<ItemSO>("BOW")!, 1), silent: false);
        Unit.Storage.Add(Content.Get<ItemSO>("ARROWS")!, 10);
        Unit.Stats.SetBase(BaseParameterType.BONUS_PERCENT, 1400);
        World.Run(0.5f);
        Tap(Key.F);
        World.Run(1);
        Assert.InRange(HealthOfTheFirst(), 150, 210);

        static float HealthOfTheFirst()
        {
            Scenes.Load(Content.Get<Scene>("FORT")!);
            WaitFor("the fort", static () => Unit.WorldUnit is not null);
            World.Run(1);
            GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("FORT_ENTERED")));
            WaitFor("the first wolf", static () => Foes.Count > 0, 10);
            return Foes[0].Object.Get<WorldUnit>()!.Stats!.GetBaseValue(BaseParameterType.HEALTH);
        }
    }

    static void Fall(string choice)
    {
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        World.Run(3);
        Click(choice);
        if (Scenes.FindAll<Label>().Exists(label => label.Text == "Go on"))     // something was lost
            Click("Go on");
    }

    static void GoOn(Key key, string scene)
    {
        Input.Press(key);
        WaitFor(scene, () => Scenes.CurrentName == scene, 12);
        Input.LetGo();
        World.Run(1);
    }
}
