using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A mark for as long as one of the player's callings has grown and nobody has looked at it.</summary>
public sealed class META_UI_SpecializationNotificationHandler : SceneComponent
{
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();

    [NonSerialized] List<Notification> _items = [];

    public void Init()
    {
        Leave();
        _items = Units.Instance.CurrentUnit?.Specializations.Items.ConvertAll(specialization => specialization.Notification) ?? [];
        Listen();
        UpdateInfo(false);
    }

    public void UpdateInfo(bool flag) => (flag || _items.Exists(item => item.Flag) ? OnShowEvent : OnHideEvent).Invoke();

    protected override void OnCreate()
    {
        PlayerData.OnSaveReplaced += Init;
        Init();
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();
    protected override void OnDestroy() => PlayerData.OnSaveReplaced -= Init;

    void Listen()
    {
        Leave();
        foreach (var item in IsLive ? _items : [])
            item.OnChangeEvent += UpdateInfo;
    }

    void Leave()
    {
        foreach (var item in _items)
            item.OnChangeEvent -= UpdateInfo;
    }
}
