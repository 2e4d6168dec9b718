namespace SERVER;

/// <summary>Files that come with a version of the game.</summary>
sealed class Resources : Thing
{
    public Resources()
    {
        var table = Table("GameResources", "GameName GameVersion ID | Data Extension UpdateDate");

        Asks("GET_GAME_RESOURCE", async (call, package) =>
        {
            await call.Demand(Rules.Player);
            var found = await call.Database.Read("SELECT * FROM \"GameResources\" WHERE \"GameName\" = @GameName AND \"GameVersion\" = @GameVersion AND \"ID\" = @ID",
                new() { ["GameName"] = call.Player.Game, ["GameVersion"] = package.ID, ["ID"] = Payloads.FromGraph<string>(package.base64data) });
            return found.First is { } row ? Payloads.Graph(new NetworkGameResource
            {
                gameName = row.Text("GameName"), gameVersion = row.Text("GameVersion"), ID = row.Text("ID"),
                base64data = row.Text("Data"), extension = row.Text("Extension"), updateTime = row.Time("UpdateDate"),
            }) : throw new Refusal(Refusal.Failed);
        });
        Does("SET_GAME_RESOURCE", async (call, package) =>
        {
            await call.Demand(Rules.Admin);
            var file = Payloads.FromGraph<NetworkGameResource>(package.base64data);
            return await call.Database.Write(table.Put, new()
            {
                ["GameName"] = call.Player.Game, ["GameVersion"] = file.gameVersion, ["ID"] = file.ID,
                ["Data"] = file.base64data, ["Extension"] = file.extension, ["UpdateDate"] = call.Now,
            }) > 0;
        });
    }
}
