namespace SERVER;

/// <summary>Letters, with things in them.</summary>
sealed class Mail : Thing
{
    const string Letters = "GameStatistics.dbo.GameMessages";

    public Mail()
    {
        Table("GameMessages", "GameName UserID ID | RecieverID CreationTime MsgHeader MsgBody Data Price Recieved RecievedDate", "GameName RecieverID Recieved UserID CreationTime");

        // What doesn't fit into an answer comes once these are read.
        var read = May(Rules.OwnBy("RecieverID"), $"SELECT * FROM {Letters} WHERE GameName = ? AND RecieverID = ? AND Recieved = ?",
            Shared("GameMessages", "\"GameName\" = @GameName AND \"RecieverID\" = @RecieverID AND \"Recieved\" = @Recieved", "CreationTime", "", share: 1, "MsgBody", "Data"), names: "UserID");
        // Whoever got no answer sends a letter again: it is taken once, and has arrived either way. Nobody's things go to an account that isn't there.
        // What a gift is called can be reckoned, so nobody else may write by that name.
        var send = May(Rules.Honest, $"INSERT INTO {Letters} (ID, GameName, UserID, RecieverID, CreationTime, MsgHeader, MsgBody, Data, Price, Recieved) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?)", """
            INSERT INTO "GameMessages" ("ID", "GameName", "UserID", "RecieverID", "CreationTime", "MsgHeader", "MsgBody", "Data", "Price", "Recieved")
            SELECT @ID, @GameName, @UserID, @RecieverID, @CreationTime, @MsgHeader, @MsgBody, @Data, @Price, @Recieved
            WHERE EXISTS (SELECT 1 FROM "UserProfiles" WHERE "GameName" = @GameName AND "UserID" = @RecieverID) AND (@UserID = @RecieverID OR @ID NOT LIKE 'GIFT %')
                OR EXISTS (SELECT 1 FROM "GameMessages" WHERE "GameName" = @GameName AND "UserID" = @UserID AND "ID" = @ID)
            ON CONFLICT ("GameName", "UserID", "ID") DO UPDATE SET "ID" = excluded."ID"
            """);
        May(Rules.OwnBy("RecieverID"), $"UPDATE {Letters} SET RecievedDate = ?, Recieved = ? WHERE GameName = ? AND ID = ? AND UserID = ? AND RecieverID = ?");
        Moved($"UPDATE {Letters} SET UserID = ? WHERE UserID = ? AND GameName = ?");
        Moved($"UPDATE {Letters} SET RecieverID = ? WHERE RecieverID = ? AND GameName = ?");

        Asks("GET_RECIEVED_MESSAGES", async (call, package) =>
        {
            var receiver = string.IsNullOrEmpty(package.ID) ? call.Player.User : package.ID;
            var withRead = bool.TryParse(Payloads.FromGraph<PlayerProfile>(package.base64data).base64data, out var wanted) && wanted;
            var letters = new List<GameMail>();
            foreach (var isRead in withRead ? (bool[])[false, true] : [false])
                letters.AddRange((await call.Run(read, new() { ["RecieverID"] = receiver, ["Recieved"] = isRead })).Table!.Each(LetterOf));
            return Payloads.Json(new { Items = letters });
        });
        Tells("SEND_MESSAGE", (call, package) =>
        {
            var letter = Payloads.FromJson<GameMail>(Payloads.FromGraph<PlayerProfile>(package.base64data).base64data);
            return call.Run(send, new()
            {
                ["ID"] = letter.ID, ["UserID"] = letter.senderID, ["RecieverID"] = letter.recieverID, ["CreationTime"] = letter.time, ["MsgHeader"] = letter.header,
                ["MsgBody"] = letter.body, ["Data"] = letter.base64data ?? "", ["Price"] = (long)letter.price, ["Recieved"] = letter.recieved,
            });
        });
    }

    static GameMail LetterOf(Row row) => new()
    {
        ID = row.Text("ID"), time = row.Time("CreationTime"), recievedTime = row.Time("RecievedDate"), senderID = row.Text("UserID"), recieverID = row.Text("RecieverID"),
        senderName = row.Text("NickName"),
        header = row.Text("MsgHeader"), body = row.Text("MsgBody"), base64data = row.Text("Data"), price = row.Number("Price"), recieved = row.Flag("Recieved"),
    };
}
