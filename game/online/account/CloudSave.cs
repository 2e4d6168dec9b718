namespace GAME.NET;

/// <summary>The whole game as it lies on the server. Everything that uploads, opens or plays one does it here.</summary>
public static class CloudSave
{
    /// <summary>The save as text, without the secret of its account: friends may look at it. By the time a game knows its own again.</summary>
    public static string Pack(SaveData save, DateTime time)
    {
        var (account, secret, before) = (save.ServerProfile, save.ServerProfile.password, save.LastSaveTimeSync);
        (account.password, save.LastSaveTimeSync) = (null, time);
        try
        {
            return BinarySerializator.SerializeData(save);
        }
        finally
        {
            (account.password, save.LastSaveTimeSync) = (secret, before);
        }
    }

    /// <summary>None where the text is empty, or no save that this game can read.</summary>
    public static SaveData? Open(string? text) => string.IsNullOrEmpty(text) ? null : BinarySerializator.DeserializeData<SaveData>(text);

    /// <summary>Whether this game was there before, and has only gone on since.</summary>
    public static bool IsOwn(SaveData? there) => there is { LastSaveTimeSync: var time } && time > default(DateTime) && (time == PlayerData.Data.LastSaveTimeSync || time == PlayerData.Data.UnansweredUpload);

    /// <summary>Goes on with that save. This device's account stays its own.</summary>
    public static void Play(SaveData save) => Play(save, PlayerData.Data.ServerProfile);

    /// <summary>The same for somebody else who has logged in here.</summary>
    public static void Play(SaveData save, ServerProfile account)
    {
        save.Keep(account);
        PlayerData.ReinitSaveData(save);
        PlayerData.NetData.RecievedMails.AskForAll();
        NetworkSystem.Cloud = CloudState.UNKNOWN;
    }
}
