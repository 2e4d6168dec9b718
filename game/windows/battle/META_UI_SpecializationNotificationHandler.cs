using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A mark for as long as one of the player's callings has grown and nobody has looked at it.</summary>
public sealed class META_UI_SpecializationNotificationHandler : Follower<List<Notification>>
{
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();

    public void Init()
    {
        Follow(Units.Instance.CurrentUnit?.Specializations.Items.ConvertAll(specialization => specialization.Notification));
        UpdateInfo(false);
    }

    public void UpdateInfo(bool flag) => (flag || Followed?.Exists(item => item.Flag) == true ? OnShowEvent : OnHideEvent).Invoke();

    protected override void OnCreate()
    {
        PlayerData.OnSaveReplaced += Init;
        Init();
    }

    protected override void OnDestroy() => PlayerData.OnSaveReplaced -= Init;

    protected override void Listen(List<Notification> items) => items.ForEach(item => item.OnChangeEvent += UpdateInfo);
    protected override void Leave(List<Notification> items) => items.ForEach(item => item.OnChangeEvent -= UpdateInfo);
}
