using ENGINE;

namespace GAME.NET;

/// <summary>
/// An account as the server knows it, and all that is asked of the table of accounts. Where a login, a registration or a change
/// is taken, <see cref="password"/> becomes the token that the device keeps in its place.
/// </summary>
[Serializable]
public sealed partial class PlayerProfile
{
    public string? ID;
    public string? name;
    public string? password;
    public string? gameName;
    public string? gameVersion;
    public string? deviceID;
    public string? deviceType;
    public string? role;
    public string? serverVersion;
    public string? language;
    public string? country;

    /// <summary>The save, or whatever else a command asks with.</summary>
    public string? base64data;

    /// <summary>The device's own account.</summary>
    public PlayerProfile(string? base64data) : this(PlayerData.Data.ServerProfile) => this.base64data = base64data;

    public PlayerProfile(ServerProfile serverProfile) : this(serverProfile.email, serverProfile.nickname, serverProfile.password, null) { }

    public PlayerProfile(string? ID, string? name, string? password, string? base64data)
    {
        (this.ID, this.name, this.password, this.base64data) = (ID, name, password, base64data);
        InitCommon();
    }

    public PlayerProfile(ResultTable table, int row)
    {
        (ID, name, password) = (table.Text(row, "UserID"), table.Text(row, "NickName"), table.Text(row, "Password"));
        (gameName, gameVersion) = (table.Text(row, "GameName"), table.Text(row, "GameVersion"));
        (deviceID, deviceType) = (table.Text(row, "DeviceID"), table.Text(row, "DeviceType"));
        (role, language, country) = (table.Text(row, "Role"), table.Text(row, "Language"), table.Text(row, "Country"));
        if (table.Has("SaveData"))
            base64data = table.Text(row, "SaveData");
    }

    public void InitCommon()
    {
        (gameName, gameVersion, deviceID, deviceType) = (App.Product, App.Version, App.DeviceId, App.DeviceType);
        (role, language, country) = (UserRole.Client, App.SystemLanguage, PlayerData.Data.ServerProfile.country);
    }

    public override string ToString() => $"ID: {ID} NICK: {name} ROLE: {role} LNG: {language} CNTRY: {country}";
}

/// <summary>What the server lets an account do.</summary>
public static class UserRole
{
    public const string Client = "CLIENT", Admin = "ADMIN";

    /// <summary>Can neither post values on boards nor send letters.</summary>
    public const string Cheater = "CHEATER";
}
