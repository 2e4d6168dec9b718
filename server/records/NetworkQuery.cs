namespace SERVER;

/// <summary>A statement and, in its answer, what came of it.</summary>
[Serializable]
public sealed class NetworkQuery
{
    public bool getData;
    public string? sqlCommand;
    public string? base64data;
    public bool result;

    /// <summary>The token of whoever asks. An answer that brings one means it to be kept.</summary>
    public string? session;
}
