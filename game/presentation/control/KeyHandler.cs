using ENGINE;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.CONTROL;

/// <summary>Raises an event when the player presses a key, or a button of the gamepad, while it is switched on.</summary>
public sealed class KeyHandler : SceneComponent
{
    public SceneEvent OnPressEvent = new();
    Key _key = Key.E;
    GamepadButton _button = GamepadButton.WEST;

    /// <summary>The same from a click or another event.</summary>
    public void Press() => OnPressEvent.Invoke();

    protected override void OnUpdate()
    {
        if (Input.WasPressed(_key) || Input.WasPressed(_button))
            Press();
    }
}
