namespace SERVER;

/// <summary>What players do, a row for each time.</summary>
sealed class Statistics : Thing
{
    /// <summary>Games send no more at once: one writes at a time, and everybody else would wait.</summary>
    const int Most = 1000, MostLetters = 1 << 20;

    public Statistics()
    {
        Table("GameStatistics", "| UserID GameName EventName EventParameter EventValue DateTime Language DeviceType GameVersion DeviceID");
        var add = Own("INSERT INTO GameStatistics.dbo.GameStatistics (UserID, GameName, EventName, EventParameter, EventValue, DateTime, Language, DeviceType, GameVersion, DeviceID) "
            + "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)");

        Does("EVENTS", (call, package) =>
        {
            var text = Payloads.FromGraph<string>(package.base64data);
            if (text.Length > MostLetters || Payloads.FromJson<NetworkGameEvents>(text)._items is not { Count: <= Most } events)
                throw new Refusal(Refusal.Failed);
            return call.RunAll(add, [.. events.Select(one => new Values
            {
                ["UserID"] = one.userID, ["GameName"] = one.gameID, ["EventName"] = one.eventName, ["EventParameter"] = one.eventParameter, ["EventValue"] = one.eventValue,
                ["DateTime"] = one.dateTime, ["Language"] = one.language, ["DeviceType"] = one.deviceType, ["GameVersion"] = one.gameVersion, ["DeviceID"] = one.deviceID,
            })]);
        });
    }
}
