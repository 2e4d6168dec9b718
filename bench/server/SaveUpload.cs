/*
 * Each round of 128 uploads sends the same save either through the game server or to a route on
 * the bare web server, which writes it to the same database file. Both ways update the row of
 * player p0 to p7, which the base class registers before the measuring starts.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace BENCH.SERVER;

/// <summary>Players who upload a game of 60 kB.</summary>
sealed class SaveUpload : WebRound
{
    /// <summary>
    /// Base64 makes 4 characters of every 3 bytes, so 60,000 bytes travel and are stored as 80,000
    /// characters.
    /// </summary>
    static readonly string _save = Convert.ToBase64String(new byte[60_000]);

    readonly SemaphoreSlim _turn = new(1);

    public override string Name => "server: save upload";
    public override string Aim => "3";

    protected override Task Asked(int player) => Ask(player, Texts.Save($"p{player}", _save));
    protected override Task AskedBare(int player) => Web.PostAsync($"{BareAddress}/save/p{player}", new StringContent(_save));

    protected override void Map(WebApplication bare) => bare.MapPost("/save/{who}", async (string who, HttpRequest request) =>
    {
        var text = await new StreamReader(request.Body).ReadToEndAsync();
        // The body is read before the wait, so a slow upload doesn't hold up the others; only the
        // database write goes one at a time.
        await _turn.WaitAsync();
        try
        {
            using var open = Open();
            using var command = open.CreateCommand();
            command.CommandText = "UPDATE \"UserProfiles\" SET \"SaveData\" = @Save WHERE \"GameName\" = 'Far Camp' AND \"UserID\" = @UserID";
            command.Parameters.AddWithValue("Save", text);
            command.Parameters.AddWithValue("UserID", who);
            return command.ExecuteNonQuery();
        }
        finally
        {
            _turn.Release();
        }
    });
}
