namespace GAME.NET;

/// <summary>A statement for the server and, in its answer, what came of it.</summary>
[Serializable]
public sealed class NetworkQuery
{
    /// <summary>Rows are wanted back.</summary>
    public bool getData;

    /// <summary>Written by <see cref="Sql"/>. The server knows each of them by heart.</summary>
    public string? sqlCommand;
    public string? base64data;
    public bool result;

    /// <summary>The device's token unless given. After an answer that brings another, that one, to be kept.</summary>
    public string? session;

    /// <summary>A whole save goes along, or comes back. It has as long as the game ever waits.</summary>
    [NonSerialized] internal bool isSave;
}
