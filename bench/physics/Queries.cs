using ENGINE;
using ENGINE.PHYSICS;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace BENCH.PHYSICS;

/// <summary>The same questions at 1,000 places, every answer collected.</summary>
abstract class Queries : Measurement
{
    protected readonly PhysicsHit[] Hits = new PhysicsHit[10];
    protected readonly Collider[] Found = new Collider[10];
    protected readonly DynamicTree Tree;
    protected int Count;

    readonly Vector3[] _places;

    protected Queries()
    {
        World.Reset();
        Scenery.Build();
        World.Step();
        var world = new Jitter2.World();
        Scenery.Build(world);
        world.Step(1 / 60f, multiThread: false);
        Tree = world.DynamicTree;
        var random = new Random(4);
        _places = [.. Enumerable.Range(0, 1000).Select(_ => new Vector3(random.NextSingle() * 90 - 45, 0.6f, random.NextSingle() * 90 - 45))];
    }

    public override string Aim => "x 1.2";
    public override int Pieces => _places.Length;

    public override void Ours()
    {
        foreach (var place in _places)
            AskOurs(place);
    }

    public override void Bare()
    {
        foreach (var place in _places)
            AskBare(place);
    }

    protected abstract void AskOurs(Vector3 place);
    protected abstract void AskBare(Vector3 place);
}

sealed class RayQueries : Queries
{
    readonly DynamicTree.RayCastFilterPost _take;
    readonly DynamicTree.RayCastResult[] _bare = new DynamicTree.RayCastResult[10];

    public RayQueries() => _take = hit =>
    {
        _bare[Count++ % _bare.Length] = hit;
        return false;
    };

    public override string Name => "ray of 20, all hits";

    protected override void AskOurs(Vector3 place) => Physics.Raycast(place, Vector3.UnitX, 20, Hits, LayerMask.All);

    protected override void AskBare(Vector3 place) => Tree.RayCast(place, JVector.UnitX, 20, null, _take, out _, out _, out _);
}

sealed class SphereQueries : Queries
{
    readonly DynamicTree.FindNearestFilterPost _take;

    public SphereQueries() => _take = _ => ++Count < 0;

    public override string Name => "all within 5 of a point";

    protected override void AskOurs(Vector3 place) => Physics.OverlapSphere(place, 5, Found, LayerMask.All);

    protected override void AskBare(Vector3 place) => Tree.FindNearestPoint(place, 5, null, _take, out _, out _, out _, out _, out _);
}

sealed class BoxQueries : Queries
{
    readonly DynamicTree.SweepCastFilterPost _take;

    public BoxQueries() => _take = _ => ++Count < 0;

    public override string Name => "box swept by 5, all hits";

    protected override void AskOurs(Vector3 place) =>
        Physics.SweepBox(place, new Vector3(0.5f), Vector3.UnitX, Quaternion.Identity, 5, Hits, LayerMask.All);

    protected override void AskBare(Vector3 place) =>
        Tree.SweepCastBox(new JVector(0.5f), JQuaternion.Identity, place, JVector.UnitX, 5, null, _take, out _, out _, out _, out _, out _);
}
