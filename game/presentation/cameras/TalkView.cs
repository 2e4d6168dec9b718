using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.PHYSICS;
using ENGINE.TWEENS;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>
/// While it is switched on, the player and whoever it hangs on face each other, and its camera shows both: the other's
/// face, past the player's shoulder.
/// </summary>
public sealed class TalkView : SceneComponent
{
    /// <summary>Degrees down, and aside of the line between the two, on the side from which the player was looking.</summary>
    float _down = 8;
    float _aside = 42;

    /// <summary>Whoever stands closer than this is seen further from the side, or one would hide the other.</summary>
    float _apart = 1.6f;

    /// <summary>Where something of these layers, such as a post, stands before either of them, it looks from the other side.</summary>
    LayerMask _obstacles = LayerMask.Of(0);

    /// <summary>How quickly the other one turns round, and how many seconds turning back takes.</summary>
    float _turnSpeed = 6;
    float _turnBack = 0.8f;

    [NonSerialized] Link<SceneObject> _other;
    [NonSerialized] Quaternion _facing, _view;

    /// <summary>How the other one stood before; kept until they stand so again.</summary>
    [NonSerialized] Quaternion? _before;

    protected override void OnEnable()
    {
        if (Object.Parent is not { } other || Object.Get<VirtualCamera>() is not { } camera || CameraController.CurrentFollow is not { } player)
            return;
        Tweens.Kill(other);
        _before ??= other.Rotation;
        _other = other;
        var way = (other.Position - player.Position) with { Y = 0 };
        if (Maths.Same(way, Vector3.Zero))
            way = -other.Forward;
        _facing = Maths.Look(-way);
        player.Get<RotationControllerBase>()?.RotateTo(other.Position);

        var yaw = Maths.Angles(Maths.Look(way)).Y;
        var side = Maths.AngleBetween(yaw, Maths.Angles(Maths.Look(CameraController.CamForward)).Y) < 0 ? -1 : 1;
        var aside = _aside + (90 - _aside) * Math.Clamp(1 - way.Length() / _apart, 0, 1);
        if (IsBlocked(side) && !IsBlocked(-side))
            side = -side;
        (_view, camera.FollowOffset) = From(side);
        camera.Follow = other;
        OnUpdate();

        (Quaternion View, Vector3 Offset) From(int side) =>
            (Maths.Euler(_down, yaw + side * aside, 0), camera.FollowOffset with { X = side * MathF.Abs(camera.FollowOffset.X) });

        bool IsBlocked(int side)
        {
            var (view, offset) = From(side);
            var head = offset.Y * Vector3.UnitY;
            var eye = other.Position + head + Vector3.Transform(offset with { Y = 0 }, view);
            var hits = new PhysicsHit[1];
            return Array.Exists([other.Position, player.Position], place => place + head - eye is var sight
                && Physics.SweepSphere(eye, 0.1f, Maths.Normalize(sight), sight.Length(), hits, _obstacles, TriggerMode.IGNORE) > 0);
        }
    }

    protected override void OnUpdate()
    {
        if (_other.Value is not { } other)
            return;
        other.Rotation = Maths.Blend(other.Rotation, _facing, _turnSpeed * Time.SmoothDelta);
        Object.Rotation = _view;
    }

    protected override void OnDisable()
    {
        if (_other.Value is { } other)
            _ = TurnBack(other);
        _other = default;
    }

    async Work TurnBack(SceneObject other)
    {
        var (from, to, way) = (other.Rotation, _before!.Value, 0f);
        if (await Tweens.Value(other, () => way, share => other.Rotation = Maths.Blend(from, to, way = share), 1, _turnBack, ease: Ease.IN_OUT))
            _before = null;
    }
}
