using ENGINE;

namespace GAME.NET;

/// <summary>What places on boards bring, and who has it to come.</summary>
public static class Prizes
{
    /// <summary>Its time is over, its place brings something, and nobody has had it.</summary>
    public static bool CanBeClaimed(LeaderboardEvent reached) => !reached.recieved && reached.end < NetworkSystem.ServerTime && Of(reached) is not null;

    /// <summary>The server has noted it for this game, which never heard so.</summary>
    public static bool IsOwed(LeaderboardEvent reached) => reached.recieved && AskedPrizes.Instance.Has(reached) && Of(reached) is not null;

    public static LeaderboardReward? Of(LeaderboardEvent reached) =>
        reached.LeaderboardTable?.GetRewards()?.Get(reached.position) is { rewards.Count: > 0 } reward ? reward : null;

    /// <summary>Things are packed for a letter. All else is the player's at once.</summary>
    public static (List<RewardData> Given, List<GameMailAttachment> Attachments) Deliver(List<GeneratedSerializedReward> rewards)
    {
        var (given, attachments) = (new List<RewardData>(), new List<GameMailAttachment>());
        foreach (var reward in rewards)
        {
            var isThing = reward.RewardSO?.RewardType == RewardSO.RewardBonusType.ITEM;
            foreach (var told in RewardsManager.AddRewards([reward], invoke: !isThing))
            {
                given.Add(told);
                if (told.data is not ItemContainer stack)
                    continue;
                var attachment = new GameMailAttachment();
                attachment.AddItem(stack);
                attachments.Add(attachment);
            }
        }
        return (given, attachments);
    }

    /// <summary>All that a player has reached, with the board of each, asked for once however many stand on it.</summary>
    public static async Work<List<LeaderboardEvent>?> All(string userID)
    {
        if (userID == "" || await LeaderboardTable.GetAllUserEvents(userID) is not { } reached)
            return null;
        var boards = new List<LeaderboardTable>();
        foreach (var one in reached)
        {
            if (!boards.Exists(board => board.IsEqual(one)))
            {
                if (await LeaderboardTable.FindLeaderboard(one.tableID, one.start, one.end) is not { } found)
                    return null;
                boards.Add(found.FirstOrDefault() ?? new(one.tableID, one.start, one.end));
            }
            one.LeaderboardTable = boards.Find(board => board.IsEqual(one));
        }
        return reached;
    }
}
