/*
 * Keeps the typed texts and a verdict on each part of the form, so that its validity is known
 * without reading the inputs again. Each input handler stores its text, judges it and passes the
 * verdict to Tell, which raises the event for that part and then OnValidEvent for the whole form.
 * The window calls Init first, and takes Profile only once IsValid holds.
 */
using ENGINE;
using GAME.NET;
using GAME.WINDOWS;

namespace GAME.META.UI.LOGIN_REGISTER_WINDOW;

/// <summary>What a new player writes down. It stays here until the server has taken it.</summary>
public sealed class META_UI_PANEL_RegistrationFormCheck : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmailValidEvent = new();
    public SceneEvent OnEmailInalidEvent = new();
    public SceneEvent OnNickValidEvent = new();
    public SceneEvent OnNickInalidEvent = new();
    public SceneEvent OnPasswordValidEvent = new();
    public SceneEvent OnPasswordInalidEvent = new();

    /// <summary>Whether all of it will do.</summary>
    public SceneEvent<bool> OnValidEvent = new();

    [NonSerialized] string _email = "", _nickname = "", _password_1 = "", _password_2 = "";
    [NonSerialized] bool _emailValid, _nickValid, _passwordValid;

    public bool IsValid => _emailValid && _nickValid && _passwordValid;

    /// <summary>The account to ask for. An address is the same in capital letters.</summary>
    public PlayerProfile Profile => new(_email.ToLowerInvariant(), _nickname, _password_1, null);

    /// <summary>Begins with an empty sheet.</summary>
    public void Init()
    {
        _email = _nickname = _password_1 = _password_2 = "";
        _emailValid = _nickValid = _passwordValid = false;
        OnInitEvent.Invoke();
        OnValidEvent.Invoke(false);
    }

    /// <summary>
    /// The assignments among the arguments run before Tell's body, so the IsValid read there
    /// already counts the new verdict.
    /// </summary>
    public void OnEmalilInputValueCheck(string value) => Tell(_emailValid = MailAddress.IsValid(_email = value), OnEmailValidEvent, OnEmailInalidEvent);

    public void NicknameInputValueCheck(string value) => Tell(_nickValid = !string.IsNullOrEmpty(_nickname = value), OnNickValidEvent, OnNickInalidEvent);

    public void Password_1_InputValueCheck(string value)
    {
        _password_1 = value;
        CheckPasswordValidity();
    }

    public void Password_2_InputValueCheck(string value)
    {
        _password_2 = value;
        CheckPasswordValidity();
    }

    /// <summary>
    /// Both password handlers end here, since a change to either text can make or break the match:
    /// "abc" with "ab" fails, and typing the missing "c" passes. Two empty texts are equal, yet
    /// fail.
    /// </summary>
    public void CheckPasswordValidity() => Tell(_passwordValid = !string.IsNullOrEmpty(_password_1) && _password_1 == _password_2, OnPasswordValidEvent, OnPasswordInalidEvent);

    public bool IsValidEmailFormat(string text) => MailAddress.HasFormat(text);

    void Tell(bool isValid, SceneEvent yes, SceneEvent no)
    {
        (isValid ? yes : no).Invoke();
        OnValidEvent.Invoke(IsValid);
    }
}
