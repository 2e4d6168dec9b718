using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.UTILS;

namespace TESTS.JOURNEYS;

/// <summary>Plays without a plan, on machines of any speed. A new kind of fault is worth more sessions for a while.</summary>
public class AnyPlayTests : Journey
{
    const int Sessions = 3;

    static readonly Key[] _ways = [Key.W, Key.A, Key.S, Key.D];
    static readonly Key[] _keys =
    [
        Key.E, Key.E, Key.ESCAPE, Key.ENTER, Key.TAB, Key.UP, Key.DOWN, Key.LEFT, Key.RIGHT,
        Key.F, Key.SPACE, Key.B, Key.DIGIT_1, Key.DIGIT_2, Key.DIGIT_3, Key.DIGIT_4,
    ];

    [Theory]
    [InlineData("CAMP")]
    [InlineData("QUARRY")]
    [InlineData("MINE")]
    [InlineData("FORT")]
    [InlineData("YARD")]
    public void Whatever_somebody_does_they_can_play_on(string scene)
    {
        for (var session = 0; session < Sessions; session++)
        {
            World.Reset();
            GameRandom.Init(session);
            Open(scene);
            var random = new Random(session);
            for (var act = 0; act < 80 && !App.IsQuitting; act++)
                Act(random);
            if (!App.IsQuitting)
                Assert.True(CanPlayOn(), $"session {session} ends in {Scenes.CurrentName} at {Player.Position}, in {Canvases.TopWindow?.Object.FullPath ?? "no window"}");
            Assert.Empty(Errors);
        }
    }

    static void Act(Random random)
    {
        var way = _ways[random.Next(_ways.Length)];
        switch (random.Next(5))
        {
            case 0:
                Input.Tap(_keys[random.Next(_keys.Length)]);
                break;
            case 1:
                Input.Click(new Vector2(random.NextSingle(), random.NextSingle()) * Window.Size);
                break;
            case 2 when random.Next(15) == 0 && Scenes.CurrentName != "YARD":
                Units.Instance.CurrentUnit?.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
                break;
            case 2:
                Input.TiltRightStick(new Vector2(random.NextSingle() * 2 - 1, 0));
                break;
            default:
                Input.Press(way);
                break;
        }
        for (var left = random.NextSingle() * 2; left > 0 && !App.IsQuitting;)
        {
            var frame = 0.005f + random.NextSingle() * 0.06f;
            World.Step(frame);
            left -= frame;
            Assert.True(IsOverGround(), $"{Body?.Object.Position} in {Scenes.CurrentName} is not over the ground");
        }
        Input.Release(way);
        Input.TiltRightStick(Vector2.Zero);
    }

    /// <summary>Between two lives the player has none for a moment.</summary>
    static WorldUnit? Body => Units.Instance.CurrentUnit?.WorldUnit;

    static bool IsOverGround() =>
        Body is null || Physics.SweepSphere(Player.Position + Vector3.UnitY, 0.2f, -Vector3.UnitY, 50, new PhysicsHit[1], LayerMask.Of(Content.Get<Layer>("GROUND")!.Number), TriggerMode.IGNORE) > 0;

    /// <summary>No window stays, time goes on, and some way is free. Whoever has fallen must say how to go on.</summary>
    static bool CanPlayOn()
    {
        Input.LetGo();
        // Wolves may stand in the way, stones may not.
        foreach (var beast in Scenes.FindAll<WorldUnit>().Where(static unit => unit != Body))
            beast.Stats?.SetCurrent(BaseParameterType.HEALTH, 0);
        Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 1000);
        World.Run(4);
        // Whoever fell behind an open window lies there only when it is closed.
        for (var i = 0; i < 9 && (Canvases.TopWindow is not null || Body?.Object.Get<WorldTarget>() is { isAlive: false }); i++)
        {
            if (Canvases.TopWindow is { Object: { Name: "FALLEN" } fallen })
                fallen.GetAllBelow<Button>().Find(static button => button.Object.Name is "Again" or "On")!.Click();      // or has read what is lost
            Tap(Key.ESCAPE);
            World.Run(1);       // perhaps it led to the camp
        }
        var start = Player.Position;
        return Canvases.TopWindow is null && Time.Scale == 1 && Enumerable.Range(0, 12).Any(i =>
        {
            Input.Press(_ways[i % 4]);
            World.Run(1);
            Input.Release(_ways[i % 4]);
            return Vector3.Distance(Player.Position, start) > 2;
        });
    }
}
