using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>The board of a festival: the first ten, and the player's own place.</summary>
public sealed class META_UI_PANEL_Leaderboard : OnlinePanel
{
    /// <summary>What the server has told in one go. Without a table no board hangs just now.</summary>
    internal sealed record Answer(LeaderboardTable? Table, LeaderboardUsers Users, LeaderboardUser Own);

    public SceneEvent OnInitEvent = new();
    public SceneEvent OnNoConnectionEvent = new();
    public SceneEvent OnHasConnectionEvent = new();
    public SceneEvent OnLeaderboardLoadedEvent = new();
    SpanText? _text_TimLeft;
    ScrollView _scrollView = null!;
    META_UI_NODE_LeaderboardNode _playerNode = null!;
    ModeType _modeType;

    [NonSerialized] GameQuestEvent? _gameQuestEvent;
    [NonSerialized] LeaderboardTable? _leaderboardTable;
    [NonSerialized] LeaderboardUsers? _leaderboardUsers;
    [NonSerialized] LeaderboardUser? _playerUserData;

    public void Init(GameQuestEvent gameQuestEvent)
    {
        _gameQuestEvent = gameQuestEvent;
        Keep(new(null, new(), new()));
        OnInitEvent.Invoke();
    }

    public void CheckConnection() => (NetworkSystem.CanConnect || _modeType == ModeType.DEBUG ? OnHasConnectionEvent : OnNoConnectionEvent).Invoke();

    public async Work UpdateLeaderboard()
    {
        if (_gameQuestEvent?.GameQuestEventSO?.LeaderboardSO is { } board && await Newest(Load(board.ID)) is { } answer)
            Take(answer);
    }

    public void UpdateInfo()
    {
        var rewards = _leaderboardTable?.GetRewards();
        var users = _leaderboardUsers?.Items ?? [];
        foreach (var user in users)
            user.reward = rewards?.Get(user.index);
        _playerNode.Init(_playerUserData);
        _playerNode.Object.SetActive(users.Count > 0);
        _scrollView.CreateNodes(users, null);
    }

    protected override void Ask() => _ = UpdateLeaderboard();

    internal void Take(Answer answer)
    {
        Keep(answer);
        ShowRows(answer.Table is not null);
        if (answer.Table is not null)
            OnLeaderboardLoadedEvent.Invoke();
    }

    void Keep(Answer answer)
    {
        (_leaderboardTable, _leaderboardUsers, _playerUserData) = (answer.Table, answer.Users, answer.Own);
        if (answer.Table is { } table)
            _text_TimLeft?.Show(table.end - NetworkSystem.ServerTime);
    }

    /// <summary>None where one of the questions had no answer.</summary>
    static async Work<Answer?> Load(string ID)
    {
        if (await GameQuestEventSO.Board(ID) is not { } table)
            return await NetworkSystem.CheckConnection() && NetworkSystem.IsLogined ? new(null, new(), new()) : null;
        var profile = PlayerData.Data.ServerProfile;
        return await NetworkSystem.GetLeaderboardUsers(table) is { } users
            && await NetworkSystem.GetLeaderboardUser(ID, new(-1, profile.email, profile.nickname, 0, table.start, table.end)) is { } own ? new(table, users, own) : null;
    }
}

/// <summary>One place on it.</summary>
public sealed class META_UI_NODE_LeaderboardNode : SceneComponent
{
    public SceneEvent OnRewardTrueEvent = new();
    public SceneEvent OnRewardFalseEvent = new();

    /// <summary>For the window that says what is in it.</summary>
    public SceneEvent<Structure> OnShowRewardEvent = new();
    LocalizationText? _text_Position;
    LocalizationText? _text_Name;
    LocalizationText? _text_Value;
    Image? _icon_reward;

    [NonSerialized] LeaderboardUser? _leaderboardUser;
    [NonSerialized] GeneratedSerializedReward? _rewardData;

    public void Init(object? data)
    {
        const string None = "---";
        _leaderboardUser = data as LeaderboardUser;
        var user = _leaderboardUser is { index: > 0 } ? _leaderboardUser : null;
        _text_Position?.Set(0, user is null ? None : $"{user.index}", false);
        _text_Name?.Set(0, user is null ? None : TextUtils.Plain(user.userName ?? ""), false);
        _text_Value?.Set(0, user is null ? None : $"{user.value}", false);
        ShowReward();
    }

    public void ShowReward()
    {
        _rewardData = _leaderboardUser?.reward?.rewards.FirstOrDefault();
        _icon_reward?.Sprite = _rewardData?.RewardSO?.Icon;
        (_rewardData is not null ? OnRewardTrueEvent : OnRewardFalseEvent).Invoke();
    }

    public void OnShowRewardButtonClick()
    {
        var data = new Structure();
        data.Set(StructureKey.REWARD, _rewardData);
        OnShowRewardEvent.Invoke(data);
    }
}
