namespace SERVER;

/// <summary>Words that bring a gift for a while.</summary>
sealed class GiftCodes : Thing
{
    public GiftCodes()
    {
        var table = Table("GameActivationCodes", "GameName CodeID | Data StartDate EndDate");
        Player("SELECT * FROM GameStatistics.dbo.GameActivationCodes WHERE GameName = ? AND CodeID = ? AND StartDate < ? AND EndDate > ?");

        // Run out or not, so that the game can say which.
        Asks("GET_GAME_ACTIVATE_CODE", async (call, package) =>
        {
            await call.Demand(Rules.Player);
            var found = await call.Database.Read("SELECT * FROM \"GameActivationCodes\" WHERE \"GameName\" = @GameName AND \"CodeID\" = @CodeID",
                new() { ["GameName"] = call.Player.Game, ["CodeID"] = Payloads.FromGraph<GameActivateCode>(package.base64data).codeID });
            return found.First is { } row ? Payloads.Graph(new GameActivateCode
            {
                gameName = row.Text("GameName"), codeID = row.Text("CodeID"), data = row.Text("Data"), start = row.Time("StartDate"), end = row.Time("EndDate"),
            }) : throw new Refusal(Refusal.Failed);
        });
        Does("SEND_GAME_ACTIVATE_CODE", async (call, package) =>
        {
            await call.Demand(Rules.Admin);
            var code = Payloads.FromGraph<GameActivateCode>(package.base64data);
            return await call.Database.Write(table.Put,
                new() { ["GameName"] = call.Player.Game, ["CodeID"] = code.codeID, ["Data"] = code.data, ["StartDate"] = code.start, ["EndDate"] = code.end }) > 0;
        });
    }
}
