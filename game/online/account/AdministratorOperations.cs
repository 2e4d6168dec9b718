using System.Globalization;
using ENGINE;

namespace GAME.NET;

/// <summary>What an administrator asks about accounts, and which version of the game is the current one.</summary>
public static partial class NetworkSystem
{
    /// <summary>-1 where nobody says.</summary>
    public static async Work<int> GetProfilesCount() => await Command("GET_PROFILE_COUNT", "", "") is { } answer
        && int.TryParse(answer.base64data, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) ? count : -1;

    public static async Work<NetworkFriends?> GetAllProfiles()
    {
        if (await Send("GET_ALL_PROFILES", OwnID, new PlayerProfile((string?)null)) is not { } answer)
            return null;
        if (answer.result)
            return answer.ReadJson<NetworkFriends>();
        GameLog.LogError(answer.errorCode ?? "");
        return null;
    }

    public static async Work<bool> SetProfileRole(string? profileID, string role) => await Send("SET_PROFILE_ROLE", profileID, role) is { result: true };

    /// <summary>Makes this version of the game the current one.</summary>
    public static async Work<bool> SetGameVersion() => await Command("GAMEVERSION_SET", OwnID, new PlayerProfile((string?)null), "SET GAME VERSION") is not null;

    /// <summary>None where the server has none, or doesn't answer.</summary>
    public static async Work<string?> GetVersion() => _serverType switch
    {
        ServerType.TCP => await GetGameVersion(),
        ServerType.HTTP => (await NetworkGameControl.GetGameVersion()).Get<string>(NetworkGameControl.GameVersion),
        _ => "0.0.0",
    };

    public static async Work<string?> GetGameVersion() => (await Command("GAMEVERSION_GET", OwnID, new PlayerProfile((string?)null), "GET GAME VERSION"))?.Read<string>();
}
