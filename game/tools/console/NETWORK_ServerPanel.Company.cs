using ENGINE;
using GAME.NET;

namespace GAME;

/// <summary>The chat, letters, clans and the auction.</summary>
public sealed partial class NETWORK_ServerPanel
{
    const int MostMembers = 10, AuctionDays = 3;

    public async Work SendChatMessage()
    {
        if (await NetworkSystem.SendChatMessage(new(_prodileID, _nickName, _message, Time.LocalNow, "", null)))
            Log.Info($"Chat message sended = {true}");
    }

    public async Work GetChatMessage()
    {
        foreach (var line in (await NetworkSystem.GetChatMessages(new(App.Product, _startTime.ToDateTime(), _endTime.ToDateTime())))?.items ?? [])
            Log.Info($"{line.time}: {line.UserID} ({line.nickName}): {line.text}");
    }

    public async Work SendMail() =>
        Log.Info($"Mail sended: {await NetworkSystem.SendMail(new(_senderID, _recieverID, _mailHeader, _mailBody, Pack(_mailItems), 0))}");

    /// <summary>Each gets things of their own, from themselves.</summary>
    public async Work SendMassMail()
    {
        foreach (var reciever in _recievers)
        {
            var isSent = await NetworkSystem.SendMail(new(reciever, reciever, _mailHeader, _mailBody, Pack(_mailItems), 0));
            Log.Info($"Mail sended: {isSent} to {reciever}");
        }
    }

    public async Work GetMail(string userID)
    {
        foreach (var mail in (await NetworkSystem.CollectMails(userID, includeReaded: true))?.Items ?? [])
            Log.Info($"{mail}");
    }

    public async Work CreateClan() => Tell(await Send(Sql.Text(
        $"INSERT INTO GameClans (ID, GameName, ClanName, ClanLeaderUserID, CreateDate, Message, Data, MaxMembers) VALUES ({_clanID}, {App.Product}, {_clanName}, {_clanLeaderID}, {Time.LocalNow}, {_clanMessage}, {""}, {MostMembers})")));

    public async Work GetClan()
    {
        if (await Rows(Sql.Text($"SELECT * FROM GameClans WHERE ID = {_clanID} AND GameName = {App.Product}")) is not { } table)
            return;
        for (var row = 0; row < table.Count; row++)
            foreach (var column in table.columns)
                Log.Info($"{column}: {table.Text(row, column)}");
    }

    /// <summary>So many clans from a place on, by their IDs.</summary>
    public async Work GetClanList(int from, int to)
    {
        if (await Rows(Sql.Text($"SELECT * FROM GameClans WHERE GameName = {App.Product} ORDER BY ID ASC OFFSET {from:n} ROWS FETCH NEXT {to:n} ROWS ONLY")) is not { } table)
            return;
        for (var row = 0; row < table.Count; row++)
            Log.Info($"Clan: {table.Text(row, "ID")}");
    }

    public async Work AddClanMemberApplication() => Log.Info($"Result: {await NetworkClanApplication.Send(new(_clanID, _clanMemberID))}");

    public async Work AddClanMember() => Tell(await Send(Sql.Text(
        $"INSERT INTO GameClanMembers (GameName, ClanID, UserID, RegisterDate, Role) VALUES ({App.Product}, {_clanID}, {_clanMemberID}, {Time.LocalNow}, {_clanMemberRole})")));

    /// <summary>Offers the first thing of the letter to all, for what it is worth.</summary>
    public async Work SetAuctionItem()
    {
        if (_mailItems.FirstOrDefault()?.Generate() is not { } stack)
            return;
        var item = new AuctionItem(stack) { ItemPriceType = "PLAYER_SOFT_MONEY", ItemPrice = (int)Math.Min(stack.ItemSO?.PriceStruct.Price ?? 0, int.MaxValue) };
        (item.BuyoutPrice, item.UntilDate) = (item.ItemPrice, item.RegisterDate.AddDays(AuctionDays));
        Log.Info($"Result: {await NetworkAuction.SetAuctionItem(item)}");
    }

    /// <summary>Things by letter. What chance decides against isn't in it.</summary>
    static string Pack(List<GeneratedItemContainer> items)
    {
        var attachments = new List<GameMailAttachment>();
        foreach (var item in items)
            if (item.Generate() is { } stack)
            {
                var attachment = new GameMailAttachment();
                attachment.AddItem(stack);
                attachments.Add(attachment);
            }
        return JSONSerializator.SerializeData(attachments);
    }

    static void Tell(NetworkQuery? answer) => Log.Info(answer is null ? "Null query!" : $"{answer.result} - {answer.base64data}");

    static async Work<ResultTable?> Rows(string sql)
    {
        if (await Ask(sql) is not { } answer)
        {
            Log.Info("Null query!");
            return null;
        }
        Log.Info($"Result: {answer.result} base64: {answer.base64data} sql: {answer.sqlCommand} getData: {answer.getData}");
        if (!string.IsNullOrEmpty(answer.base64data))
            return NetworkSystem.ReadTable(answer);
        Log.Info("No data in query!");
        return null;
    }
}
