using ENGINE;

namespace GAME.NET;

/// <summary>What the server says to all players of the game.</summary>
public static class NetworkGameControl
{
    public const string GameVersion = "GameVersion", LastUpdateTime = "LastUpdateTime", Data = "Data";

    /// <summary>The current version, since when, and what goes with it; empty where the server has none.</summary>
    public static async Work<Structure> GetGameVersion()
    {
        var version = new Structure();
        if (await NetworkSystem.GetHTTPTable(new() { getData = true, sqlCommand = Sql.Text($"SELECT * FROM GameStatistics.dbo.GameUpdateProfile WHERE GameName = {App.Product}") }) is not { Count: > 0 } table)
            return version;
        version.Set(GameVersion, table.Text(0, GameVersion));
        version.Set(LastUpdateTime, table.Time(0, LastUpdateTime));
        version.Set(Data, table.Text(0, Data));
        return version;
    }

    /// <summary>What is said to everybody, in each of its languages. No texts where nothing is said, or nobody answers.</summary>
    public static async Work<LocalizationTextData> GetGameGlobalMessage()
    {
        var message = new LocalizationTextData();
        if (await NetworkSystem.GetHTTPTable(new() { getData = true, sqlCommand = Sql.Text($"SELECT * FROM GameStatistics.dbo.ServerGlobalMessages WHERE GameName = {App.Product}") }) is { } table)
            foreach (var (language, text) in table.Read(static (table, row) => (Utils.GetEnumByName<LanguageCode>(table.Text(row, "Language")), table.Text(row, "Message"))))
                message.Add(language, text);
        return message;
    }

    /// <summary>In the player's language; empty where nothing is said in it.</summary>
    public static async Work<string> GetGameGlobalMessageByLanguage() => (await GetGameGlobalMessage()).Text;
}

/// <summary>Tells a scene what the server says to everybody.</summary>
public sealed class NetworkServerMessageHandler : SceneComponent
{
    /// <summary>Until the server has answered.</summary>
    public SceneEvent<string> OnInitEvent = new();
    public SceneEvent<string> OnMessageEvent = new();

    public void Init()
    {
        OnInitEvent.Invoke("NO SERVER MESSAGE");
        GetServerMessage();
    }

    public void GetServerMessage() => _ = Tell();

    async Work Tell()
    {
        var part = new Link<NetworkServerMessageHandler>(this);
        var message = await NetworkGameControl.GetGameGlobalMessageByLanguage();
        if (part.Value is not null)
            OnMessageEvent.Invoke(message);
    }
}
