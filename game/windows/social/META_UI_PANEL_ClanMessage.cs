/*
 * Shows a clan's message and lets it be changed. Init takes the clan, UpdateInfo fills the input
 * and the read-only text, and SetMessage sends what was typed.
 */
using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>What a clan's leader says to all who look at it.</summary>
public sealed class META_UI_PANEL_ClanMessage : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnSetTrueEvent = new();
    public SceneEvent OnSetFalseEvent = new();
    InputField _input_Message = null!;

    /// <summary>For whoever may only read it.</summary>
    LocalizationText? _text_Message;

    [NonSerialized] NetworkClan? _networkClan;
    [NonSerialized] readonly Question _question;

    public META_UI_PANEL_ClanMessage() => _question = new(this);

    public void Init(NetworkClan clan)
    {
        _networkClan = clan;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        // Gets the message as stored, while the read-only text gets it through TextUtils.Plain.
        _input_Message.SetWithoutEvent(_networkClan?.message);
        _text_Message?.Set(0, TextUtils.Plain(_networkClan?.message ?? ""), false);
    }

    public void OnSetMessageButtonClick() => _ = SetMessage();

    async Work SetMessage()
    {
        if (_networkClan is not { } clan || _question.IsOpen)
            return;
        // Read before the wait, so that the text kept is the one sent, even if typing goes on.
        var text = _input_Message.Text;
        // The local clan changes after success alone, and it is the captured one, even if Init has
        // brought another meanwhile.
        if (await _question.Ask(() => NetworkClan.SetClanMessage(clan, text), OnSetTrueEvent, OnSetFalseEvent))
            clan.message = text;
    }
}
