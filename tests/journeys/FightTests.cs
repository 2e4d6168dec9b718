using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.CAMERAS;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;
using GAME.RPG.UNIT.CONTROL;
using GAME.SKILLS;

namespace TESTS.JOURNEYS;

public class FightTests : Journey
{
    /// <summary>Somebody with a first sword who only stands and strikes. Seconds until the enemy falls, and the health that it costs at most.</summary>
    [Theory]
    [InlineData("WOLF", 1, 6, 40)]
    [InlineData("BANDIT", 2, 9, 70)]
    [InlineData("ARCHER", 1, 20, 60)]
    [InlineData("SHAMAN", 1, 20, 60)]
    [InlineData("ALPHA_WOLF", 5, 20, 99)]
    public void Each_enemy_takes_its_time_and_its_toll(string kind, float least, float most, float toll)
    {
        Open("ARENA");
        var foe = Bring(kind, new Vector3(0, 0, 1));
        var before = Health;
        var start = Time.Now;
        for (var frames = 0; frames < most * 60 * 1.2f && foe.isAlive && Health > 0; frames++)
        {
            Approach(foe);
            World.Step();
        }
        Input.LetGo();
        var took = Time.Now - start;
        Assert.True(!foe.isAlive && took >= least && took <= most && before - Health <= toll, $"{kind}: {took:0.0} s, cost {before - Health:0}, alive {foe.isAlive} at {foe.Object.Position}, player {Player.Position} {Health}");
        WaitFor("its end", () => !foe.Object.IsActive, 4);
    }

    /// <summary>What is left over from the first life must not show in the second, which begins in the same body.</summary>
    [Theory]
    [InlineData("WOLF")]
    [InlineData("ALPHA_WOLF")]
    [InlineData("BANDIT")]
    [InlineData("ARCHER")]
    [InlineData("SHAMAN")]
    [InlineData("GIANT")]
    public void Each_enemy_hunts_strikes_flinches_dies_once_and_comes_again(string kind)
    {
        Open("ARENA");
        var deaths = 0;
        GameEventsSystem.AddListener<EVENT_GameBehaviourEvent>(happened => deaths += happened.gameBehaviourEventSO?.ID == "ENEMY_DEAD" ? 1 : 0);
        WorldTarget? last = null;
        for (var life = 1; life <= 2; life++)
        {
            Heal();
            var foe = Bring(kind, new Vector3(0, 0, 4));
            Assert.True(last is null || last == foe);
            last = foe;
            WaitFor("its blow", static () => Health < 100, 20);

            var unit = foe.Object.Get<WorldUnit>()!;
            unit.States!.Add(Content.Get<ObjectStateSO>("HIT"));
            WaitFor("the flinch", () => foe.Object.GetBelow<AnimationController>()!.FindPlaying(Animator.Hash("Hit")) is not null, 1);
            WaitFor("its end", () => !unit.States.Has(Content.Get<ObjectStateSO>("HIT")), 5);

            Heal();
            unit.Stats!.SetCurrent(BaseParameterType.HEALTH, 0);
            WaitFor("the death", () => !foe.isAlive, 1);
            WaitFor("the end", () => !foe.Object.IsActive);
            Assert.Equal(life, deaths);
        }
    }

    [Fact]
    public void The_giant_rages_once_he_is_nearly_beaten()
    {
        Open("ARENA");
        var giant = Bring("GIANT", new Vector3(0, 0, 4)).Object.Get<WorldUnit>()!;
        var calm = giant.Stats!.GetCurrentResultValue(BaseParameterType.MOVESPEED);
        giant.Stats.SetCurrent(BaseParameterType.HEALTH, 190);
        WaitFor("his rage", () => giant.Stats.GetCurrentResultValue(BaseParameterType.MOVESPEED) > calm);
        WaitFor("his roar, which throws the player back", static () => Player.Position.Z < -1.5f);
        WaitFor("a blow", static () => Health < 100, 10);
    }

    [Fact]
    public void The_dog_follows_its_friend_and_goes_for_whoever_comes_near()
    {
        Open("ARENA");
        var dog = Bring("DOG", new Vector3(0, 0, 8));
        WaitFor("the dog", () => DistanceTo(dog) < 3, 6);
        var left = Bring("DOG", new Vector3(0, 0, 14));
        WaitFor("one that was left behind, quicker than it runs", () => DistanceTo(left) < 3, 1.5f);
        var wolf = Bring("WOLF", new Vector3(6, 0, -4));
        var before = wolf.Object.Get<WorldUnit>()!.Stats!.GetCurrentResultValue(BaseParameterType.HEALTH);
        WaitFor("its bite", () => wolf.Object.Get<WorldUnit>()!.Stats!.GetCurrentResultValue(BaseParameterType.HEALTH) < before, 10);
    }

