using ENGINE;
using ENGINE.DRAWING;
using GAME.NET;

namespace GAME.RPG.QUEST;

/// <summary>An event that runs for some days: stages, each a quest of its own, and a board for their scores.</summary>
public sealed class GameQuestEventSO : LocalizationSO
{
    /// <summary>One stage. Stages are known by their number, wherever they stand in the list.</summary>
    public sealed class GameQuestEventStageSO
    {
        public int index;
        QuestSO _questSO = null!;

        /// <summary>From the first day. The others open with the end of the one before.</summary>
        public bool isOpened;
        List<GeneratedSerializedReward> _rewards = [];

        public QuestSO QuestSO => _questSO;

        /// <summary>Drawn anew at each question: keep the list that you have shown.</summary>
        public List<GeneratedSerializedReward> Rewards => _rewards.ConvertAll(reward => reward.Copy());
    }

    Sprite? _icon;
    List<GameQuestEventStageSO> _stages = [];
    SerializeDataTime _startDate;
    SerializeDataTime _endDate;
    LeaderboardSO? _leaderboardSO;

    /// <summary>When it runs, as was found out in this run of the game. It counts before the dates above.</summary>
    [NonSerialized] public GameEventDateTime? serverEventDateTime;

    public Sprite? Icon => _icon;
    public List<GameQuestEventStageSO> Stages => _stages;
    public LeaderboardSO? LeaderboardSO => _leaderboardSO;
    public DateTime StartDate => serverEventDateTime?.start ?? Read(_startDate, Time.LocalNow);
    public DateTime EndDate => serverEventDateTime?.end ?? Read(_endDate, Time.LocalNow);

    /// <summary>Days until it ends, by the clock that its dates go by; below 0 when it is over.</summary>
    public double LeftDays => (EndDate - (serverEventDateTime is null ? Time.LocalNow : NetworkSystem.ServerTime)).TotalDays;

    /// <summary>The server has let it run, and its time is up.</summary>
    public bool IsOver => serverEventDateTime is not null && LeftDays <= 0;

    public static GameQuestEventSO? Get(string ID) => GameResources.GetData<GameQuestEventSO>(ID);

    /// <summary>
    /// Those that run just now. Each goes by its own dates, on the server's clock, until an administrator opens it anew within them.
    /// None where the server doesn't answer.
    /// </summary>
    public static async Work<List<GameQuestEventSO>?> Running()
    {
        if (await NetworkGameEventsDateTime.GetAllEventDateTime(NetworkSystem.ServerTime) is not { } windows)
            return null;
        foreach (var own in GameResources.GetResourceList<GameQuestEventSO>().Select(static festival => festival.OwnWindow).OfType<GameEventDateTime>())
        {
            if (await NetworkGameEventsDateTime.Between(own.ID, own.start, NetworkSystem.ServerTime) is not { } set)
                return null;
            if (!set.Exists(window => window.start >= own.start) && !windows.Exists(window => window.ID == own.ID))
                windows.Add(own);
        }
        return Running(windows);
    }

    /// <summary>The board of that name that hangs just now. A festival that goes by its own dates has one for as long.</summary>
    public static async Work<LeaderboardTable?> Board(string ID)
    {
        if (await LeaderboardTable.GetAllLeaderboards(ID) is not { } boards)
            return null;
        var now = NetworkSystem.ServerTime;
        if (boards.Find(board => board.start < now && board.end > now) is { } hung)
            return hung;
        var own = GameResources.GetResourceList<GameQuestEventSO>().Find(festival => festival._leaderboardSO?.ID == ID)?.OwnWindow;
        return own is null || boards.Exists(board => board.start >= own.start && board.start < now) ? null : new(ID, own.start, own.end);
    }

    /// <summary>Those that this game knows, each once, with their times.</summary>
    public static List<GameQuestEventSO> Running(List<GameEventDateTime> windows)
    {
        var running = new List<GameQuestEventSO>();
        foreach (var window in windows)
        {
            if (Get(window.ID) is not { } festival)
                continue;
            festival.serverEventDateTime = window;
            if (!running.Contains(festival))
                running.Add(festival);
        }
        return running;
    }

    public GameQuestEventStageSO? GetStageByIndex(int index) => _stages.Find(stage => stage.index == index);

    /// <summary>Its own dates, if it is on by them.</summary>
    GameEventDateTime? OwnWindow
    {
        get
        {
            var now = NetworkSystem.ServerTime;
            var (start, end) = (Read(_startDate, now), Read(_endDate, now));
            return start < now && end > now ? new(ID, start, end) : null;
        }
    }

    /// <summary>Of a copy, since reading keeps today's date in place of a missing one: tomorrow it would still be today.</summary>
    static DateTime Read(SerializeDataTime date, DateTime today) => date.ToDateTime(today);
}

/// <summary>What can be bought for the money of an event.</summary>
public sealed class GameQuestEventShopSO : LocalizationSO
{
    public sealed class GameQuestEventShopData
    {
        public RewardSO rewardSO = null!;
        public PriceStruct price = new();

        /// <summary>How often; -1 is as often as one likes.</summary>
        public int amountMax = -1;
    }

    List<GameQuestEventShopData> _shopItems = [];

    public List<GameQuestEventShopData> ShopItems => _shopItems;
}
