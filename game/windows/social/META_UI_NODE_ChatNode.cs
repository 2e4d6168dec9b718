/*
 * Fills one chat row from a ChatMessage: Init writes the time and the message into two texts, with
 * each part in its own colour.
 */
using ENGINE;
using GAME.NET;

namespace GAME.META.UI.CHAT_WINDOW;

/// <summary>A line of the chat, with what players wrote shown as it stands.</summary>
public sealed class META_UI_NODE_ChatNode : SceneComponent
{
    LocalizationText? _text_Time;
    LocalizationText? _text_Message;
    Color _timeColor = Color.White;
    Color _nickColor = Color.White;
    Color _textColor = Color.White;
    Color _wisperColor = Color.White;

    [NonSerialized] ChatMessage? _chatMessage;

    public void Init(object? data)
    {
        _chatMessage = data as ChatMessage;
        // Data of another kind empties _chatMessage but leaves both texts as they were.
        if (_chatMessage is not { } message)
            return;
        var text = TextUtils.Plain(message.text ?? "");
        // A filled RecieverID makes the line a whisper, which names the receiver and takes
        // _wisperColor. Ann writing "hi" to Bob gives "Ann - Bob: hi"; without a receiver it is
        // "Ann - hi".
        var body = string.IsNullOrEmpty(message.RecieverID)
            ? TextUtils.Color(text, _textColor)
            : TextUtils.Color($"{TextUtils.Plain(message.nickNameReciever ?? "")}: {text}", _wisperColor);
        _text_Time?.Set(0, $"{TextUtils.Color(TextUtils.Moment(message.time), _timeColor)}:", false);
        _text_Message?.Set(0, $"{TextUtils.Color(TextUtils.Plain(message.nickName ?? ""), _nickColor)} - {body}", false);
    }

    /// <summary>The list tells its window whose line was chosen.</summary>
    public void OnSelectMessageButtonClick() { }
}