    [Fact]
    public void What_stands_between_two_stops_the_blows_of_both_until_it_is_broken()
    {
        Open("ARENA");
        var boards = Put("BARRICADE", new Vector3(0, 0, -3.2f)).Get<WorldObjectSpawner>()!;
        var bandit = Bring("BANDIT", new Vector3(0, 0, -2.4f)).Object.Get<WorldUnit>()!;
        var whole = bandit.Stats!.GetCurrentResultValue(BaseParameterType.HEALTH);
        Tap(Key.F);
        WaitFor("the boards to break", () => boards.WorldObject?.Object.Get<WorldTarget>()!.isAlive != true, 8);
        Assert.Equal((100, whole), (Health, bandit.Stats.GetCurrentResultValue(BaseParameterType.HEALTH)));
        WaitFor("the bandit's blow", static () => Health < 100, 8);
    }

    [Fact]
    public void Whoever_is_near_is_struck_before_the_crates_that_are_nearer()
    {
        Open("ARENA");
        var crate = Put("CRATE", new Vector3(0, 0, -2.8f)).Get<WorldObjectSpawner>()!;
        var bandit = Bring("BANDIT", new Vector3(0, 0, -6)).Object.Get<WorldUnit>()!;
        var whole = bandit.Stats!.GetCurrentResultValue(BaseParameterType.HEALTH);
        Tap(Key.F);
        WaitFor("the blow", () => bandit.Stats.GetCurrentResultValue(BaseParameterType.HEALTH) < whole, 1);
        Assert.True(crate.WorldObject!.Object.Get<WorldTarget>()!.isAlive);
    }

    static SceneObject Put(string template, Vector3 place)
    {
        var made = Content.Get<Template>(template)!.Create(place, Quaternion.Identity);
        World.Run(0.1f);
        return made;
    }

    [Fact]
    public void Whoever_wakes_calls_those_near_and_only_them()
    {
        Open("ARENA");
        var called = Bring("WOLF", Player.Position + new Vector3(0, 0, 12.5f));
        var alone = Bring("WOLF", Player.Position + new Vector3(0, 0, -13));
        Bring("WOLF", Player.Position + new Vector3(0, 0, 8.5f));
        WaitFor("the other one", () => DistanceTo(called) < 3, 8);
        Assert.True(DistanceTo(alone) > 8);
    }

    [Fact]
    public void Whoever_steers_away_in_the_middle_of_a_blow_rolls_away()
    {
        Open("ARENA");
        World.Run(3);
        var place = Player.Position;
        Bring("WOLF", place + new Vector3(0, 0, 1.2f));
        Input.Press(Key.F);
        World.Run(0.3f);
        Input.Press(Key.S);
        Tap(Key.SPACE);
        World.Run(0.4f);
        Input.LetGo();
        Assert.True(Player.Position.Z < place.Z - 1.5f);
    }

    [Fact]
    public void A_weapon_says_that_it_grows_dull_while_there_is_time_to_whet_it()
    {
        Open("ARENA");
        var sword = Units.Instance.CurrentUnit!.Equipment.Get(EquipmentSlotSO.Get("WEAPON"))!.Worn!.Item;
        sword.BrokeDurability(sword.GetCurrentDurability() - 51);
        Bring("BANDIT", Player.Position + new Vector3(0, 0, 1.5f));
        Tap(Key.F);
        WaitFor("a word", static () => Scenes.FindAll<Label>().Any(static label => label.Text.Contains("Your weapon grows dull")), 2);
        Assert.Equal(50, sword.GetCurrentDurability());
    }

    [Theory]
    [InlineData("WOLF")]
    [InlineData("GIANT")]
    public void A_wall_is_no_hiding_place(string kind)
    {
        Open("ARENA");
        Player.Get<RigidBody>()!.Teleport(new Vector3(6, 0, 18));
        var foe = Bring(kind, new Vector3(6, 0, 11));
        WaitFor("somebody, round the wall", () =>
        {
            Heal();
            return DistanceTo(foe) < 2.5f;
        }, 30);
    }

    /// <summary>Through a gap one sees each other, but nobody fits through.</summary>
    [Theory]
    [InlineData("BANDIT", 0, 0.4f)]
    [InlineData("WOLF", 0.5f, 1.1f)]
    public void Nobody_stays_behind_a_fence(string kind, float gap, float away)
    {
        Open("ARENA");
        foreach (var side in new[] { -1, 1 })
            Put("FENCE", Player.Position + new Vector3(side * (2.1f + gap) / 2, 0, away));
        Bring(kind, Player.Position + new Vector3(0, 0, 4));
        WaitFor("somebody, round the fence", static () => Health < 100, 12);
    }

