using System.Globalization;
using ENGINE;

namespace GAME.NET;

/// <summary>Reads the server's times: as they are written, or in the player's own zone where they name one.</summary>
public static class ServerClock
{
    public static bool TryRead(string text, out DateTime time) => DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal, out time);
}

/// <summary>Whether the server is there, and what time it is for all who play on it.</summary>
public static partial class NetworkSystem
{
    static bool _isTimeUpdated;
    static DateTime _serverTime;

    /// <summary>How much the device is ahead of the server.</summary>
    public static TimeSpan ServerTimeDiff { get; private set; }

    /// <summary>The device's time, corrected by what the server last said. The first to ask makes the game ask the server.</summary>
    public static DateTime ServerTime
    {
        get
        {
            if (!_isTimeUpdated)
                UpdateServerTime();
            return Time.LocalNow - ServerTimeDiff;
        }
    }

    public static async Work<bool> CheckConnection()
    {
        var isThere = _serverType switch
        {
            ServerType.TCP => await IsConnectionExist(),
            ServerType.HTTP => await IsHTTPConnectionExist(),
            _ => false,
        };
        // What the server couldn't tell before, it may now.
        if (isThere && _serverTime == default)
            UpdateServerTime();
        return isThere;
    }

    public static async Work<bool> IsConnectionExist()
    {
        if (await Send("HELLO", PlayerData.Data.DeviceID, "") is not { } answer)
            return false;
        if (!answer.result)
            GameLog.LogError($"NetworkSystem: Connection error: {answer.errorCode}");
        CanConnect = true;
        return answer.result;
    }

    public static async Work<bool> IsHTTPConnectionExist()
    {
        if (string.IsNullOrEmpty(await World.Life.For(HTTPNetwork.SendGetRequest(_host + HelloPath))))
        {
            GameLog.LogError("Error HTTP connection!");
            return false;
        }
        return CanConnect = true;
    }

    /// <summary>Any program may say hello at its address; only the game's server tells its time.</summary>
    internal static async Work<bool> IsGameServer() => await AskItsTime() is not null;

    /// <summary>The device's own time where the server doesn't answer.</summary>
    public static async Work<DateTime> GetServerTime() => await AskTime() ?? Time.LocalNow;

    public static async Work<DateTime> GetHTTPServerTime() => await AskHTTPTime() ?? Time.LocalNow;

    public static void UpdateServerTime()
    {
        _isTimeUpdated = true;
        _ = Update();

        static async Work Update()
        {
            if (await AskItsTime() is { } time)
                (_serverTime, ServerTimeDiff) = (time, Time.LocalNow - time);
        }
    }

    static Work<DateTime?> AskItsTime() => _serverType == ServerType.TCP ? AskTime() : AskHTTPTime();

    static async Work<DateTime?> AskTime() =>
        await Command("SERVER_TIME", "", "") is { } answer && ServerClock.TryRead(answer.ReadJson<string>() ?? "", out var time) ? time : null;

    static async Work<DateTime?> AskHTTPTime()
    {
        var text = await World.Life.For(HTTPNetwork.SendGetRequest(_host + TimePath));
        if (string.IsNullOrEmpty(text))
            GameLog.LogError("Error HTTP server time!");
        return ServerClock.TryRead(text ?? "", out var time) ? time : null;
    }

    static void ForgetClock() => (_isTimeUpdated, _serverTime, ServerTimeDiff) = (false, default, default);
}
