using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.INPUT;
using ENGINE.PHYSICS;

namespace TESTS.JOURNEYS;

public class FigureTests : Journey
{
    [Fact]
    public void The_players_figure_shows_what_happens_to_it()
    {
        Open("CAMP");
        var animator = Player.GetBelow<Animator>()!;
        Assert.Equal("Idle", State());
        Input.Press(Key.S);
        World.Run(0.5f);
        Assert.Equal("Run", State());
        Input.LetGo();
        World.Run(0.5f);
        Assert.Equal("Idle", State());

        Player.Get<RigidBody>()!.Teleport(Player.Position + new Vector3(0, 3, 0));
        WaitFor("the fall", () => State() == "Fall", 1);
        WaitFor("the landing", () => State() == "Land", 1);
        WaitFor("its end", () => State() == "Idle", 2);

        Walk(-7.2f, -1);
        Walk(-7.3f, 1);
        Tap(Key.F);
        Assert.StartsWith("Strike", animator.CurrentState(1).Name);
        World.Run(0.8f);
        var way = Vector3.Normalize(Part("Axe").Position - Player.Position);
        Assert.InRange(Vector3.Dot(way, Player.Forward), 0.8f, 1.01f);

        string State() => animator.CurrentState().Name;
    }
}