    [Theory]
    [InlineData("ARCHER")]
    [InlineData("SHAMAN")]
    public void Whoever_shoots_comes_round_the_cover_first(string kind)
    {
        Open("ARENA");
        Content.Get<Template>("FORT_WALL")!.Create(Player.Position + new Vector3(0, 0, 1.9f), Quaternion.Identity);
        var foe = Bring(kind, Player.Position + new Vector3(0, 0, 7.5f));
        WaitFor("a hit", () => Health < 100, 60);
        Assert.True(foe.Object.Position.Z < Player.Position.Z + 3 || MathF.Abs(foe.Object.Position.X - Player.Position.X) > 2.5f, $"hit from {foe.Object.Position}");
    }

    [Fact]
    public void An_archers_arrow_sticks_in_the_boards_before_the_player()
    {
        Open("ARENA");
        Bring("ARCHER", Player.Position + new Vector3(0, 0, 9));
        WaitFor("an arrow", static () => Scenes.FindAll<WorldSkill>().Any(static run => !run.IsDisposed && run.Skill?.SOID == "BONE_SHOT"));
        Content.Get<Template>("BARRICADE")!.Create(Player.Position + new Vector3(0, 0, 0.7f), Quaternion.Identity);
        World.Run(1);
        Assert.Equal(100, Health);
    }

    [Fact]
    public void Whoever_is_led_too_far_away_turns_round()
    {
        Open("ARENA");
        var wolf = Bring("WOLF", new Vector3(0, 0, 0));
        WaitFor("the wolf", () => DistanceTo(wolf) < 2);
        Player.Get<RigidBody>()!.Teleport(new Vector3(0, 0, -42));
        wolf.Object.Get<RigidBody>()!.Teleport(new Vector3(0, 0, -40));
        WaitFor("its way home", () => DistanceTo(wolf) > 9);
    }

    [Fact]
    public void A_shaman_mends_whoever_fights_for_it()
    {
        Open("ARENA");
        Bring("SHAMAN", new Vector3(0, 0, 3));
        var bandit = Bring("BANDIT", new Vector3(0, 0, -2)).Object.Get<WorldUnit>()!;
        bandit.Stats!.SetCurrent(BaseParameterType.HEALTH, 10);
        WaitFor("a cure", () =>
        {
            Heal();
            return bandit.Stats.GetCurrentResultValue(BaseParameterType.HEALTH) > 20;
        }, 120);
    }

    [Fact]
    public void A_bandit_who_wears_a_weapon_lays_down_the_cleaver()
    {
        Open("ARENA");
        var bandit = Bring("PIT_CHAMPION", new Vector3(0, 0, 8)).Object.Get<WorldUnit>()!;
        Assert.Equal("Cleaver", Held());
        bandit.Equipment!.Get(Content.Get<EquipmentSlotSO>("WEAPON"))!.Set(new(Content.Get<ItemSO>("SWORD")!, 1), silent: false);
        World.Run(0.1f);
        Assert.Equal("SWORD", Held());

        string Held() => Assert.Single(bandit.Object.GetBelow<WorldEquipmentSlot>()!.Object.Children).Name;
    }

    /// <summary>What goes on after a blow would otherwise go on for the rest of the level.</summary>
    [Fact]
    public void Flames_end_with_whoever_they_have_burned()
    {
        Open("ARENA");
        var wolf = Bring("WOLF", new Vector3(0, 0, 8)).Object.Get<WorldUnit>()!;
        wolf.BuffsDebuffs!.Add(Content.Get<BuffDebuffSO>("BURNING")!);
        wolf.BuffsDebuffs.Add(Content.Get<BuffDebuffSO>("BLEEDING")!);
        Assert.Equal(2, Scenes.FindAll<WorldSkill>().Count);
        wolf.Dispose();
        World.Run(0.1f);
        Assert.Empty(Scenes.FindAll<WorldSkill>());
    }

    static float DistanceTo(WorldTarget foe) => Vector3.Distance(foe.Object.Position, Player.Position);
    static void Heal() => Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 100);

    static float Health => Units.Instance.CurrentUnit!.Stats.GetCurrentResultValue(BaseParameterType.HEALTH);

    static WorldTarget Bring(string kind, Vector3 place)
    {
        WorldTarget? foe = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Content.Get<UnitSO>(kind), "", false, place, body => foe = body.Object.Get<WorldTarget>()));
        World.Run(0.1f);
        return foe!;
    }

    static void Approach(WorldTarget foe)
    {
        var way = foe.Object.Position - Player.Position;
        var isNear = way.Length() < 1.8f;
        Input.Press(Key.F);
        if (isNear)
            Input.Release(Key.W);
        else
        {
            CameraController.CurrentVirtualCamera!.Object.Angles = new Vector3(20, MathF.Atan2(way.X, way.Z) * 180 / MathF.PI, 0);
            Input.Press(Key.W);
        }
    }
}
