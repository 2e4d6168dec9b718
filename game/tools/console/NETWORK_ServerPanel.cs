using ENGINE;
using GAME.NET;

namespace GAME;

/// <summary>
/// What administrators do on the server, by hand: each operation takes what it needs from the values here and its own arguments,
/// and says in the log what came of it. Whether somebody may is for the server to decide.
/// </summary>
public sealed partial class NETWORK_ServerPanel : SceneComponent
{
    /// <summary>The accounts that were found last.</summary>
    public List<string> friends = [];

    // Who speaks in the chat, and what they say.
    string _prodileID = Account.Fallback;
    string _nickName = UserRole.Admin;
    string _message = "test message";

    /// <summary>What somebody becomes.</summary>
    string _role = UserRole.Admin;

    // From when to when a board, an event or a gift code counts. What is left out is today's.
    SerializeDataTime _startTime;
    SerializeDataTime _endTime;

    /// <summary>What a gift code brings.</summary>
    List<GeneratedItemContainer> _generatedRewards = [];

    /// <summary>What the places of a board bring.</summary>
    LeaderboardRewards _leaderboardRewards = new();

    string _senderID = "";
    string _recieverID = "";
    string _mailHeader = "";
    string _mailBody = "";
    List<GeneratedItemContainer> _mailItems = [];

    /// <summary>The one that was asked for last. It works for a day.</summary>
    string _profilePassword = "";

    /// <summary>Who gets a letter that goes to many.</summary>
    List<string> _recievers = [];

    string _resourceID = "TEST";
    string _filePath = "";
    string _fileExtension = "";

    string _clanID = "testClan";
    string _clanName = "tMy super clan";
    string _clanLeaderID = Account.Fallback;
    string _clanMessage = "1234";
    string _clanMemberID = Account.Fallback;
    string _clanMemberRole = "soldier";

    /// <summary>What is said to everybody, in each of its languages.</summary>
    LocalizationTextData _serverText = new();

    static Work<NetworkQuery?> Send(string sql) => NetworkSystem.ExecuteQuery(new() { sqlCommand = sql });
    static Work<NetworkQuery?> Ask(string sql) => NetworkSystem.ExecuteQuery(new() { getData = true, sqlCommand = sql });
}
