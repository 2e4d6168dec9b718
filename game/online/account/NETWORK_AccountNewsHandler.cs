using ENGINE;

namespace GAME.NET;

/// <summary>Tells the scene when this device and its account have parted. One that starts by itself also tells what is so already.</summary>
public sealed class NETWORK_AccountNewsHandler : SelfStarter
{
    /// <summary>The server no longer takes this device's login.</summary>
    public SceneEvent OnForgottenEvent = new();

    /// <summary>The player has gone on with another device.</summary>
    public SceneEvent OnElsewhereEvent = new();

    /// <summary>Neither is so any more.</summary>
    public SceneEvent OnTogetherEvent = new();

    protected override void Begin() => Tell();
    protected override void OnEnable() => NetworkSystem.OnCloudEvent += Tell;
    protected override void OnDisable() => NetworkSystem.OnCloudEvent -= Tell;

    void Tell() => (NetworkSystem.Cloud switch
    {
        CloudState.FORGOTTEN => OnForgottenEvent,
        CloudState.ELSEWHERE => OnElsewhereEvent,
        _ => OnTogetherEvent,
    }).Invoke();
}
