using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says with which account one plays.</summary>
public sealed class UI_PANEL_Account : SceneComponent
{
    /// <summary>What the others call the player, as it is written.</summary>
    public SceneEvent<string> OnNameEvent = new();
    public SceneEvent OnNobodyEvent = new();

    public void UpdateInfo()
    {
        if (PlayerData.Data.ServerProfile is { isServerSynchronized: true } account)
            OnNameEvent.Invoke(account.nickname ?? "");
        else
            OnNobodyEvent.Invoke();
    }

    protected override void OnEnable() => UpdateInfo();
}
