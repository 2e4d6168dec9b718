using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using GAME.PRESENTATION.COMPONENTS;

namespace GAME.PRESENTATION.INPUT;

/// <summary>
/// Raises an event when the player presses a key, a button of the gamepad or the left one of the mouse on the open world,
/// and again and again while it is held. Windows and things that can be clicked keep their clicks.
/// </summary>
public sealed class HoldHandler : SceneComponent
{
    public SceneEvent OnHoldEvent = new();
    Key _key = Key.NONE;
    GamepadButton _button = GamepadButton.NONE;
    bool _usePointer;

    /// <summary>Seconds from one event to the next.</summary>
    float _interval = 0.3f;

    [NonSerialized] bool _isPointerHeld;
    [NonSerialized] float _left;

    protected override void OnUpdate()
    {
        if (Input.WasPressed(PointerButton.LEFT))
            _isPointerHeld = _usePointer && !Canvas.IsUnderPointer && !WorldObjectSelectionHandler.IsOnePointedAt;
        _isPointerHeld &= Input.IsDown(PointerButton.LEFT);
        if (!_isPointerHeld && (Canvas.HasKeys || !(Input.IsDown(_key) || Input.IsDown(_button))))
        {
            _left = 0;
            return;
        }
        if (_left <= 0)
        {
            _left = _interval;
            OnHoldEvent.Invoke();
        }
        _left -= Time.Delta;
    }
}
