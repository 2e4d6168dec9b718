using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.META.UI.CHAT_WINDOW;

/// <summary>What is said among all who play, and to the player alone. While it is shown, it asks the server now and then.</summary>
public sealed class META_UI_ChatWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnShowChatEvent = new();
    public SceneEvent OnHideChatEvent = new();
    public SceneEvent OnMessageSelectEvent = new();
    public SceneEvent OnMessageSendedEvent = new();

    /// <summary>Whether the next line is for one alone.</summary>
    public SceneEvent<bool> OnWhisperEvent = new();

    /// <summary>Neither new lines nor a way for one's own.</summary>
    public SceneEvent OnServerNotAvailableEvent = new();
    InputField _chatMessageTextInput = null!;

    /// <summary>Rows that may stand there when more come; with more than that, the list begins anew.</summary>
    int _chatMessageNodeToClear = 50;

    /// <summary>Seconds between two questions.</summary>
    double _chatUpdateTime = 30;
    ScrollView _scrollView = null!;
    LocalizationText? _text_reciever;

    /// <summary>Stands in the place of a receiver's name for what is said to all.</summary>
    LocalizationTextData _sendToText = new();

    /// <summary>Says why the server did nothing.</summary>
    OnlineView? _online;

    [NonSerialized] DateTime _lastTimeUpdate;
    [NonSerialized] float _updateTime;

    /// <summary>Begins at the newest line seen.</summary>
    [NonSerialized] ChatSettings? _chatSettings;
    [NonSerialized] string _recieverID = "", _recieverNickName = "";

    /// <summary>Who has opened it.</summary>
    [NonSerialized] string? _selfID;
    [NonSerialized] bool _isUpdateChat;
    [NonSerialized] readonly Question _update, _send;

    public META_UI_ChatWindow() => (_update, _send) = (new(this), new(this));

    /// <summary>Who speaks and listens: one may log in beside the open chat.</summary>
    static ServerProfile Self => PlayerData.Data.ServerProfile;

    int ShownRows => _scrollView.Nodes.Count(static row => row.Object.ActiveSelf);

    public void Init()
    {
        // What was whispered to somebody else who plays here now is older than what was seen.
        var isOther = !string.IsNullOrEmpty(_selfID) && _selfID != Self.email;
        _selfID = Self.email;
        ClearReciever();
        var seen = isOther ? DateTime.MinValue : _chatSettings?.start ?? ChatCache.Items.LastOrDefault()?.time ?? DateTime.MinValue;
        _chatSettings = new(App.Product, seen, seen);
        _updateTime = (float)_chatUpdateTime;
        _scrollView.ClearNodes();
        foreach (var message in ChatCache.Items.Where(message => message.IsFor(_selfID)))
            AddRow(message);
        OnInitEvent.Invoke();
    }

    /// <summary>With a friend as the receiver, it begins with a whisper.</summary>
    public void Init(Structure? data)
    {
        Init();
        if (data?.Get(StructureKey.RECIEVER) is NetworkFriendProfile friend)
            SetReciever(friend.ID, friend.Nickname);
    }

    public void ShowChat()
    {
        _isUpdateChat = true;
        OnShowChatEvent.Invoke();
    }

    public void HideChat()
    {
        _isUpdateChat = false;
        OnHideChatEvent.Invoke();
    }

    /// <summary>Asks if it is time to.</summary>
    public void UpdateInfo()
    {
        if ((NetworkSystem.ServerTime - _lastTimeUpdate).TotalSeconds > _chatUpdateTime)
            UpdateChatMessages();
    }

    public void ForceUpdate() => UpdateChatMessages();

    public void UpdateChatMessages() => _ = UpdateAsync();

    public void SendChatMessage() => _ = SendAsync();

    /// <summary>What one says next is for whoever said this.</summary>
    public void OnChatMessageSelect(object? message)
    {
        if (message is ChatMessage chosen && chosen.UserID != Self.email)
            SetReciever(chosen.UserID, chosen.nickName);
        OnMessageSelectEvent.Invoke();
    }

    public void ClearReciever() => SetReciever("", "");
    public void OnClearRecieverButtonClick() => ClearReciever();

    public void UpdateRecieverText() => _text_reciever?.Set(0, _recieverID.Length == 0 ? _sendToText.Text : TextUtils.Plain(_recieverNickName), false);

    protected override void OnCreate() => _online?.OnAgain += ForceUpdate;

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateRecieverText());

    protected override void OnUpdate()
    {
        _updateTime -= Time.Delta;
        if (!_isUpdateChat || _updateTime >= 0)
            return;
        _updateTime = (float)_chatUpdateTime;
        UpdateChatMessages();
    }

    async Work UpdateAsync()
    {
        if (_update.IsOpen || _chatSettings is not { } settings)
            return;
        var now = NetworkSystem.ServerTime;
        if (await _update.Ask(() => NetworkSystem.GetChatMessages(settings), Show, OnServerNotAvailableEvent))
            _lastTimeUpdate = now;
        else
            _ = _online?.Explain();
    }

    async Work SendAsync()
    {
        var text = _chatMessageTextInput.Text;
        if (text.Length == 0 || _send.IsOpen)
            return;
        var message = new ChatMessage(Self.email, Self.nickname, text, NetworkSystem.ServerTime, _recieverID, _recieverNickName);
        if (await _send.Ask(async () => await NetworkSystem.SendChatMessage(message) ? message : null, OnSended, OnServerNotAvailableEvent))
            return;
        _online?.Offline();
        _ = _online?.Explain();
    }

    void OnSended(ChatMessage message)
    {
        // Somebody may be writing the next line already.
        if (_chatMessageTextInput.Text == message.text)
            _chatMessageTextInput.SetWithoutEvent("");
        OnMessageSendedEvent.Invoke();
    }

    void Show(ChatMessages messages)
    {
        // The server gives whoever asks from a second on all that was said in it.
        var news = messages.items.FindAll(message => message.time > _chatSettings!.start && message.IsFor(Self.email) && !ChatCache.Items.Exists(message.IsSame));
        if (news.Count > 0 && ShownRows > _chatMessageNodeToClear)
            _scrollView.ClearNodes();
        foreach (var message in news)
        {
            ChatCache.Add(message);
            AddRow(message);
        }
        foreach (var message in messages.items)
            if (message.time > _chatSettings!.start)
                _chatSettings.start = ChatCache.Heard = message.time;
        if (ShownRows > 0)
            _online?.Filled();
        else
            _online?.Empty();
    }

    void AddRow(ChatMessage message) => _scrollView.CreateNode(message, OnChatMessageSelect);

    void SetReciever(string? ID, string? nickName)
    {
        (_recieverID, _recieverNickName) = (ID ?? "", nickName ?? "");
        UpdateRecieverText();
        OnWhisperEvent.Invoke(_recieverID.Length > 0);
    }
}
