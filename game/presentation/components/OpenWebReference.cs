namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Opens a page in the browser; by itself, the invitation to the players' chat.</summary>
public sealed class OpenWebReference : WebReference
{
    string _url = "";

    protected override string Address => _url.Length > 0 ? _url : ServiceSettings.Current.ChatInvite;

    public void Invoke() => Open();
}
