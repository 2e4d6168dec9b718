namespace SERVER;

/// <summary>The envelope of a command and of its answer.</summary>
[Serializable]
public sealed class NetPackage
{
    public string? ID;
    public string? gameID;
    public bool result;
    public string? base64data;
    public string? commandCode;
    public string? errorCode;

    /// <summary>The token of whoever asks. An answer that brings one means it to be kept.</summary>
    public string? session;
}
