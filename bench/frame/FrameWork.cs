using BENCH.PHYSICS;
using ENGINE;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace BENCH.FRAME;

/// <summary>All that a frame does but for drawing, beside the physics library's part of it alone.</summary>
sealed class FrameWork : Measurement
{
    const int Frames = 60;

    readonly Jitter2.World _world = new() { SolverIterations = (4, 2) };
    readonly List<RigidBody> _bodies = [];

    public FrameWork()
    {
        Crowd.Build();
        Scenery.Build(_world);
        foreach (var place in Crowd.Places)
        {
            var body = _world.CreateRigidBody();
            body.AddShape(new CapsuleShape(0.3f, 1.1f), MassInertiaUpdateMode.Preserve);
            body.SetMassInertia(1);
            (body.Position, body.AllowedMotion) = (place, MotionAxes.Linear);
            _bodies.Add(body);
        }
    }

    public override string Name => "frame of 200 figures and 1,000 crates";
    public override string Aim => "4 ms";
    public override int Pieces => Frames;

    public override void Ours()
    {
        for (var i = 0; i < Frames; i++)
            World.Step();
    }

    public override void Bare()
    {
        for (var i = 0; i < Frames; i++)
        {
            foreach (var body in _bodies)
                body.Velocity = new Vector3(1.5f, body.Velocity.Y, 0);
            _world.Step(1 / 60f, multiThread: false);
        }
    }
}
