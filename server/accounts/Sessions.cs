using System.Buffers.Text;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace SERVER;

/// <summary>An account that has logged in, as of the last minute.</summary>
public sealed record Session(string Game, string User, string Role, bool IsForADay);

/// <summary>
/// Which token belongs to whom. Only their hashes are kept. They don't run out, since a guest has nothing else; one that an
/// administrator gave out lasts a day.
/// </summary>
public sealed class Sessions(Database database, Func<DateTime> clock)
{
    const int TokenBytes = 24;

    public static readonly Table Table = Table.Of("Sessions", "Token | GameName UserID Until");

    static readonly TimeSpan _freshness = TimeSpan.FromMinutes(1), _day = TimeSpan.FromDays(1);

    ConcurrentDictionary<string, Session> _known = new();
    DateTime _since = clock();

    public async Task<Session?> Find(string? token)
    {
        if (string.IsNullOrEmpty(token))
            return null;
        if (clock() - _since is var age && (age > _freshness || age < TimeSpan.Zero))
            Forget();
        var (hash, known) = (HashOf(token), _known);
        if (known.TryGetValue(hash, out var session))
            return session;
        var found = await database.Read("""
            SELECT "Sessions"."GameName", "Sessions"."UserID", "Sessions"."Until", "UserProfiles"."Role" FROM "Sessions" INNER JOIN "UserProfiles"
            ON "Sessions"."GameName" = "UserProfiles"."GameName" AND "Sessions"."UserID" = "UserProfiles"."UserID" WHERE "Token" = @Token
            """, new() { ["Token"] = hash });
        if (found.First is not { } row || row["Until"] is DateTime until && until < clock())
            return null;
        return known[hash] = new(row.Text("GameName"), row.Text("UserID"), row.Text("Role"), row["Until"] is not null);
    }

    /// <summary>A new token of an account.</summary>
    public async Task<string> Open(string game, string user, bool forADay = false)
    {
        var token = Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(TokenBytes));
        await database.Write("INSERT INTO \"Sessions\" (\"Token\", \"GameName\", \"UserID\", \"Until\") VALUES (@Token, @GameName, @UserID, @Until)",
            new() { ["Token"] = HashOf(token), ["GameName"] = game, ["UserID"] = user, ["Until"] = forADay ? clock() + _day : null });
        return token;
    }

    /// <summary>All devices of an account have to log in again.</summary>
    public async Task End(string game, string user)
    {
        await database.Write("DELETE FROM \"Sessions\" WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID", new() { ["GameName"] = game, ["UserID"] = user });
        Forget();
    }

    /// <summary>Looks everybody up anew: a role or an account has changed.</summary>
    public void Forget() => (_known, _since) = (new(), clock());

    static string HashOf(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
