using ENGINE;

namespace GAME.NET;

/// <summary>Logging in and registering. The given profile's password becomes the token to keep.</summary>
public static partial class NetworkSystem
{
    /// <summary>The server has heard too many wrong passwords from here, and tries none for a minute.</summary>
    public static bool HasToWait { get; internal set; }

    public static async Work<bool> Login(PlayerProfile profile) => await IsKnown(profile) == true;

    /// <summary>The same; none where nobody says yes or no. Then whoever is logged in stays so.</summary>
    internal static async Work<bool?> IsKnown(PlayerProfile profile) => _serverType == ServerType.TCP ? await IsLogin(profile) : NoteLogin(await PlayerProfile.Login(profile));

    public static async Work<bool?> IsLogin(PlayerProfile data)
    {
        var answer = await Send("LOGIN", OwnID, data);
        data.password = answer?.session ?? data.password;
        HasToWait = answer?.errorCode == "BUSY";
        return NoteLogin(Accepted(answer, "LOGIN") is not null ? true : answer?.errorCode == "LOGIN" ? false : null);
    }

    static bool? NoteLogin(bool? isKnown)
    {
        IsLogined = isKnown ?? IsLogined;
        return isKnown;
    }

    public static async Work<bool> RegisterPlayerProfile(PlayerProfile playerProfile)
    {
        if (_serverType != ServerType.TCP)
            return await PlayerProfile.RegisterProfile(playerProfile);
        if (await Command("REGISTER_PROFILE", playerProfile.ID, playerProfile) is not { } answer)
            return false;
        playerProfile.password = answer.session ?? playerProfile.password;
        return PlayerData.Data.ServerProfile.isServerSynchronized = true;
    }

    /// <summary>Registers the account that the device's record describes.</summary>
    public static async Work<bool> RegisterPlayerProfile() => _serverType switch
    {
        ServerType.TCP => await RegisterPlayerProfileTCP(),
        ServerType.HTTP => await Register(PlayerProfile.RegisterProfile),
        _ => false,
    };

    public static Work<bool> RegisterPlayerProfileTCP() => Register(static async profile =>
    {
        var answer = await Command("REGISTER_PROFILE", OwnID, profile);
        profile.password = answer?.session ?? profile.password;
        return answer is not null;
    });

    /// <summary>False also where the server doesn't answer.</summary>
    public static async Work<bool> CheckHasAccount(string? accountID) => _serverType == ServerType.TCP
        ? await Command("CHECK_HAS_ACCOUNT", OwnID, new PlayerProfile(BinarySerializator.SerializeData(accountID ?? "")), "HAS ACCOUNT CHECK") is { IsTrue: true }
        : await PlayerProfile.HasProfile(accountID);

    static async Work<bool> Register(Func<PlayerProfile, Work<bool>> register)
    {
        var (record, profile) = (PlayerData.Data.ServerProfile, new PlayerProfile((string?)null));
        if (!await register(profile))
            return false;
        (record.password, record.isServerSynchronized) = (profile.password, true);
        return true;
    }
}
