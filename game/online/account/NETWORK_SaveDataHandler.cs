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
}
