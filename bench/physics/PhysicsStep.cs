using ENGINE;
using ENGINE.PHYSICS;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using JitterWorld = Jitter2.World;
using RigidBody = ENGINE.PHYSICS.RigidBody;

namespace BENCH.PHYSICS;

/// <summary>200 bodies kept moving among 1,000 things that stand.</summary>
sealed class PhysicsStep : Measurement
{
    const int Steps = 60;

    readonly List<RigidBody> _ours = [];
    readonly List<Jitter2.Dynamics.RigidBody> _bare = [];
    readonly List<Vector3> _kicks = [];
    readonly JitterWorld _world = new() { SolverIterations = (4, 2) };

    public PhysicsStep()
    {
        World.Reset();
        Scenery.Build();
        Scenery.Build(_world);
        var random = new Random(2);
        for (var i = 0; i < 200; i++)
        {
            var place = new Vector3(random.NextSingle() * 80 - 40, 3, random.NextSingle() * 80 - 40);
            _kicks.Add(new Vector3(random.NextSingle() * 6 - 3, 3, random.NextSingle() * 6 - 3));
            var part = SceneObject.Create("body");
            part.Position = place;
            part.Add<SphereCollider>().Radius = 0.4f;
            _ours.Add(part.Add<RigidBody>());
            var body = _world.CreateRigidBody();
            body.AddShape(new SphereShape(0.4f), MassInertiaUpdateMode.Preserve);
            body.SetMassInertia(1);
            body.Position = place;
            body.Friction = 0.5f;
            _bare.Add(body);
        }
    }

    public override string Name => "physics step, 200 moving among 1,000";
    public override string Aim => "x 1.2";
    public override int Pieces => Steps;

    public override void Ours()
    {
        for (var i = 0; i < _ours.Count; i++)
            _ours[i].Velocity = _kicks[i];
        for (var i = 0; i < Steps; i++)
            World.Step();
    }

    public override void Bare()
    {
        for (var i = 0; i < _bare.Count; i++)
            _bare[i].Velocity = _kicks[i];
        for (var i = 0; i < Steps; i++)
            _world.Step(1 / 60f, multiThread: false);
    }
}
