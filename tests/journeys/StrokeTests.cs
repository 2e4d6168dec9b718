/*
 * Tests fighting with the real input: a whole fight in the quarry, where a stroke turns to, how
 * often strokes fall at different frame rates, and whether a roll stops them. The last two run in
 * the ARENA scene and count through HearStrokes, which listens for the skill a stroke spawns. Foes
 * and crates are brought into place by teleporting, so that the outcome doesn't hang on how they
 * walk.
 */
using ENGINE;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;
using GAME.SKILLS;

namespace TESTS.JOURNEYS;

public class StrokeTests : Journey
{
    static float Health => Units.Instance.CurrentUnit!.Stats.GetCurrentResultValue(BaseParameterType.HEALTH);

    /// <summary>
    /// The enemy closest to the player. With no enemies MinBy gives null, which the tests use to
    /// wait for the first one.
    /// </summary>
    static WorldTarget? Foe => TargetsCache.GetByTeams(Units.Instance.CurrentUnit!.Team!.GetEnemies())
        .MinBy(static foe => Vector3.Distance(foe.Object.Position, Player.Position));

    [Fact]
    public void Whoever_strikes_wins_coins_and_a_level_and_whoever_stands_still_falls()
    {
        Open("QUARRY");
        WaitFor("a foe", static () => Foe is not null);
        var (foe, coins) = (Foe!, Coins);
        // On its own this should not be enough for the second level. What the foe brings has to do
        // the rest.
        ProgressionSystem.AddExpirience(Units.Instance.CurrentUnit, 55, withBonuses: true);
        Player.Get<RigidBody>()!.Teleport(foe.Object.Position + new Vector3(-2, 0, 0));
        // At most 40 clicks, 0.3 seconds apart, which gives him twelve seconds to win.
        for (var blow = 0; blow < 40 && foe.isAlive; blow++)
        {
            Input.Click(Window.Size / 2);
            World.Run(0.3f);
        }
        Assert.False(foe.isAlive);
        Assert.True(Health > 0);
        WaitFor("the second level", static () => Units.Instance.CurrentUnit!.Stats.GetCurrentValue(BaseParameterType.LEVEL) == 2);
        World.Run(2);       // what it had hops away
        // Without such a bonus he stays where he is, and the wait for the coins decides.
        Player.Get<RigidBody>()!.Teleport(Scenes.FindAll<WorldBonus>().Find(static found => found.WorldBonusSO!.ID == "FEW_COINS")?.Object.Position ?? Player.Position);
        WaitFor("its coins", () => Coins > coins);

        WaitFor("the next foe", static () => Foe is { isAlive: true });
        Player.Get<RigidBody>()!.Teleport(Foe!.Object.Position + new Vector3(-2, 0, 0));
        // From here on nothing is pressed, so the foe has up to a minute to bring him down.
        WaitFor("the end", static () => Health <= 0, 60);
        WaitFor("the fall", static () => !Player.Get<WorldTarget>()!.isAlive, 1);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(15, true)]
    public void Nobody_turns_to_a_crate_while_a_foe_is_coming(float away, bool turns)
    {
        Open("QUARRY");
        var crate = Scenes.FindAll<WorldObject>().Where(static thing => thing.WorldObjectSO?.ID == "CRATE").MinBy(static thing => Vector3.Distance(thing.Object.Position, Player.Position))!;
        WaitFor("a foe", static () => Foe is not null);
        // The foes' trees are switched off so that they stay put. The first stands level with the
        // crate, each further one 9 higher, out of the way.
        foreach (var (number, body) in Scenes.FindAll<WorldUnit>().Where(static body => body.Object != Player).Index())
        {
            body.Object.Get<BehaviourTree>()!.Enabled = false;
            body.Object.Get<RigidBody>()!.Teleport(crate.Object.Position + new Vector3(-2, number * 9, away));
        }
        // The crate is now 2 away along X, the first foe 5 or 15 away along Z.
        Player.Get<RigidBody>()!.Teleport(crate.Object.Position - new Vector3(2, 0, 0));
        World.Run(0.2f);
        Player.LocalAngles = new(0, 180, 0);
        Input.Tap(Key.F);
        World.Run(0.3f);
        // An X above 0.7 means he has turned to within about 45 degrees of the crate. With the foe
        // at 5 he mustn't, with the foe at 15 he should.
        Assert.Equal(turns, Player.Forward.X > 0.7f);
    }

    /// <summary>Nobody strikes more often because their display is faster.</summary>
    [Fact]
    public void The_same_fight_comes_out_the_same_on_every_display()
    {
        var usual = StrokesAt(60);
        // One to two strokes a second over the half minute. The bounds also keep the comparisons
        // below from passing with no strokes at all.
        Assert.InRange(usual, 30, 60);
        Assert.InRange(StrokesAt(30), usual * 0.95f, usual * 1.05f);
        Assert.InRange(StrokesAt(144), usual * 0.95f, usual * 1.05f);
    }

    [Fact]
    public void A_stroke_that_a_roll_breaks_off_never_lands()
    {
        Open("ARENA");
        var (strokes, late, rolled) = (0, 0, 0.0);
        HearStrokes(() =>
        {
            strokes++;
            // Counts strokes that land from 0.05 to 0.35 seconds after the roll was pressed. One
            // that lands right at the press is still allowed.
            late += Time.Now - rolled is > 0.05 and < 0.35 ? 1 : 0;
        });
        // The roll comes one sixtieth of a second later each round, from 0 up to 49/60, about 0.82
        // seconds, so it meets the stroke at many different moments.
        for (var moment = 0; moment < 50; moment++)
        {
            Input.Press(Key.F);
            World.Run(moment / 60f);
            Input.Tap(Key.SPACE);
            rolled = Time.Now;
            World.Run(0.25f);
            Input.Release(Key.F);
            // Lets the roll and the stroke run out, so that the next round begins from rest.
            World.Run(2.2f);
        }
        // The first condition sees to it that strokes were really heard. Without it, 0 late ones
        // would prove nothing.
        Assert.True(strokes > 50 && late == 0, $"{late} of {strokes} strokes landed in the middle of the roll");
    }

    /// <summary>Strokes in half a minute with the key held.</summary>
    static int StrokesAt(int pictures)
    {
        // It is called several times within one test, so each count begins in a new world.
        World.Reset();
        Open("ARENA");
        var strokes = 0;
        HearStrokes(() => strokes++);
        Input.Press(Key.F);
        // The time played is the same at any rate: 60 pictures make 1800 steps of 1/60 second, 144
        // make 4320 of 1/144.
        for (var frame = 0; frame < 30 * pictures; frame++)
            World.Step(1f / pictures);
        return strokes;
    }

    /// <summary>
    /// Other skills are spawned through the same event, so the listener picks out "SLASH". Both
    /// callers add it after Open.
    /// </summary>
    static void HearStrokes(Action hear) => GameEventsSystem.AddListener<EVENT_SpawnWorldSkill>(use =>
    {
        if (use.skill?.SOID == "SLASH")
            hear();
    });
}
