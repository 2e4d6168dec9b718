using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.INPUT;

/// <summary>
/// A stick that comes up under the finger where its part of the screen is touched and no other part lies. A mere
/// tap goes to the world behind. The movement keys and the gamepad move the stick too.
/// </summary>
public sealed class FloatingJoystick : SceneComponent
{
    public enum AxisOptions { BOTH, HORIZONTAL, VERTICAL }

    /// <summary>The stick's ground, shown while it is dragged, and the handle on it.</summary>
    SceneObject? _background;
    SceneObject? _handle;

    /// <summary>How far the handle goes, in interface units.</summary>
    float _handleRange = 90;

    /// <summary>The part of the range in which the stick rests.</summary>
    float _deadZone = 0.12f;
    AxisOptions _axisOptions;

    /// <summary>Each axis is either at rest or fully tilted.</summary>
    bool _snap;

    [NonSerialized] bool _isHeld;
    [NonSerialized] Vector2 _center;

    /// <summary>Each way from -1 to 1, and no longer than 1.</summary>
    [field: NonSerialized] public Vector2 Direction { get; private set; }

    protected override void OnEnable() => Release();
    protected override void OnDisable() => Release();

    protected override void OnUpdate()
    {
        var finger = Canvas.TryToLocal(Object, Input.PointerPosition, out var point) ? point : _center;
        if (Input.WasPressed(PointerButton.LEFT) && !Canvas.IsUnderPointer && Object.Rect.Contains(finger))
            (_isHeld, _center) = (true, finger);
        else if (_isHeld && !Input.IsDown(PointerButton.LEFT))
            Release();
        var tilt = _isHeld ? Limited((finger - _center) / _handleRange) : InputController.KeyDirection;
        Direction = Shape(tilt);
        if (_isHeld && Direction != Vector2.Zero)
            Show(tilt);
    }

    Vector2 Shape(Vector2 tilt)
    {
        if (_axisOptions == AxisOptions.HORIZONTAL)
            tilt.Y = 0;
        else if (_axisOptions == AxisOptions.VERTICAL)
            tilt.X = 0;
        if (tilt.Length() <= _deadZone)
            return Vector2.Zero;
        return _snap ? Limited(new Vector2(Snapped(tilt.X), Snapped(tilt.Y))) : tilt;

        float Snapped(float way) => MathF.Abs(way) > _deadZone ? MathF.Sign(way) : 0;
    }

    static Vector2 Limited(Vector2 tilt) => tilt.LengthSquared() > 1 ? Maths.Normalize(tilt) : tilt;

    void Show(Vector2 tilt)
    {
        _background?.SetActive(true);
        _background?.LocalPosition = new Vector3(_center, 0);
        _handle?.LocalPosition = new Vector3(tilt * _handleRange, 0);
    }

    void Release()
    {
        (_isHeld, Direction) = (false, Vector2.Zero);
        _background?.SetActive(false);
    }
}
