namespace SERVER;

/// <summary>Clans, who is in them, and who would like to be. Nobody is in two.</summary>
sealed class Clans : Thing
{
    const string Members =
        "(SELECT COUNT(GameClanMembers.UserID) FROM GameClanMembers WHERE GameClanMembers.ClanID = GameClans.ID AND GameClanMembers.GameName = GameClans.GameName) AS CurrentMembers";

    public Clans()
    {
        Table("GameClans", "GameName ID | ClanName ClanLeaderUserID CreateDate Message Data MaxMembers Icon");
        Table("GameClanMembers", "GameName UserID | ClanID RegisterDate Role", "GameName ClanID");
        Table("GameClanApplication", "GameName ClanID UserID | SendDate");

        var leads = Leads("\"ID\" = @ID");

        May(Rules.OwnBy("ClanLeaderUserID"), "INSERT INTO GameClans (ID, GameName, ClanName, ClanLeaderUserID, CreateDate, Message, Data, MaxMembers) VALUES (?, ?, ?, ?, ?, ?, ?, ?)", Found);
        May(leads, "UPDATE GameClans SET Icon = ? WHERE GameName = ? AND ID = ?");
        May(leads, "UPDATE GameClans SET Message = ? WHERE GameName = ? AND ID = ?");
        Player($"SELECT GameClans.*, {Members} FROM GameClans WHERE GameName = ? ORDER BY ID ASC OFFSET # ROWS FETCH NEXT # ROWS ONLY", names: "ClanLeaderUserID");
        Player($"SELECT GameClans.*, {Members} FROM GameClans WHERE GameName = ? AND ID = ?", names: "ClanLeaderUserID");
        Player($"SELECT GameClans.*, GameClanMembers.ClanID, {Members} FROM GameClanMembers LEFT JOIN GameClans "
            + "ON GameClanMembers.ClanID = GameClans.ID AND GameClanMembers.GameName = GameClans.GameName WHERE GameClanMembers.GameName = ? AND GameClanMembers.UserID = ?", names: "ClanLeaderUserID");
        Player("SELECT * FROM GameClans WHERE ID = ? AND GameName = ?");
        Player("SELECT * FROM GameClans WHERE GameName = ? ORDER BY ID ASC OFFSET # ROWS FETCH NEXT # ROWS ONLY");

        May(Leads("\"ID\" = @ClanID"), "INSERT INTO GameClanMembers (GameName, ClanID, UserID, RegisterDate, Role) VALUES (?, ?, ?, ?, ?)", TakeIn);
        May(LeadsOrIs("GameClanMembers"), "DELETE FROM GameClanMembers WHERE GameName = ? AND UserID = ?", Go);
        Player("SELECT * FROM GameClanMembers WHERE GameName = ? AND ClanID = ?", names: "UserID");

        Own("INSERT INTO GameClanApplication (GameName, ClanID, UserID, SendDate) VALUES (?, ?, ?, ?)",
            "INSERT INTO \"GameClanApplication\" (\"GameName\", \"ClanID\", \"UserID\", \"SendDate\") SELECT \"GameName\", \"ID\", @UserID, @SendDate FROM \"GameClans\" WHERE \"GameName\" = @GameName AND \"ID\" = @ClanID");
        May(LeadsOrIs("GameClanApplication"), "DELETE FROM GameClanApplication WHERE GameName = ? AND UserID = ?");
        Own("SELECT * FROM GameClanApplication WHERE GameName = ? AND UserID = ?");
        Player("SELECT * FROM GameClanApplication WHERE GameName = ? AND ClanID = ?", names: "UserID");
    }

    /// <summary>Whoever leads a clan of which this holds, and the administrator.</summary>
    static Rule Leads(string which) => new(async (call, values) => call.Asker!.Role == Rules.Administrator
        || (await call.Database.Read($"SELECT \"ID\" FROM \"GameClans\" WHERE \"GameName\" = @GameName AND \"ClanLeaderUserID\" = @Asker AND {which}", values)).Count > 0);

