namespace SERVER;

/// <summary>What players do, a row for each time.</summary>
sealed class Statistics : Thing
{
    public Statistics()
    {
        Table("GameStatistics", "| UserID GameName EventName EventParameter EventValue DateTime Language DeviceType GameVersion DeviceID");
        var add = Own("INSERT INTO GameStatistics.dbo.GameStatistics (UserID, GameName, EventName, EventParameter, EventValue, DateTime, Language, DeviceType, GameVersion, DeviceID) "
            + "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)");

        Does("EVENTS", (call, package) => call.RunAll(add, [.. Payloads.FromJson<NetworkGameEvents>(Payloads.FromGraph<string>(package.base64data))._items.Select(one => new Values
        {
            ["UserID"] = one.userID, ["GameName"] = one.gameID, ["EventName"] = one.eventName, ["EventParameter"] = one.eventParameter, ["EventValue"] = one.eventValue,
            ["DateTime"] = one.dateTime, ["Language"] = one.language, ["DeviceType"] = one.deviceType, ["GameVersion"] = one.gameVersion, ["DeviceID"] = one.deviceID,
        })]));
    }
}
