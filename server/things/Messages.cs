namespace SERVER;

/// <summary>What an administrator says to all, in each language.</summary>
sealed class Messages : Thing
{
    public Messages()
    {
        Table("ServerGlobalMessages", "| GameName Message Language");
        Anyone("SELECT * FROM GameStatistics.dbo.ServerGlobalMessages WHERE GameName = ?");
        Anyone("SELECT * FROM ServerGlobalMessages WHERE GameName = ?");
        Admin("INSERT INTO ServerGlobalMessages (GameName, Message, Language) VALUES (?, ?, ?)");
        // It is done, too, where nothing was said.
        May(Rules.Admin, "DELETE FROM ServerGlobalMessages WHERE GameName = ?", static async (call, values) =>
            await call.Database.Write("DELETE FROM \"ServerGlobalMessages\" WHERE \"GameName\" = @GameName", values) >= 0);
    }
}
