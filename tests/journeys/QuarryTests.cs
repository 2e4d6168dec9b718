using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using ENGINE.SOUND;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.PRESENTATION.CAMERAS;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace TESTS.JOURNEYS;

public class QuarryTests : Journey
{
    public QuarryTests() => Open("QUARRY");

    static bool IsWhole(string name) => Part(name).Get<WorldObjectSpawner>()!.WorldObject?.Object.Get<WorldTarget>()!.isAlive == true;

    static void Strike(string name)
    {
        for (var blow = 0; blow < 8 && IsWhole(name); blow++)
        {
            Input.Click(Window.Size / 2);
            World.Run(0.7f);
        }
        Assert.False(IsWhole(name));
    }

    [Fact]
    public void The_quarry_is_played_through_and_leads_back_to_the_camp()
    {
        var coins = Coins;
        Walk(0, 10.5f);
        WaitFor("the coins on the way", () => Coins >= coins + 2);
        Walk(2.2f, 8.4f);
        Strike("Crate 1");
        World.Run(0.5f);
        Walk(3.4f, 8.4f);
        WaitFor("what was in the crate", () => Coins >= coins + 3);

        Walk(-2, 11);
        Walk(-13.4f, 10.5f);
        Walk(-13.4f, 9.4f);
        WaitFor("the lamps", () => Part("Lamps").Children.All(lamp => lamp.Find("Flame")!.IsActive));

        Walk(-13.4f, 20.6f);
        WaitFor("a rock that throws the player back", () => Player.Position.Z < 18.6f, 8);
        Walk(-13.4f, 31);

        Walk(-7, 32);
        Assert.False(Part("Gate").Find("Out")!.IsActive);
        Walk(4.8f, 28);
        Tap(Key.E);
        WaitFor("the gate", () => Part("Gate").Find("Out")!.IsActive);
        WaitFor("three waves of coins", () => Part("Treasure").Children.Count > 12, 8);

        coins = Coins;
        Tap(Key.DIGIT_1);    // the rocks have left their mark
        Fight("the floor around the crane", () => !Foes.Exists(static foe => foe.Object.Position is { X: < 13, Y: > 1.5f }), 40);
        World.Run(15);    // takes a breath
        Walk(3.8f, 24);
        Walk(3.8f, 20);
        Strike("Barricade");
        Walk(3.8f, 14);
        Assert.True(Coins > coins + 4);
        Tap(Key.DIGIT_1);    // a potion, for three wolves wait at the gate
        Walk(0, 0);
        Input.Press(Key.S);
        WaitFor("the camp", () => Scenes.CurrentName == "CAMP");
        World.Run(0.2f);
        Assert.Equal(21, Player.Position.Z, 1f);
        Assert.True(Camera.Main!.Object.Forward.Z < -0.9f);
        World.Run(2.5f);
        Assert.Equal("CAMP", Scenes.CurrentName);
        Assert.True(Player.Position.Z < 16, "whoever runs on doesn't run back into the quarry");
        Assert.True(Content.Get<KeyPointSO>("QUARRY_WAY_BACK")!.KeyPointExist());
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_first_wolf_comes_to_whoever_walks_up_to_it()
    {
        var wolf = Foes.MinBy(static foe => (foe.Object.Position - Player.Position).Length())!;
        Walk(1, 10.5f);
        WaitFor("the wolf", () => (wolf.Object.Position - Player.Position).Length() < 2, 10);
    }

    [Fact]
    public void Whoever_falls_once_the_gates_are_open_gets_up_away_from_the_wolves_there()
    {
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("QUARRY_LEVER")));
        WaitFor("three wolves at the gate", static () => Foes.Count(static foe => foe.Object.Position.Z < 4) == 3);
        Assert.Equal(5.4f, Player.Position.Z, 0.5f);
        Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        World.Run(3);
        Click("Try again");
        World.Run(5);
        Assert.Equal(100, Units.Instance.CurrentUnit!.Stats.GetCurrentValue(BaseParameterType.HEALTH));
    }

    [Fact]
    public void The_cart_rolls_into_the_crates_and_the_hidden_corner_can_be_reached()
    {
        Walk(-7.2f, 12.2f);
        Strike("Crate 4");
        Walk(-7.2f, 15);
        Walk(-7, 16.8f);
        Walk(-5, 16.2f);
        WaitFor("the cart at the end of its track", () => !IsWhole("CartCrate 2"));

        Player.Get<RigidBody>()!.Teleport(new Vector3(9, 1.8f, 31));
        var coins = Coins;
        Walk(11.6f, 33.2f);
        Walk(14, 34.2f);
        Walk(19.6f, 32);
        Assert.True(Coins > coins);
        Assert.Empty(Errors);
    }

    [Fact]
    public void Nobody_is_bitten_who_looks_at_the_far_fire()
    {
        var me = Units.Instance.CurrentUnit!;
        me.BuffsDebuffs.Add(Content.Get<BuffDebuffSO>("LOOKS_FAR")!);
        Player.Get<RigidBody>()!.Teleport(new Vector3(3, 0, 11));
        WaitFor("the wolf", () => Foes.Exists(static foe => Vector3.Distance(foe.Object.Position, Player.Position) < 1.6f), 15);
        World.Run(5);
        Assert.Equal(me.Stats.GetBaseResultValue(BaseParameterType.HEALTH), me.Stats.GetCurrentResultValue(BaseParameterType.HEALTH));
    }

    [Fact]
    public void Whoever_is_hunted_sees_all_around_and_hears_the_stone_below()
    {
        WaitFor("a quiet arrival", () => CameraController.CurrentVirtualCamera!.Object.Name == "Along");
        Player.Get<RigidBody>()!.Teleport(new Vector3(3, 0, 11));
        WaitFor("the wolf", () => CameraController.CurrentVirtualCamera!.Object.Name == "Around");
        Tap(Key.M);
        World.Run(0.5f);
        Input.MovePointer(Canvas.ScreenPointOf(Scenes.FindAll<Label>().Find(static label => label.Text == "Wolf")!.Object));
        World.Run(0.2f);
        Assert.Contains(Scenes.FindAll<Label>(), static label => label.Text.Contains("Herbs <b>20%"));
        Tap(Key.M);
        Fight("the wolf", () => !Foes.Exists(static foe => foe.Object.Position is { X: < 12, Y: < 1 }), 20);
        WaitFor("peace", () => CameraController.CurrentVirtualCamera!.Object.Name == "Along");
        Assert.Same(Content.Get<Sound>("STEP_STONE"), StepSounds.Below(Player.Position, LayerMask.Of(Content.Get<Layer>("GROUND")!.Number))![0]);
    }
}
