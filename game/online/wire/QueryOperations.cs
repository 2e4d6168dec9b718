using ENGINE;

namespace GAME.NET;

/// <summary>Statements: most of what players share lies in tables, which are read and written by them.</summary>
public static partial class NetworkSystem
{
    /// <summary>Asks through the door that the game goes through. None where no answer comes.</summary>
    public static async Work<NetworkQuery?> ExecuteQuery(NetworkQuery networkQuery)
    {
        if (_serverType != ServerType.TCP)
            return await Post(networkQuery);
        var answer = await Command("EXECUTE_QUERY", OwnID, networkQuery, "CLAN QUERY", isSave: networkQuery.isSave);
        networkQuery.session = answer?.session ?? networkQuery.session;
        return answer?.Read<NetworkQuery>();
    }

    /// <summary>The rows that a statement asks for. None where it failed.</summary>
    public static async Work<ResultTable?> GetDataTable(NetworkQuery query)
    {
        if (_serverType != ServerType.TCP)
            return await GetHTTPTable(query);
        if (await ExecuteQuery(query) is not { } answer)
        {
            Log.Warning("Clan query is null!");
            return null;
        }
        if (string.IsNullOrEmpty(answer.base64data))
        {
            Log.Error("No data in query!");
            return null;
        }
        return ReadTable(answer);
    }

    /// <summary>The rows in an answer, as the door that the game goes through writes them.</summary>
    public static ResultTable? ReadTable(NetworkQuery answer) => string.IsNullOrEmpty(answer.base64data) ? null
        : _serverType == ServerType.TCP ? ResultTable.FromGraph(answer.base64data) : ResultTable.FromJson(answer.base64data);

    /// <summary>The same, always over the web.</summary>
    public static async Work<ResultTable?> GetHTTPTable(NetworkQuery query) => await Post(query) is { } answer ? ResultTable.FromJson(answer.base64data) : null;

    /// <summary>Whether a statement did what it says. Always over the web.</summary>
    public static async Work<bool> SetHTTPTable(NetworkQuery query) => await Post(query) is { result: true };

    static async Work<NetworkQuery?> Post(NetworkQuery query)
    {
        // No server was chosen yet, as in a scene that is played by itself.
        if (_host == "")
            return null;
        var asked = new NetworkQuery { getData = query.getData, sqlCommand = query.sqlCommand, session = query.session ?? PlayerData.Data.ServerProfile.password };
        var text = await World.Life.For(HTTPNetwork.SendPostRequest(_url, new Dictionary<string, string> { ["data"] = JSONSerializator.SerializeData(asked) }, query.isSave));
        if (string.IsNullOrEmpty(text))
        {
            GameLog.LogError("HTTP result is empty!");
            return null;
        }
        if (JSONSerializator.DeserializeData<NetworkQuery>(text) is not { } answer)
        {
            GameLog.Log("HTTP recieve string is not query!");
            return null;
        }
        query.session = answer.session ?? query.session;
        return answer;
    }
}
