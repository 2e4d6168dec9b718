using ENGINE;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>A festival to see on the pages of its windows, where no server has any.</summary>
public sealed class DEBUG_Festival : SelfStarter
{
    /// <summary>For the window of the festival, or of a stage's end.</summary>
    public SceneEvent<Structure> OnInitEvent = new();
    GameQuestEventSO _gameQuestEventSO = null!;

    /// <summary>The stage that has just ended, if any.</summary>
    int _stage;

    /// <summary>Who stands on the board, best first. The last is whoever looks.</summary>
    List<string> _people = [];
    List<GeneratedReward> _prizes = [];

    protected override void Begin()
    {
        var data = new Structure();
        data.Set(StructureKey.GAME_QUEST_EVENT, _stage == 0 ? _gameQuestEventSO : GameQuestsEvents.Instance.Get(_gameQuestEventSO));
        data.Set(StructureKey.EVENT_STAGE_INDEX, _stage);
        data.Set(StructureKey.EVENT_VALUE, 12);
        OnInitEvent.Invoke(data);
    }

    /// <summary>Fills the windows that are open.</summary>
    public void Fill()
    {
        var (start, end) = (Time.LocalNow.Date.AddDays(-2), Time.LocalNow.Date.AddDays(5));
        Scenes.Find<META_UI_EventsWindow>()?.Take(GameQuestEventSO.Running([new(_gameQuestEventSO.ID, start, end)]));

        var users = new LeaderboardUsers();
        foreach (var (place, name) in _people.Index())
            users.Add(new(place + 1, "", name, 60 - place * 4, start, end));
        Scenes.Find<META_UI_PANEL_Leaderboard>()?.Take(new(Board(start, end), users, users.Items[^1]));

        Scenes.Find<META_UI_LeaderboardRewardsUI>()?.Take([Reached(start, end, 3), Reached(start.AddDays(-30), end.AddDays(-30), 1), Reached(start.AddDays(-60), end.AddDays(-60), 2)]);
    }

    LeaderboardTable Board(DateTime start, DateTime end)
    {
        var (board, rewards) = (new LeaderboardTable(_gameQuestEventSO.ID, start, end), new LeaderboardRewards());
        foreach (var (place, prize) in _prizes.Index())
            rewards.Items.Add(new() { index = place + 1, rewards = [new(prize)] });
        board.SetRewards(rewards);
        return board;
    }

    LeaderboardEvent Reached(DateTime start, DateTime end, int place) =>
        new(_gameQuestEventSO.ID, "", 70 - place * 4, start, end, recieved: place == 2) { position = place, LeaderboardTable = Board(start, end) };
}
