using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace BENCH.SERVER;

/// <summary>Players who look whether somebody has said something.</summary>
sealed class ChatPoll : WebRound
{
    readonly DateTime _since = DateTime.Now.AddMinutes(-1);

    public override string Name => "server: chat poll";
    public override string Aim => "2";

    protected override async Task Begin()
    {
        for (var i = 0; i < 20; i++)
            await Ask(0, Texts.Say("p0", $"Hello number {i}"));
    }

    protected override Task Asked(int player) => Ask(player, Texts.Poll(_since));
    protected override Task AskedBare(int player) => Web.GetStringAsync(BareAddress + "/poll");

    protected override void Map(WebApplication bare) => bare.MapGet("/poll", () =>
    {
        using var open = Open();
        using var command = open.CreateCommand();
        command.CommandText = "SELECT * FROM \"GameChat\" WHERE \"GameName\" = 'Far Camp' AND \"Time\" > @Since ORDER BY \"Time\" DESC LIMIT 100";
        command.Parameters.AddWithValue("Since", _since);
        using var reader = command.ExecuteReader();
        var rows = new List<Dictionary<string, string?>>();
        while (reader.Read())
            rows.Add(Enumerable.Range(0, reader.FieldCount).ToDictionary(reader.GetName, i => reader.IsDBNull(i) ? null : reader.GetString(i)));
        return Results.Json(rows);
    });
}
