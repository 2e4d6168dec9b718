using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;
using ENGINE.PHYSICS;

namespace BENCH.FRAME;

/// <summary>200 figures that walk about and look for each other, among 1,000 crates.</summary>
static class Crowd
{
    public const int Figures = 200;

    public static void Build()
    {
        World.Reset();
        foreach (var problem in Content.Load(Path.Combine(AppContext.BaseDirectory, "frame")))
            throw new InvalidDataException(problem.ToString());
        var (crate, stroller) = (Content.Get<Template>("CRATE")!, Content.Get<Template>("STROLLER")!);
        foreach (var (place, size) in PHYSICS.Scenery.Boxes)
            crate.Create(place, Quaternion.Identity).LocalScale = size;
        foreach (var place in Places)
            stroller.Create(place, Quaternion.Identity);
    }

    public static IEnumerable<Vector3> Places
    {
        get
        {
            var random = new Random(3);
            for (var i = 0; i < Figures; i++)
                yield return new Vector3(random.NextSingle() * 90 - 45, 1.5f, random.NextSingle() * 90 - 45);
        }
    }
}

/// <summary>Walks, now and then another way, and rests in between.</summary>
public sealed class Stroller : SceneComponent
{
    const int LooksEvery = 10;

    static readonly int _speed = Animator.Hash("Speed");
    static readonly Collider[] _seen = new Collider[10];

    LayerMask _others;
    float _pace = 1.5f;

    [NonSerialized] Animator? _animator;

    protected override void OnStart() => _animator = Object.Get<Animator>();

    protected override void OnUpdate()
    {
        var hour = (int)(Time.Now / 2) + Object.Number;
        var pace = hour % 4 == 0 ? 0 : _pace;
        Object.Angles = new Vector3(0, hour * 67 % 360, 0);
        Object.Position += Object.Forward * pace * Time.Delta;
        _animator!.SetFloat(_speed, pace);
        if ((Time.Frame + Object.Number) % LooksEvery == 0)
            Physics.OverlapSphere(Object.Position, 8, _seen, _others);
    }
}
