using ENGINE;

namespace GAME.NET;

/// <summary>Uploads the game when the scene says so.</summary>
public sealed class NETWORK_SaveDataHandler : SceneComponent
{
    public SceneEvent OnCompleteEvent = new();
    public SceneEvent OnFailEvent = new();

    [NonSerialized] readonly Question _upload;

    public NETWORK_SaveDataHandler() => _upload = new(this);

    public void Invoke() => _ = _upload.Ask(NetworkSystem.SavePlayerProfile, OnCompleteEvent, OnFailEvent);

    /// <summary>The same by itself: never over a game that was played elsewhere. Silent for whoever isn't logged in.</summary>
    public void Keep()
    {
        if (NetworkSystem.IsLogined && PlayerData.Data.ServerProfile.isServerSynchronized)
            _ = _upload.Ask(static async () => await NetworkSystem.KeepPlayerProfile() == CloudState.KEPT, OnCompleteEvent, OnFailEvent);
    }
}
