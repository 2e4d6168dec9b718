using ENGINE;

namespace GAME.NET;

/// <summary>A word that brings a gift for a while. What it brings is written like the things in a letter.</summary>
[Serializable]
public sealed class GameActivateCode(string? gameName, string? codeID, string? data, DateTime start, DateTime end)
{
    public string? gameName = gameName;
    public string? codeID = codeID;
    public string? data = data;
    public DateTime start = start;
    public DateTime end = end;

    /// <summary>To ask for it.</summary>
    public GameActivateCode(string? gameName, string? codeID) : this(gameName, codeID, null, default, default) { }

    public GameActivateCode(ResultTable table, int row)
        : this(table.Text(row, "GameName"), table.Text(row, "CodeID"), table.Text(row, "Data"), table.Time(row, "StartDate"), table.Time(row, "EndDate")) { }

    /// <summary>Over the web only those that count now are told.</summary>
    public static async Work<GameActivateCode?> GetActivationCode(GameActivateCode key)
    {
        var now = NetworkSystem.ServerTime;
        var found = await NetworkSystem.GetHTTPTable(new()
        {
            getData = true,
            sqlCommand = Sql.Text($"SELECT * FROM GameStatistics.dbo.GameActivationCodes WHERE GameName = {key.gameName} AND CodeID = {key.codeID} AND StartDate < {now} AND EndDate > {now}"),
        });
        return found?.Read(static (table, row) => new GameActivateCode(table, row)).FirstOrDefault();
    }

    public override string ToString() => $"ID: {codeID} ({start} - {end})";
}

/// <summary>The codes that this save has had its gifts for.</summary>
[Serializable]
public sealed class ActivatedGameCodes
{
    const string Key = "GAME_ACTIVETED_CODES";

    readonly List<string> _items = [];

    public static ActivatedGameCodes Instance => GameServices.GetOrCreate<ActivatedGameCodes>(Key);

    public bool Has(string code) => _items.Contains(code);

    public void Add(string code)
    {
        if (!Has(code))
            _items.Add(code);
    }
}

public static partial class NetworkSystem
{
    /// <summary>None where there is no such code, or no answer. By commands also one that has run out is told.</summary>
    public static async Work<GameActivateCode?> GetGameActivateCode(GameActivateCode key) => _serverType == ServerType.TCP
        ? (await Command("GET_GAME_ACTIVATE_CODE", OwnID, key))?.Read<GameActivateCode>()
        : await GameActivateCode.GetActivationCode(key);

    /// <summary>Lets everybody use a code. It is known in capitals, however it is typed.</summary>
    public static async Work<bool> SendGameActivateCode(GameActivateCode record) => await Command("SEND_GAME_ACTIVATE_CODE", App.Product,
        new GameActivateCode(record.gameName, record.codeID?.ToUpperInvariant(), record.data, record.start, record.end), "SEND GAME ACTIVATE CODES") is not null;
}
