namespace GAME.NET;

/// <summary>Whose game this device plays. It changes only here, and only when the server has taken somebody.</summary>
public static class DeviceAccount
{
    /// <summary>
    /// Somebody without a game on the server. This one goes on for them, also on the disk, unless it is somebody else's: then they begin
    /// anew. The token that they come with is a login.
    /// </summary>
    public static bool Enter(PlayerProfile profile, bool isGuest = false)
    {
        var former = PlayerData.Data.ServerProfile;
        if (former.email != profile.ID)
        {
            if (PlayerData.IsServerProfileExist && !former.isGuest)
                return Enter(profile, new SaveData(), isGuest);
            PlayerData.NetData.Rename(former.email ?? "", profile.ID!);
        }
        PlayerData.Data.Keep(RecordOf(profile, isGuest));
        Stay();
        return true;
    }

    /// <summary>The game that they have on the server takes the place of this one, which is put aside. False where it can't be: then all stays.</summary>
    public static bool Enter(PlayerProfile profile, SaveData save, bool isGuest = false)
    {
        if (!PlayerData.KeepCopy())
            return false;
        CloudSave.Play(save, RecordOf(profile, isGuest));
        Stay();
        return true;
    }

    /// <summary>Nobody is logged in any more. Whoever comes back finds the game that goes on here meanwhile to be theirs.</summary>
    public static void Leave()
    {
        NetworkSystem.KeepBeforeLeaving();
        var former = PlayerData.Data.ServerProfile;
        PlayerData.Data.Keep(new() { email = former.email, country = former.country });
        (NetworkSystem.IsLogined, NetworkSystem.Cloud) = (false, CloudState.UNKNOWN);
        PlayerData.SaveData(onlyData: false);
    }

    static void Stay()
    {
        NetworkSystem.CanConnect = NetworkSystem.IsLogined = true;
        PlayerData.SaveData(onlyData: false);
    }

    static ServerProfile RecordOf(PlayerProfile profile, bool isGuest)
    {
        var record = new ServerProfile { isServerSynchronized = true, isGuest = isGuest, country = PlayerData.Data.ServerProfile.country };
        record.SetFromProfile(profile);
        return record;
    }
}
