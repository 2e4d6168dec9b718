using ENGINE;
using ENGINE.CANVAS;

namespace GAME.META.UI.LOGIN_REGISTER_WINDOW;

/// <summary>With which account the player wants to come in.</summary>
public sealed class META_UI_PANEL_LoginFromCheck : SceneComponent
{
    /// <summary>Whether there is something to try.</summary>
    public SceneEvent<bool> OnValidEvent = new();

    InputField _input_Email = null!;
    InputField _input_Password = null!;

    [NonSerialized] string _email = "", _password = "";

    public string EMail => _email;
    public string Password => _password;
    public bool IsValid => !string.IsNullOrEmpty(_email) && !string.IsNullOrEmpty(_password);

    /// <summary>The account that this device knows stands there already, unless it is a guest's; its password is typed.</summary>
    public void Init()
    {
        (_email, _password) = (PlayerData.Data.ServerProfile is { isGuest: false, email: { } own } ? own : "", "");
        _input_Email.SetWithoutEvent(_email);
        _input_Password.SetWithoutEvent(_password);
        OnValidEvent.Invoke(IsValid);
    }

    public void OnEmailInput(string value)
    {
        _email = value;
        OnValidEvent.Invoke(IsValid);
    }

    public void OnPasswordInput(string value)
    {
        _password = value;
        OnValidEvent.Invoke(IsValid);
    }
}
