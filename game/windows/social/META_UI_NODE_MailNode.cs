/*
 * Fills a row from a GameMail, then fires one of two events depending on mail.recieved. The texts
 * are set first, so listeners find the row complete.
 */
using ENGINE;
using GAME.NET;

namespace GAME.META.UI.FRIEND_WINDOW;

/// <summary>A row for one letter.</summary>
public sealed class META_UI_NODE_MailNode : SceneComponent
{
    public SceneEvent OnMailReadedEvent = new();
    public SceneEvent OnMailUnreadedEvent = new();
    LocalizationText? _text_Header;
    LocalizationText? _text_From;
    LocalizationText? _text_Date;

    /// <summary>Who writes when the game itself does.</summary>
    LocalizationTextData _nobody = new();

    [NonSerialized] GameMail? _gameMail;

    public void Init(object? data)
    {
        // Data of another kind stops here: the former letter stays and neither event fires.
        if (data is not GameMail mail)
            return;
        _gameMail = mail;
        _text_Header?.Set(0, TextUtils.Plain(mail.header ?? ""), false);
        _text_From?.Set(0, mail.Sender(_nobody.Text), false);
        _text_Date?.Set(0, TextUtils.Moment(mail.time), false);
        (mail.recieved ? OnMailReadedEvent : OnMailUnreadedEvent).Invoke();
    }
}
