using ENGINE;

namespace GAME.NET;

/// <summary>Cloud saves, up and down.</summary>
public static partial class NetworkSystem
{
    /// <summary>Nobody who quits waits longer for a server that doesn't answer.</summary>
    const double SecondsToKeep = 2;

    /// <summary>The upload that is on its way, and the next, which all share who ask meanwhile.</summary>
    static Work<CloudState>? _keeping, _next;

    /// <summary>The state below has changed.</summary>
    public static event Action? OnCloudEvent;

    /// <summary>How this device and its account stood when the server last said so.</summary>
    public static CloudState Cloud
    {
        get;
        internal set
        {
            if (value == field)
                return;
            field = value;
            OnCloudEvent?.Invoke();
        }
    }

    /// <summary>Uploads the game as it is now.</summary>
    public static async Work<bool> SavePlayerProfile()
    {
        if (!PlayerData.CanSave)
            return false;
        var (save, own, now) = (PlayerData.Data, OwnID, Time.LocalNow);
        var profile = new PlayerProfile(CloudSave.Pack(save, now));
        save.UnansweredUpload = now;
        // A game that is ended before the answer comes still knows that one there to be its own.
        await PlayerData.Secure(onlyData: true);
        // Somebody else's account gets none of it.
        return PlayerData.Data == save && OwnID == own && _serverType switch
        {
            ServerType.TCP => await Upload(profile),
            ServerType.HTTP => await PlayerProfile.SaveData(profile),
            _ => false,
        } && NoteUpload(save, now);
    }

    public static async Work<bool> SavePlayerProfileTCP(PlayerProfile data)
    {
        var save = PlayerData.Data;
        return await Upload(data) && NoteUpload(save, Time.LocalNow);
    }

    /// <summary>The own account with its save, which the caller opens by <see cref="CloudSave"/>.</summary>
    public static Work<PlayerProfile?> LoadPlayerProfile() => LoadPlayerProfile(null);

    /// <summary>The same of somebody who has just logged in here, and whom this device's game may not belong to.</summary>
    public static async Work<PlayerProfile?> LoadPlayerProfile(PlayerProfile? account) => _serverType switch
    {
        ServerType.TCP => await LoadPlayerProfileTCP(account),
        ServerType.HTTP => await PlayerProfile.GetProfile(account?.ID ?? OwnID, account?.password),
        _ => null,
    };

    public static async Work<PlayerProfile?> LoadPlayerProfileTCP(PlayerProfile? account = null) =>
        (await Command("LOAD_PROFILE", account?.ID ?? OwnID, "", session: account?.password, isSave: true))?.Read<PlayerProfile>();

    /// <summary>
    /// Uploads the game, unless somebody has gone on elsewhere since: that one must not be lost. Whatever leaves the game for others
    /// does this, so that no older one brings it back.
    /// </summary>
    public static async Work<CloudState> KeepPlayerProfile()
    {
        var save = PlayerData.Data;
        var state = await (_keeping is { IsCompleted: false } ? _next ??= KeepNext() : _keeping = KeepNow());
        // The player may go on with another game by now, which has nothing to do with whoever asked for this one.
        return PlayerData.Data == save ? state : CloudState.UNKNOWN;
    }

    /// <summary>The same for a player who leaves.</summary>
    public static void KeepBeforeLeaving()
    {
        if (IsLogined && PlayerData.CanSave && !World.Finish(KeepPlayerProfile(), SecondsToKeep))
            PlayerData.SaveData(true);
    }

    static async Work<CloudState> KeepNext()
    {
        while (_keeping is { IsCompleted: false } before)
            await before;
        _next = null;
        return await (_keeping = KeepNow());
    }

    static async Work<CloudState> KeepNow()
    {
        // A second copy of the game has nothing to keep, and the first isn't another device.
        if (!PlayerData.CanSave)
            return CloudState.UNKNOWN;
        var (save, own) = (PlayerData.Data, OwnID);
        if (await LoadPlayerProfile() is not { } there)
        {
            // The road may be blocked, or the password has changed elsewhere.
            await NETWORK_LoginHandler.TryLoginAsync();
            return CloudState.UNKNOWN;
        }
        // Somebody else may have come meanwhile.
        if (PlayerData.Data != save || OwnID != own)
            return CloudState.UNKNOWN;
        if (!string.IsNullOrEmpty(there.base64data))
        {
            var former = CloudSave.Open(there.base64data);
            if (!CloudSave.IsOwn(former))
                return Cloud = CloudState.ELSEWHERE;
            // The next upload may stay without an answer, too.
            save.LastSaveTimeSync = former!.LastSaveTimeSync;
        }
        return await SavePlayerProfile() ? CloudState.KEPT : CloudState.UNKNOWN;
    }

    /// <summary>Somebody's cloud save as text; an empty one where there is none.</summary>
    public static async Work<string> GetProfileData(string? profileID) => (await Command("GET_PROFILE_DATA", profileID, "", isSave: true))?.base64data ?? "";

    static async Work<bool> Upload(PlayerProfile data) => await Command("SAVE_PROFILE", OwnID, data, isSave: true) is not null;

    /// <summary>The time stands in the file too.</summary>
    static bool NoteUpload(SaveData save, DateTime time)
    {
        (save.LastSaveTimeSync, save.UnansweredUpload) = (time, default);
        if (save == PlayerData.Data)
        {
            Cloud = CloudState.KEPT;
            PlayerData.SaveData(true);
        }
        return true;
    }
}

/// <summary>Which game lies on the server: who knows, this one as it is now, or one that was played elsewhere since. Or it no longer takes this device's login.</summary>
public enum CloudState { UNKNOWN, KEPT, ELSEWHERE, FORGOTTEN }
