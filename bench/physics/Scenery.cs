using ENGINE;
using ENGINE.PHYSICS;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace BENCH.PHYSICS;

/// <summary>A floor with 1,000 boxes, in our world and in the bare library's.</summary>
static class Scenery
{
    public static IEnumerable<(Vector3 Place, Vector3 Size)> Boxes
    {
        get
        {
            yield return (new Vector3(0, -0.5f, 0), new Vector3(120, 1, 120));
            var random = new Random(1);
            for (var i = 0; i < 1000; i++)
                yield return (new Vector3(random.NextSingle() * 100 - 50, 0.5f, random.NextSingle() * 100 - 50), Vector3.One);
        }
    }

    public static void Build()
    {
        foreach (var (place, size) in Boxes)
        {
            var part = SceneObject.Create("box");
            part.Position = place;
            part.Add<BoxCollider>().Size = size;
        }
    }

    public static void Build(Jitter2.World world)
    {
        foreach (var (place, size) in Boxes)
        {
            var body = world.CreateRigidBody();
            body.AddShape(new BoxShape(size), MassInertiaUpdateMode.Preserve);
            body.Position = place;
            body.MotionType = MotionType.Static;
        }
    }
}
