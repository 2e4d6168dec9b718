/*
 * Tests the questions that can be put to the physics world: rays, sphere overlaps, box and sphere
 * sweeps, and closest points. Ray, Names and Around turn the filled part of a shared buffer into
 * one string of object names, so a single comparison checks which colliders were found, how many
 * and in what order. Ray and the sweeps leave their hits in _hits, where a test can then read
 * distance, point and normal; the next such query overwrites them.
 */
using ENGINE;
using ENGINE.DRAWING;
using ENGINE.PHYSICS;

namespace TESTS.ENGINE.PHYSICS;

public class QueryTests : PhysicsTest
{
    readonly PhysicsHit[] _hits = new PhysicsHit[10];
    readonly Collider[] _found = new Collider[10];

    /// <summary>
    /// The span is cut to room, so a smaller room shows which hits are kept when there are more
    /// than fit.
    /// </summary>
    string Ray(Vector3 from, Vector3 direction, LayerMask? layers = null, TriggerMode triggers = TriggerMode.SETTING, int room = 10) =>
        Names(Physics.Raycast(from, direction, 100, _hits.AsSpan(0, room), layers ?? LayerMask.All, triggers));

    string Names(int count) => string.Join(" ", _hits[..count].Select(hit => hit.Collider.Object.Name));

    string Around(Vector3 center, float radius, int room = 10) =>
        string.Join(" ", _found[..Physics.OverlapSphere(center, radius, _found.AsSpan(0, room), LayerMask.All)].Select(collider => collider.Object.Name));

    [Fact]
    public void A_ray_finds_all_nearest_first_and_keeps_the_nearest()
    {
        foreach (var z in (int[])[9, 3, 6])
            Box($"box{z}", new Vector3(0, 0, z), Vector3.One);
        // The boxes are created in the order 9, 3, 6, so the sorted answer can't come from
        // creation order. The direction has length 7, yet the distance below is 2.5, the front
        // face of box3 at 3 - 0.5: distances don't scale with the direction's length.
        Assert.Equal("box3 box6 box9", Ray(Vector3.Zero, Vector3.UnitZ * 7));
        Assert.Equal(2.5f, _hits[0].Distance, 3);
        Near(new Vector3(0, 0, 2.5f), _hits[0].Point);
        Near(-Vector3.UnitZ, _hits[0].Normal);
        Assert.Equal("box3 box6", Ray(Vector3.Zero, Vector3.UnitZ, room: 2));
        // This ray begins in the middle of box3 and must not report it, unlike a sweep, which does
        // report what it begins in.
        Assert.Equal("box6 box9", Ray(new Vector3(0, 0, 3), Vector3.UnitZ));
    }

    [Fact]
    public void A_buffer_keeps_nothing_of_earlier_answers()
    {
        Box("box", new Vector3(0, 0, 3), Vector3.One);
        Assert.Equal(("box", "box"), (Ray(Vector3.Zero, Vector3.UnitZ), Around(new Vector3(0, 0, 3), 1)));
        // Both queries miss, and the check below then expects every slot to be null: a query also
        // clears the part of the buffer it doesn't fill, so no old collider stays referenced.
        Assert.Equal(("", ""), (Ray(Vector3.Zero, -Vector3.UnitZ), Around(new Vector3(0, 50, 0), 1)));
        Assert.True(Array.TrueForAll(_hits, static hit => hit.Collider is null) && Array.TrueForAll(_found, static found => found is null));
    }

    [Fact]
    public void Layers_and_triggers_are_chosen()
    {
        Box("wall", new Vector3(0, 0, 3), Vector3.One).Layer = 4;
        Box("zone", new Vector3(0, 0, 6), Vector3.One, trigger: true);
        Assert.Equal("wall", Ray(Vector3.Zero, Vector3.UnitZ, LayerMask.Of(4)));
        // An explicit empty mask finds nothing. It has to be typed, because a bare default would
        // be a null LayerMask?, which Ray replaces with all layers.
        Assert.Equal("", Ray(Vector3.Zero, Vector3.UnitZ, default(LayerMask)));
        Assert.Equal("wall zone", Ray(Vector3.Zero, Vector3.UnitZ));
        Assert.Equal("wall", Ray(Vector3.Zero, Vector3.UnitZ, triggers: TriggerMode.IGNORE));
    }

    [Fact]
    public void Queries_see_what_changed_earlier_in_the_frame()
    {
        var ball = Ball("ball", new Vector3(0, 0, 3));
        var crate = Crate(new Vector3(5, 0, 3));
        // The only step in this test. Every change after it must show in the next query without
        // another step: moving, changing layer, switching off and on, destroying and resizing.
        World.Step();
        ball.Position = new Vector3(0, 5, 3);
        crate.Object.Position = new Vector3(0, 0, 8);
        Assert.Equal("crate", Ray(Vector3.Zero, Vector3.UnitZ));
        crate.Object.Layer = 3;
        Assert.Equal("", Ray(Vector3.Zero, Vector3.UnitZ, LayerMask.Of(0)));
        crate.Object.SetActive(false);
        Assert.Equal("", Ray(Vector3.Zero, Vector3.UnitZ));
        crate.Object.SetActive(true);
        Assert.Equal("crate", Ray(Vector3.Zero, Vector3.UnitZ));
        crate.Object.Destroy();
        Assert.Equal("", Ray(Vector3.Zero, Vector3.UnitZ));
        // At height 0.8 the ball's first radius of 0.5 would leave it above the ray; only the new
        // radius of 1 reaches down to height 0.
        ball.Position = new Vector3(0, 0.8f, 3);
        ball.Get<SphereCollider>()!.Radius = 1;
        Assert.Equal("ball", Ray(Vector3.Zero, Vector3.UnitZ));
    }

