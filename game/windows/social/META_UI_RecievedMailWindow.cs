using System.Text.RegularExpressions;
using ENGINE;
using GAME.META.UI.MAIL_WINDOW;
using GAME.NET;

namespace GAME.META.UI.RECIEVED_MAIL;

/// <summary>One letter to the player, with what lies in it.</summary>
public sealed partial class META_UI_RecievedMailWindow : SceneComponent
{
    /// <summary>The server knows now that it was opened.</summary>
    public SceneEvent OnMailReadEvent = new();
    public SceneEvent OnMailDeleteTrueEvent = new();

    /// <summary>Something still lies in it.</summary>
    public SceneEvent OnMailDeleteFalseEvent = new();
    public SceneEvent<bool> OnHasAttachmentsEvent = new();
    LocalizationText? _text_TimeStamp;
    LocalizationText? _text_Sender;
    LocalizationText? _text_Header;
    LocalizationText? _text_Body;

    /// <summary>Who writes when the game itself does.</summary>
    LocalizationTextData _nobody = new();
    ScrollView _scrollView = null!;

    [NonSerialized] GameMail? _gameMail;
    [NonSerialized] List<GameMailAttachment> _attachments = [];

    /// <summary>What this game can't read is no thing that one could take out.</summary>
    bool HasThings => _attachments.Exists(static attachment => attachment.GetItem() is not null);

    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.MAIL) is not GameMail mail)
            return;
        _gameMail = mail;
        _ = MarkRead(mail);
        _text_TimeStamp?.Set(0, TextUtils.Moment(mail.time), false);
        _text_Sender?.Set(0, mail.Sender(_nobody.Text), false);
        _text_Header?.Set(0, TextUtils.Plain(mail.header ?? ""), false);
        _text_Body?.Set(0, TextUtils.Plain(mail.IsOwn() ? Named(mail.body ?? "") : mail.body ?? ""), false);
        _attachments = mail.GetAttachments();
        for (var place = 0; place < _attachments.Count; place++)
        {
            var at = place;
            _attachments[place].HandOver = stack => Take(mail, at, stack);
        }
        OnHasAttachmentsEvent.Invoke(HasThings);
        _scrollView.CreateNodes(_attachments, null);
    }

    public void OnBeforeClose()
    {
        if (_gameMail is { } mail)
            _ = Write(mail);
    }

    /// <summary>As far as the bag has room.</summary>
    public void OnTakeAllButtonClick()
    {
        foreach (var thing in _scrollView.Object.GetAllBelow<META_UI_NODE_AttachmentNode>())
            thing.GetItemToInventoryButtonClick();
        OnHasAttachmentsEvent.Invoke(HasThings);
    }

    public void OnDeleteMailButtonClick() => DeleteMail();

    void DeleteMail()
    {
        if (_gameMail is not { } mail)
            return;
        if (HasThings)
        {
            OnMailDeleteFalseEvent.Invoke();
            return;
        }
        PlayerData.NetData.RecievedMails.Remove(mail);
        PlayerData.IsWorthSaving = true;
        _gameMail = null;
        OnMailDeleteTrueEvent.Invoke();
    }

    /// <summary>What the game itself has written lists things by their IDs: players know them by name.</summary>
    static string Named(string body) => ListedThing().Replace(body, static line => ItemSO.Get(line.Value)?.Title is { Length: > 0 } name ? name : line.Value);

    [GeneratedRegex(@"(?<=^[0-9]+\. )\S+(?= - )", RegexOptions.Multiline)]
    private static partial Regex ListedThing();

    /// <summary>Once marked, the server doesn't bring it again, so it lies on the disk first. What the game itself has written isn't known there.</summary>
    async Work MarkRead(GameMail mail)
    {
        if (mail.recieved || !await PlayerData.Secure())
            return;
        if (!await GameMails.UpdateMail(mail) && !mail.IsOwn())
            return;
        (mail.recieved, mail.recievedTime) = (true, Time.LocalNow);
        PlayerData.IsWorthSaving = true;
        OnMailReadEvent.Invoke();
    }

    static void Take(GameMail mail, int place, ItemContainer stack)
    {
        if (!TakenThings.Instance.Add(mail, place))
            return;
        MetaGameManager.MetaData.AddRewardToStorage(stack);
        _ = Write(mail);
    }

    /// <summary>Letters lie in another file than the bag: they forget a thing once it lies on the disk with the bag. The server's game gets it, too.</summary>
    static async Work Write(GameMail mail)
    {
        var left = JSONSerializator.SerializeData(mail.GetAttachments());
        if (string.IsNullOrEmpty(mail.base64data) || left == mail.base64data || !await PlayerData.Secure())
            return;
        (mail.whole, mail.base64data) = (mail.whole ?? mail.base64data, left);
        if (NetworkSystem.IsLogined)
            _ = NetworkSystem.KeepPlayerProfile();
    }
}
