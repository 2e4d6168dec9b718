using ENGINE;

namespace GAME.NET;

/// <summary>A file on the server that goes with one version of the game.</summary>
[Serializable]
public sealed class NetworkGameResource(string ID, string base64data, string extension)
{
    public string gameName = App.Product;
    public string gameVersion = App.Version;
    public string ID = ID;
    public string base64data = base64data;
    public string extension = extension;
    public DateTime updateTime = Time.LocalNow;
}

public static partial class NetworkSystem
{
    public static async Work<bool> SetGameResource(NetworkGameResource resource) => await Command("SET_GAME_RESOURCE", OwnID, resource) is not null;

    /// <summary>The one for this version of the game. None where there is none, or no answer.</summary>
    public static async Work<NetworkGameResource?> GetGameResource(string ID) => (await Command("GET_GAME_RESOURCE", App.Version, ID))?.Read<NetworkGameResource>();
}