    [Fact]
    public void A_sphere_finds_what_reaches_into_it_equal_distances_in_a_stable_order()
    {
        // Four boxes around the centre, each with its nearest face at 2 - 0.5 = 1.5, so all tie
        // within the radius of 1.6 and must come in creation order. The face of "near" lies at
        // 0.7, that of "far" at 2.5, out of reach.
        for (var i = 0; i < 4; i++)
            Box($"{i}", Vector3.Transform(new Vector3(0, 0, 2), Maths.Euler(0, 90 * i, 0)), Vector3.One);
        Box("near", new Vector3(0, 1.2f, 0), Vector3.One);
        Box("far", new Vector3(0, -3, 0), Vector3.One);
        Assert.Equal("near 0 1 2 3", Around(Vector3.Zero, 1.6f));
        Assert.Equal("near 0", Around(Vector3.Zero, 1.6f, room: 2));
        Assert.Equal("", Around(Vector3.Zero, 0.5f));
    }

    [Fact]
    public void Sweeps_meet_what_lies_across_their_way_and_what_they_begin_in()
    {
        // This box begins at x = 0.4. A sweep with half extents of 0.5 overlaps it by 0.1, while
        // the sphere of radius 0.3 below passes it by.
        Box("side", new Vector3(0.9f, 0, 4), Vector3.One);
        Box("start", new Vector3(0, 0.5f, 0), Vector3.One);
        Assert.Equal("start side", Names(Physics.SweepBox(Vector3.Zero, new Vector3(0.5f), Vector3.UnitZ, Quaternion.Identity, 10, _hits, LayerMask.All)));
        // The front face lies at 3.5 and the swept box reaches 0.5 ahead of its centre, which
        // leaves 3.
        Assert.Equal(3, _hits[1].Distance, 2);
        Near(-Vector3.UnitZ, _hits[1].Normal);
        // A sweep of length 0 still reports what it overlaps at its start.
        Assert.Equal("start", Names(Physics.SweepBox(Vector3.Zero, new Vector3(0.5f), Vector3.UnitZ, Quaternion.Identity, 0, _hits, LayerMask.All)));
        Assert.Equal("start", Names(Physics.SweepSphere(Vector3.Zero, 0.3f, Vector3.UnitZ, 10, _hits, LayerMask.All)));
        // Two half extents of 0 shrink the box to a line across the way, which must still hit
        // both.
        Assert.Equal("start side", Names(Physics.SweepBox(Vector3.Zero, new Vector3(0.5f, 0, 0), Vector3.UnitZ, Quaternion.Identity, 10, _hits, LayerMask.All)));
    }

    [Fact]
    public void A_mesh_of_many_triangles_is_found_once_where_it_is_nearest()
    {
        SceneObject.Create("hills").Add<MeshCollider>().SharedMesh = new Hills();
        Box("box", new Vector3(3.3f, 0, 3.4f), Vector3.One);
        var from = new Vector3(3.3f, 1, 3.4f);
        // Many triangles lie within the radius of 3, yet the mesh counts once, by its nearest
        // point. The box top is 0.5 below the centre, nearer than the ground, so the box comes
        // first although the hills were created first.
        Assert.Equal("box hills", Around(from, 3));
        Assert.Equal("box", Around(from, 3, room: 1));
        Assert.Equal("hills", Ray(new Vector3(-3.3f, 5, 3.4f), -Vector3.UnitY));
        Assert.Equal(5 - Hills.HeightAt(-3.3f, 3.4f), _hits[0].Distance, 3);
    }

    [Fact]
    public void A_flat_sheet_can_be_a_zone()
    {
        var pond = SceneObject.Create("pond").Add<MeshCollider>();
        (pond.SharedMesh, pond.Trigger) = (new Model { shapes = [new global::ENGINE.DRAWING.Box { size = new Vector3(4, 0, 4) }] }, true);
        // The sheet has no thickness and lies 1 below the centre, just inside the radius of 1.1.
        Assert.Equal("pond", Around(Vector3.One, 1.1f));
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_closest_point_lies_on_the_surface_or_is_the_point_itself_inside()
    {
        // The box covers z from 2 to 4, so the first point is moved to its front face and the
        // second, at 2.5, is already inside.
        var box = Box("box", new Vector3(0, 0, 3), new Vector3(2)).Get<BoxCollider>()!;
        Near(new Vector3(0.5f, 0, 2), box.ClosestPoint(new Vector3(0.5f, 0, -1)));
        Near(new Vector3(0, 0, 2.5f), box.ClosestPoint(new Vector3(0, 0, 2.5f)));
        // With its object switched off the collider has no surface to offer, and the point comes
        // back unchanged.
        box.Object.SetActive(false);
        Near(Vector3.UnitX, box.ClosestPoint(Vector3.UnitX));
    }
}
