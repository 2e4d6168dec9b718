using ENGINE;

namespace GAME.NET;

/// <summary>A guest who takes a name of their own.</summary>
public static partial class NetworkSystem
{
    /// <summary>
    /// Gives the guest's account the chosen name and password. All that it has on the server goes along with it. The caller
    /// then puts the chosen profile into the device's record.
    /// </summary>
    public static async Work<bool> SetFromGuestProfile(PlayerProfile guestProfile, PlayerProfile constProfile)
    {
        var isDone = _serverType == ServerType.TCP ? await Convert(guestProfile, constProfile) : await PlayerProfile.ConvertFromGuestProfile(guestProfile, constProfile);
        // Where only the answer was lost, the guest is gone and the new name is there.
        if (!isDone && (await Login(guestProfile) || !await Login(constProfile)))
            return false;
        // The guest's own token has ended with its name.
        var record = PlayerData.Data.ServerProfile;
        (record.isServerSynchronized, record.isGuest, record.password) = (true, false, constProfile.password);
        PlayerData.NetData.Rename(guestProfile.ID!, constProfile.ID!);
        Outbox.Instance.Rename(guestProfile.ID, constProfile.ID);
        if (_serverType != ServerType.TCP)
        {
            await LeaderboardTable.ConvertFromGuestProfile(guestProfile, constProfile);
            await NetworkFriends.ConvertFromGuestProfile(guestProfile, constProfile);
            await GameMails.ConvertFromGuestProfile(guestProfile, constProfile);
        }
        return true;
    }

    static async Work<bool> Convert(PlayerProfile guestProfile, PlayerProfile constProfile)
    {
        guestProfile.base64data = BinarySerializator.SerializeData(constProfile);
        if (await Command("SET_FROM_GUEST_PROFILE", guestProfile.ID, guestProfile) is not { } answer)
            return false;
        constProfile.password = answer.session ?? constProfile.password;
        return true;
    }
}
