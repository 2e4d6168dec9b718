using ENGINE;
using ENGINE.DRAWING;

namespace GAME.NET;

/// <summary>What is asked of the server about clans. Where it doesn't answer there is none, and no list.</summary>
public sealed partial class NetworkClan
{
    const string Members =
        "(SELECT COUNT(GameClanMembers.UserID) FROM GameClanMembers WHERE GameClanMembers.ClanID = GameClans.ID AND GameClanMembers.GameName = GameClans.GameName) AS CurrentMembers";
    const string Clans = $"SELECT GameClans.*, {Members} FROM GameClans WHERE ";
    const string ClansOfMembers = $"SELECT GameClans.*, GameClanMembers.ClanID, {Members} FROM GameClanMembers LEFT JOIN GameClans "
        + "ON GameClanMembers.ClanID = GameClans.ID AND GameClanMembers.GameName = GameClans.GameName WHERE ";

    /// <summary>Founds it. Its leader is in it at once; whoever is in another clan can't.</summary>
    public static Work<bool> RegisterClan(NetworkClan clan) => Write(Sql.Text(
        $"INSERT INTO GameClans (ID, GameName, ClanName, ClanLeaderUserID, CreateDate, Message, Data, MaxMembers) VALUES ({clan.ID}, {clan.gameName}, {clan.name}, {clan.clanLeaderID}, {clan.createDate}, {clan.message}, {clan.base64data}, {clan.maxMembers})"));

    public static Work<bool> SetClanIcon(NetworkClan clan, Sprite image) => image.Texture is { } picture
        ? Write(Sql.Text($"UPDATE GameClans SET Icon = {BinarySerializator.SerializeData(picture.ToPng())} WHERE GameName = {clan.gameName} AND ID = {clan.ID}"))
        : Work<bool>.From(false);

    public static Work<bool> SetClanMessage(NetworkClan clan, string text) =>
        Write(Sql.Text($"UPDATE GameClans SET Message = {text} WHERE GameName = {clan.gameName} AND ID = {clan.ID}"));

    /// <summary>None where the server doesn't answer: the name may be taken then.</summary>
    public static async Work<bool?> ClanExist(string ID) => (await FindClan(ID))?.Count > 0;

    /// <summary>So many clans from a place on, by their IDs.</summary>
    public static Work<List<NetworkClan>?> GetClansList(int from, int to) =>
        Read(Clans + Sql.Text($"GameName = {App.Product} ORDER BY ID ASC OFFSET {from:n} ROWS FETCH NEXT {to:n} ROWS ONLY"));

    public static Work<bool> AddMember(NetworkClanMember member) => Write(Sql.Text(
        $"INSERT INTO GameClanMembers (GameName, ClanID, UserID, RegisterDate, Role) VALUES ({member.GameName}, {member.ClanID}, {member.UserID}, {member.RegisterDate}, {member.Role.ToString()})"));

    /// <summary>Out of whatever clan they are in.</summary>
    public static Work<bool> RemoveMember(NetworkClanMember member) =>
        Write(Sql.Text($"DELETE FROM GameClanMembers WHERE GameName = {member.GameName} AND UserID = {member.UserID}"));

    public static async Work<List<NetworkClanMember>?> GetClanMembers(NetworkClan clan) =>
        (await Ask(Sql.Text($"SELECT * FROM GameClanMembers WHERE GameName = {clan.gameName} AND ClanID = {clan.ID}")))
            ?.Read(static (table, row) => new NetworkClanMember(table, row)).ToList();

    public static async Work<NetworkClan?> GetClanByID(string ID) => (await FindClan(ID))?.FirstOrDefault();

    public static async Work<NetworkClan?> GetMemberClan(string memberID) => (await FindMemberClan(memberID))?.FirstOrDefault();

    /// <summary>The clan of that ID alone, or an empty list where there is none.</summary>
    public static Work<List<NetworkClan>?> FindClan(string ID) => Read(Clans + Sql.Text($"GameName = {App.Product} AND ID = {ID}"));

    /// <summary>The player's clan alone, or an empty list where they are in none.</summary>
    public static Work<List<NetworkClan>?> FindMemberClan(string memberID) =>
        Read(ClansOfMembers + Sql.Text($"GameClanMembers.GameName = {App.Product} AND GameClanMembers.UserID = {memberID}"));

    internal static async Work<bool> Write(string sql) => await NetworkSystem.ExecuteQuery(new() { sqlCommand = sql }) is { result: true };

    internal static Work<ResultTable?> Ask(string sql) => NetworkSystem.GetDataTable(new() { getData = true, sqlCommand = sql });

    static async Work<List<NetworkClan>?> Read(string sql) => (await Ask(sql))?.Read(static (table, row) => new NetworkClan(table, row)).ToList();
}
