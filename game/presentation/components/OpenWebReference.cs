using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Opens a page in the browser; by itself, the invitation to the players' chat.</summary>
public sealed class OpenWebReference : SceneComponent
{
    string _url = "";

    public void Invoke()
    {
        var address = _url.Length > 0 ? _url : ServiceSettings.Current.ChatInvite;
        if (address.Length > 0)
            App.OpenAddress(address);
        else
            GameLog.Log("OpenWebReference: no address is set", this);
    }
}
