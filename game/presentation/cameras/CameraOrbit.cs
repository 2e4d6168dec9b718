using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Lets the player turn the camera: with a mouse button held over the world, with the arrow keys, or with the right stick.</summary>
public sealed class CameraOrbit : SceneComponent
{
    /// <summary>How quickly the keys take hold and let go, in parts a second.</summary>
    const float KeyGrip = 14;

    PointerButton _button = PointerButton.RIGHT;

    /// <summary>Degrees for a drag over the picture's height, at sensitivity 1.</summary>
    float _dragSpeed = 45;

    /// <summary>Degrees a second for the stick fully tilted, and for a key held, at sensitivity 1.</summary>
    float _stickSpeed = 40;
    float _keySpeed = 28;

    [NonSerialized] bool _isHeld;
    [NonSerialized] Vector2 _keys;

    protected override void OnUpdate()
    {
        var way = Input.PointerPull;
        if (Input.WasPressed(_button))
            Hold(!Canvas.IsUnderPointer);
        else if (!Input.IsDown(_button))
            Hold(false);
        if (Time.Delta <= 0)
            return;
        _keys += (Arrows - _keys) * (1 - MathF.Exp(-KeyGrip * Time.Delta));
        var turn = Input.RightStick * _stickSpeed + _keys * _keySpeed + way * (_dragSpeed / (ENGINE.Window.Size.Y * Time.Delta));
        if (!Maths.Same(turn, Vector2.Zero))
            CameraController.RotateOrbitTarget(turn);
    }

    protected override void OnDisable() => Hold(false);

    static Vector2 Arrows => Canvas.HasKeys ? Vector2.Zero : new(Way(Key.LEFT, Key.RIGHT), Way(Key.DOWN, Key.UP));

    static float Way(Key less, Key more) => (Input.IsDown(more) ? 1 : 0) - (Input.IsDown(less) ? 1 : 0);

    void Hold(bool isHeld)
    {
        if (_isHeld != isHeld)
            Input.IsPointerCaught = _isHeld = isHeld;
    }
}
