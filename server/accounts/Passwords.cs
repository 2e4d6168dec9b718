using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Security.Cryptography;

namespace SERVER;

/// <summary>
/// Keeps passwords as hashes that are slow to work out, on purpose. Half of the processors do that; whoever waits for them
/// holds no thread, so that others are served meanwhile.
/// </summary>
public sealed class Passwords(int rounds)
{
    const int SaltBytes = 16, HashBytes = 32, MostWrong = 10;

    static readonly TimeSpan _pause = TimeSpan.FromMinutes(1), _memory = TimeSpan.FromHours(1), _patience = TimeSpan.FromSeconds(25);

    readonly SemaphoreSlim _turns = new(Math.Max(1, Environment.ProcessorCount / 2));
    ConcurrentDictionary<(IPAddress, string, string), (int Wrong, DateTime Last)> _tries = new();
    DateTime _since;

    public async Task<string> Hash(string password)
    {
        var salt = RandomNumberGenerator.GetBytes(SaltBytes);
        return $"{rounds}.{Convert.ToBase64String(salt)}.{Convert.ToBase64String(await Derive(password, salt, rounds))}";
    }

    /// <summary>After ten wrong ones in a row the next from there for that account waits a minute. Its owner, elsewhere, doesn't.</summary>
    public async Task<bool> Guess(string password, string hash, (IPAddress From, string Game, string User) guesser)
    {
        var now = DateTime.UtcNow;
        if (now - _since > _memory)
            (_tries, _since) = (new(), now);
        // Each is wrong until it fits, or a hundred that come at once would all be tried.
        var (wrong, _) = _tries.AddOrUpdate(guesser, (1, now), (_, tries) =>
            tries.Wrong < MostWrong ? (tries.Wrong + 1, now) : now - tries.Last < _pause ? (MostWrong + 1, tries.Last) : (MostWrong, now));
        if (wrong > MostWrong)
            throw new Refusal(Refusal.Busy);
        var fits = await Fits(password, hash);
        if (fits)
            _tries.TryRemove(guesser, out _);
        return fits;
    }

    public async Task<bool> Fits(string password, string hash)
    {
        var (rounds, salt, kept) = hash.Split('.') switch { var parts => (int.Parse(parts[0], CultureInfo.InvariantCulture), parts[1], parts[2]) };
        var derived = await Derive(password, Convert.FromBase64String(salt), rounds);
        return CryptographicOperations.FixedTimeEquals(derived, Convert.FromBase64String(kept));
    }

    async Task<byte[]> Derive(string password, byte[] salt, int rounds)
    {
        if (!await _turns.WaitAsync(_patience))
            throw new Refusal(Refusal.Busy);
        try
        {
            return await Task.Run(() => Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA512, HashBytes));
        }
        finally
        {
            _turns.Release();
        }
    }
}
