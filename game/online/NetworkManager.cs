using ENGINE;

namespace GAME.NET;

/// <summary>Tells the game which server a scene goes to.</summary>
public sealed class NetworkManager : SelfStarter
{
    public SceneEvent OnInitEvent = new();
    ServerSO? _serverSO;

    public void Init()
    {
        if (_serverSO is null)
            return;
        NetworkSystem.Init(_serverSO);
        OnInitEvent.Invoke();
    }

    protected override void Begin() => Init();
}

/// <summary>Lets a scene forget that the server was there.</summary>
public sealed class NetworkHandler : SceneComponent
{
    public void SetCanConnectToFalse() => NetworkSystem.CanConnect = false;
    public void SetIsLoginedToFalse() => NetworkSystem.IsLogined = false;
}
