using ENGINE;

namespace GAME.NET;

/// <summary>Cloud saves, up and down.</summary>
public static partial class NetworkSystem
{
    /// <summary>Uploads the game as it is now.</summary>
    public static async Work<bool> SavePlayerProfile()
    {
        var profile = new PlayerProfile(CloudSave.Pack(PlayerData.Data));
        return _serverType switch
        {
            ServerType.TCP => await SavePlayerProfileTCP(profile),
            ServerType.HTTP => await PlayerProfile.SaveData(profile) && NoteUpload(),
            _ => false,
        };
    }

    public static async Work<bool> SavePlayerProfileTCP(PlayerProfile data) => await Command("SAVE_PROFILE", OwnID, data) is not null && NoteUpload();

    /// <summary>The own account with its save, which the caller opens by <see cref="CloudSave"/>.</summary>
    public static async Work<PlayerProfile?> LoadPlayerProfile() => _serverType switch
    {
        ServerType.TCP => await LoadPlayerProfileTCP(),
        ServerType.HTTP => await PlayerProfile.GetProfile(OwnID),
        _ => null,
    };

    public static async Work<PlayerProfile?> LoadPlayerProfileTCP() => (await Command("LOAD_PROFILE", OwnID, ""))?.Read<PlayerProfile>();

    /// <summary>Somebody's cloud save as text; an empty one where there is none.</summary>
    public static async Work<string> GetProfileData(string? profileID) => (await Command("GET_PROFILE_DATA", profileID, ""))?.base64data ?? "";

    /// <summary>The time stands in the file too.</summary>
    static bool NoteUpload()
    {
        PlayerData.Data.LastSaveTimeSync = Time.LocalNow;
        PlayerData.SaveData(true);
        return true;
    }
}
