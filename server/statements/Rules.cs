namespace SERVER;

/// <summary>Whether whoever asks may do this. Without a session only what anyone may is looked at.</summary>
public sealed record Rule(Func<Call, Values, ValueTask<bool>> Allows, bool IsForAnyone = false);

/// <summary>Who may what. An administrator may do whatever is somebody's own, for anybody.</summary>
public static class Rules
{
    public const string Client = "CLIENT", Administrator = "ADMIN", Cheater = "CHEATER";

    public static readonly Rule
        Anyone = new(static (_, _) => new(true), IsForAnyone: true),
        Player = new(static (_, _) => new(true)),
        Own = OwnBy("UserID"),
        Honest = new(static (call, values) => new(call.Asker!.Role == Administrator || call.Asker.Role != Cheater && IsOwn(call, values, "UserID"))),
        Admin = new(static (call, _) => new(call.Asker!.Role == Administrator));

    /// <summary>The asker's account stands in that column.</summary>
    public static Rule OwnBy(string hole) => new((call, values) => new(call.Asker!.Role == Administrator || IsOwn(call, values, hole)));

    static bool IsOwn(Call call, Values values, string hole) => values.Text(hole) == call.Asker!.User;
}
