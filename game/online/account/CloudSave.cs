namespace GAME.NET;

/// <summary>The whole game as it lies on the server. Everything that uploads, opens or plays one does it here.</summary>
public static class CloudSave
{
    /// <summary>The save as text, without the secret of its account: friends may look at it.</summary>
    public static string Pack(SaveData save)
    {
        var (account, secret) = (save.ServerProfile, save.ServerProfile.password);
        account.password = null;
        try
        {
            return BinarySerializator.SerializeData(save);
        }
        finally
        {
            account.password = secret;
        }
    }

    /// <summary>None where the text is empty, or no save that this game can read.</summary>
    public static SaveData? Open(string? text) => string.IsNullOrEmpty(text) ? null : BinarySerializator.DeserializeData<SaveData>(text);

    /// <summary>Goes on with that save. This device's account stays its own.</summary>
    public static void Play(SaveData save)
    {
        save.Keep(PlayerData.Data.ServerProfile);
        PlayerData.ReinitSaveData(save);
    }
}
