using ENGINE;

namespace GAME.NET;

/// <summary>Brings new letters, and tells whether any is unread.</summary>
public sealed class NETWORK_UpdateMailsHandler : SelfStarter
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnHasUnreadTrueEvent = new();
    public SceneEvent OnHasUnreadFalseEvent = new();
    public SceneEvent<int> OnUnreadCountEvent = new();
    public SceneEvent OnMailUpdateTrueEvent = new();
    public SceneEvent OnMailUpdateFalseEvent = new();

    public void Init() => OnInitEvent.Invoke();

    public void UpdateInfo()
    {
        var mails = PlayerData.NetData.RecievedMails;
        OnUnreadCountEvent.Invoke(mails.UnreadCount);
        (mails.HasUnreadMail ? OnHasUnreadTrueEvent : OnHasUnreadFalseEvent).Invoke();
    }

    public void UpdateMails()
    {
        if (NetworkSystem.CanConnect)
            _ = UpdateMailAsync();
        else
            OnMailUpdateFalseEvent.Invoke();
    }

    public void OnUpdateEvent(EVENT_NetworkMailUpdateHandler gameEvent) => _ = UpdateMailAsync();

    protected override void Begin() => Init();

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_NetworkMailUpdateHandler>(WhileActive, OnUpdateEvent);

    /// <summary>Each asks for itself: letters that come twice are there once.</summary>
    Work<bool> UpdateMailAsync() => new Question(this).Ask(GameMails.Refresh, OnMailUpdateTrueEvent, OnMailUpdateFalseEvent);
}
