namespace GAME.NET;

/// <summary>Whose game this device plays. It changes only here, and only when the server has taken somebody.</summary>
public static class DeviceAccount
{
    /// <summary>The game goes on for them from now on, also on the disk. The token that they come with is a login.</summary>
    public static void Enter(PlayerProfile profile, bool isGuest = false)
    {
        if (!PlayerData.IsServerProfileExist)
            PlayerData.NetData.Rename("", profile.ID!);
        PlayerData.Data.Keep(RecordOf(profile, isGuest));
        Stay();
    }

    /// <summary>The game that they have on the server takes the place of this one, which is put aside. False where it can't be: then all stays.</summary>
    public static bool Enter(PlayerProfile profile, SaveData save)
    {
        if (!PlayerData.KeepCopy())
            return false;
        CloudSave.Play(save, RecordOf(profile, isGuest: false));
        Stay();
        return true;
    }

    /// <summary>Nobody is logged in any more. Whoever comes back finds the game that goes on here meanwhile to be theirs.</summary>
    public static void Leave()
    {
        NetworkSystem.KeepBeforeLeaving();
        var former = PlayerData.Data.ServerProfile;
        PlayerData.Data.Keep(new() { email = former.email, country = former.country });
        NetworkSystem.IsLogined = false;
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
