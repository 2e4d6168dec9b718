using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Asks the player what they are called.</summary>
public sealed class META_UI_InputNameWindow : SceneComponent
{
    public SceneEvent OnConfirmEvent = new();
    InputField _inputField = null!;

    public void OnEditEnd(string text) => _inputField.SetWithoutEvent(text);

    public void OnConfirmButtonClick()
    {
        if (_inputField.Text == "" || Units.Instance.CurrentUnit is not { } unit)
            return;
        unit.Info.Name = _inputField.Text;
        OnConfirmEvent.Invoke();
    }
}
