namespace SERVER;

/// <summary>Ends a request with a word that the game can read.</summary>
public sealed class Refusal(string word) : Exception(word)
{
    public const string Unknown = "UNKNOWN", Login = "LOGIN", Forbidden = "FORBIDDEN", Exists = "EXISTS", Busy = "BUSY", Failed = "FAILED";
}
