using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Lets the player turn the camera: by dragging over the world with a mouse button, or with the right stick.</summary>
public sealed class CameraOrbit : SceneComponent
{
    PointerButton _button = PointerButton.RIGHT;

    /// <summary>Degrees for a drag over the picture's height, at sensitivity 1.</summary>
    float _dragSpeed = 45;

    /// <summary>Degrees a second for the stick fully tilted, at sensitivity 1.</summary>
    float _stickSpeed = 40;

    [NonSerialized] bool _isDragged;

    protected override void OnUpdate()
    {
        var way = _isDragged ? Input.PointerDelta : Vector2.Zero;
        if (Input.WasPressed(_button))
            _isDragged = !Canvas.IsUnderPointer;
        else if (!Input.IsDown(_button))
            _isDragged = false;
        if (Time.Delta <= 0)
            return;
        var turn = Input.RightStick * _stickSpeed + way * (_dragSpeed / (ENGINE.Window.Size.Y * Time.Delta));
        if (turn != Vector2.Zero)
            CameraController.RotateOrbitTarget(turn);
    }
}
