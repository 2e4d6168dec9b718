using ENGINE;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>Says with which account one plays.</summary>
public sealed class UI_PANEL_Account : SceneComponent
{
    /// <summary>What the others call the player, as it is written.</summary>
    public SceneEvent<string> OnNameEvent = new();
    public SceneEvent OnNobodyEvent = new();

    /// <summary>The server is there, and doesn't take this device's word any more: the password has changed elsewhere.</summary>
    public SceneEvent OnForgottenEvent = new();

    public void UpdateInfo()
    {
        if (PlayerData.Data.ServerProfile is not { isServerSynchronized: true } account)
        {
            OnNobodyEvent.Invoke();
            return;
        }
        OnNameEvent.Invoke(account.nickname ?? "");
        if (NetworkSystem.CanConnect && !NetworkSystem.IsLogined)
            OnForgottenEvent.Invoke();
    }

    protected override void OnEnable() => UpdateInfo();
}
