using System.Reflection;

namespace SERVER;

/// <summary>Which version of each game is the current one.</summary>
sealed class Versions : Thing
{
    readonly Table _table;

    public Versions()
    {
        _table = Table("GameUpdateProfile", "GameName | GameVersion LastUpdateTime Data");
        var read = Anyone("SELECT * FROM GameStatistics.dbo.GameUpdateProfile WHERE GameName = ?");

        Asks("GAMEVERSION_GET", async (call, package) =>
            (await call.Run(read, new() { ["GameName"] = package.gameID })).Table!.First is { } row ? Payloads.Graph(row.Text("GameVersion")) : throw new Refusal(Refusal.Failed));
        Does("GAMEVERSION_SET", async (call, package) =>
        {
            await call.Demand(Rules.Admin);
            return await Set(call.Server, call.Player.Game, Payloads.FromGraph<PlayerProfile>(package.base64data).gameVersion);
        });
    }

    /// <summary>A server comes with its game, and knows that version unless it was told a newer one.</summary>
    public override async Task Begin(GameServer server)
    {
        var program = typeof(Versions).Assembly;
        var (game, own) = (program.GetCustomAttribute<AssemblyProductAttribute>()!.Product, program.GetName().Version!.ToString(3));
        var known = (await server.Database.Read("SELECT * FROM \"GameUpdateProfile\" WHERE \"GameName\" = @GameName", new() { ["GameName"] = game })).First?.Text("GameVersion");
        if (!Version.TryParse(known, out var version) || version < Version.Parse(own))
            await Set(server, game, own);
    }

    async Task<bool> Set(GameServer server, string game, string? version) =>
        await server.Database.Write(_table.Put, new() { ["GameName"] = game, ["GameVersion"] = version, ["LastUpdateTime"] = server.Now, ["Data"] = "" }) > 0;
}