    /// <summary>Whoever leads a clan that has the player in this list, and the player.</summary>
    static Rule LeadsOrIs(string list)
    {
        var leads = Leads($"\"ID\" IN (SELECT \"ClanID\" FROM \"{list}\" WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID)");
        return new(async (call, values) => values.Text("UserID") == call.Asker!.User || await leads.Allows(call, values));
    }

    /// <summary>Whoever founds a clan is in it at once. Somebody who is in another can't.</summary>
    static Task<Answer> Found(Call call, Values values) => call.Database.Together<Answer>(async connection =>
    {
        await connection.Write("INSERT INTO \"GameClans\" (\"ID\", \"GameName\", \"ClanName\", \"ClanLeaderUserID\", \"CreateDate\", \"Message\", \"Data\", \"MaxMembers\") "
            + "VALUES (@ID, @GameName, @ClanName, @ClanLeaderUserID, @CreateDate, @Message, @Data, @MaxMembers)", values);
        await connection.Write("INSERT INTO \"GameClanMembers\" (\"GameName\", \"UserID\", \"ClanID\", \"RegisterDate\", \"Role\") VALUES (@GameName, @ClanLeaderUserID, @ID, @CreateDate, 'LEADER')", values);
        return true;
    });

    /// <summary>The leader, who is in already, or somebody who has asked to join. An administrator takes in anybody.</summary>
    static async Task<Answer> TakeIn(Call call, Values values)
    {
        var leads = await call.Database.Read("SELECT \"ID\" FROM \"GameClans\" WHERE \"GameName\" = @GameName AND \"ID\" = @ClanID AND \"ClanLeaderUserID\" = @UserID", values);
        if (leads.Count > 0)
            return true;
        var asked = call.Player.Role == Rules.Administrator ? ""
            : " WHERE EXISTS (SELECT 1 FROM \"GameClanApplication\" WHERE \"GameName\" = @GameName AND \"ClanID\" = @ClanID AND \"UserID\" = @UserID)";
        return await call.Database.Write("INSERT INTO \"GameClanMembers\" (\"GameName\", \"UserID\", \"ClanID\", \"RegisterDate\", \"Role\") "
            + $"SELECT @GameName, @UserID, @ClanID, @RegisterDate, @Role{asked} ON CONFLICT DO NOTHING", values) > 0;
    }

    /// <summary>Where a leader goes, whoever has been there longest leads on. Without anybody the clan is no more.</summary>
    static Task<Answer> Go(Call call, Values values) => call.Database.Together<Answer>(async connection =>
    {
        var isGone = await connection.Write("DELETE FROM \"GameClanMembers\" WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID", values) > 0;
        if ((await connection.Read("SELECT \"ID\" FROM \"GameClans\" WHERE \"GameName\" = @GameName AND \"ClanLeaderUserID\" = @UserID", values)).First is not { } led)
            return isGone;
        values["ClanID"] = led.Text("ID");
        var others = await connection.Read("SELECT \"UserID\" FROM \"GameClanMembers\" WHERE \"GameName\" = @GameName AND \"ClanID\" = @ClanID ORDER BY \"RegisterDate\" LIMIT 1", values);
        values["Heir"] = others.First?.Text("UserID");
        foreach (var deed in (string[])(others.Count > 0
            ? ["UPDATE \"GameClanMembers\" SET \"Role\" = 'LEADER' WHERE \"GameName\" = @GameName AND \"UserID\" = @Heir",
                "UPDATE \"GameClans\" SET \"ClanLeaderUserID\" = @Heir WHERE \"GameName\" = @GameName AND \"ID\" = @ClanID"]
            : ["DELETE FROM \"GameClanApplication\" WHERE \"GameName\" = @GameName AND \"ClanID\" = @ClanID",
                "DELETE FROM \"GameClans\" WHERE \"GameName\" = @GameName AND \"ID\" = @ClanID"]))
            await connection.Write(deed, values);
        return isGone;
    });
}
