namespace GAME.NET;

/// <summary>Whose account a part of the interface acts with, and what strangers see of it.</summary>
public static class Account
{
    /// <summary>Whom parts act as that are being tried out, unless content names somebody. The server still asks who is logged in.</summary>
    public const string Fallback = "admin@far.camp";

    /// <summary>The player's own; empty while the device has none.</summary>
    public static string Acting(ModeType mode = ModeType.NORMAL, string other = Fallback) =>
        mode == ModeType.DEBUG ? other : PlayerData.Data.ServerProfile.email ?? "";

    /// <summary>The name that somebody goes by. Accounts are called by addresses, and those are nobody else's business.</summary>
    public static string Shown(string? ID, string? name) => TextUtils.Plain(string.IsNullOrEmpty(name) ? (ID ?? "").Split('@')[0] : name);
}
