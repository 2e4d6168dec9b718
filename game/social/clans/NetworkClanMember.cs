namespace GAME.NET;

public enum NetworkClanRole { LEADER = 0, SOLDIER = 99 }

/// <summary>Somebody in a clan.</summary>
[Serializable]
public sealed class NetworkClanMember
{
    public string GameName;
    public string ClanID;
    public string UserID;
    public DateTime RegisterDate;
    public NetworkClanRole Role;
    public string NickName = "";

    public NetworkClanMember(string gameName, string clanID, string userID, DateTime registerDate, NetworkClanRole role) =>
        (GameName, ClanID, UserID, RegisterDate, Role) = (gameName, clanID, userID, registerDate, role);

    /// <summary>Somebody who has asked, and is taken in now.</summary>
    public NetworkClanMember(NetworkClanApplication application)
        : this(application.GameName, application.ClanID, application.UserID, NetworkSystem.ServerTime, NetworkClanRole.SOLDIER)
    {
    }

    public NetworkClanMember(ResultTable table, int row)
        : this(table.Text(row, "GameName"), table.Text(row, "ClanID"), table.Text(row, "UserID"), table.Time(row, "RegisterDate"),
            Enum.Parse<NetworkClanRole>(table.Text(row, "Role"), ignoreCase: true)) =>
        NickName = table.NickName(row);
}
