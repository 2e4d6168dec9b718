using ENGINE;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.INPUT;

/// <summary>Where the player steers to in this frame, on the stick and as seen through the camera.</summary>
public sealed class InputController : SceneComponent
{
    public SceneEvent OnFirstTimeMovedEvent = new();

    /// <summary>By itself, the one in the scene.</summary>
    FloatingJoystick? _joystick;

    /// <summary>The keys steer while the stick rests; they don't count as the first movement.</summary>
    bool _simulateKeyboard;

    static Vector2 _direction;

    [NonSerialized] bool _firstTimeMoved;

    /// <summary>How the stick was tilted when the scene began.</summary>
    [NonSerialized] Vector2? _broughtAlong;

    static InputController() => World.Resetting += () => _direction = Vector2.Zero;

    public static Vector2 JoystickDirection => _direction;
    public static Vector3 WorldDirection => new(_direction.X, 0, _direction.Y);
    public static Vector3 CameraWorldDirection => GetCameraWorldDirection();

    /// <summary>The direction on the ground; it is shorter, the steeper the camera looks down.</summary>
    public static Vector3 CameraWorldUpProjectionDirection => GetCameraWorldProjectionDirection(Vector3.UnitY);

    /// <summary>The direction of the movement keys or the gamepad, no longer than 1.</summary>
    public static Vector2 KeyDirection
    {
        get
        {
            var keys = new Vector2(Input.Axis("Horizontal"), Input.Axis("Vertical"));
            return keys.LengthSquared() > 1 ? Maths.Normalize(keys) : keys;
        }
    }

    public static Vector3 GetCameraWorldDirection() =>
        CameraController.CamForward * _direction.Y + CameraController.CamRight * _direction.X;

    /// <summary>The direction as far as it lies in the plane that the vector stands on.</summary>
    public static Vector3 GetCameraWorldProjectionDirection(Vector3 projection)
    {
        var direction = GetCameraWorldDirection();
        var length = projection.LengthSquared();
        return length < float.Epsilon ? direction : direction - projection * (Vector3.Dot(direction, projection) / length);
    }

    public void ResetJoystick() => _direction = Vector2.Zero;
    public void ResetFirstTimeMoved() => _firstTimeMoved = false;

    protected override void OnCreate() => _joystick ??= Scenes.Find<FloatingJoystick>(alsoInactive: true);

    protected override void OnUpdate()
    {
        _direction = _joystick is { IsLive: true } ? _joystick.Direction : Vector2.Zero;
        if (!_firstTimeMoved && !Maths.Same(_direction, Vector2.Zero))
        {
            _firstTimeMoved = true;
            OnFirstTimeMovedEvent.Invoke();
        }
        if (_simulateKeyboard && _direction == Vector2.Zero)
            _direction = KeyDirection;
        _direction = RunOn(_direction);
    }

    /// <summary>
    /// Whoever comes running from another scene runs on ahead until they steer anew. The camera looks another way
    /// here, and the same keys might lead straight back.
    /// </summary>
    Vector2 RunOn(Vector2 tilt)
    {
        _broughtAlong ??= tilt;
        if (_broughtAlong == Vector2.Zero)
            return tilt;
        if (Vector2.Distance(tilt, _broughtAlong.Value) < 0.3f)
            return new Vector2(0, tilt.Length());
        _broughtAlong = Vector2.Zero;
        return tilt;
    }

    /// <summary>Nobody walks on after the steering was taken away.</summary>
    protected override void OnDisable() => ResetJoystick();
}
