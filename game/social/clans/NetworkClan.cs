using System.Diagnostics.CodeAnalysis;
using ENGINE.DRAWING;

namespace GAME.NET;

/// <summary>Players who belong together.</summary>
[Serializable]
public sealed partial class NetworkClan
{
    /// <summary>Nobody's picture may be wider or higher.</summary>
    public const int MostPixels = 64;

    /// <summary>What it is found by; chosen by its founder.</summary>
    public string ID;
    public string name;
    public string gameName;
    public string clanLeaderID;
    public DateTime createDate;
    public string message;
    public string base64data;
    public int maxMembers;
    public int currentMembers;

    /// <summary>A PNG file as text; empty without a picture.</summary>
    public string iconData = "";
    public string leaderName = "";

    [NonSerialized] Sprite? _icon;

    public NetworkClan(string ID, string name, string gameName, string clanLeaderID, DateTime createDate, string message, string base64data, int maxMembers)
    {
        (this.ID, this.name, this.gameName, this.clanLeaderID) = (ID, name, gameName, clanLeaderID);
        (this.createDate, this.message, this.base64data, this.maxMembers) = (createDate, message, base64data, maxMembers);
    }

    public NetworkClan(ResultTable table, int row)
        : this(table.Text(row, "ID"), table.Text(row, "ClanName"), table.Text(row, "GameName"), table.Text(row, "ClanLeaderUserID"),
            table.Time(row, "CreateDate"), table.Text(row, "Message"), table.Text(row, "Data"), table.Number(row, "MaxMembers")) =>
        (currentMembers, iconData, leaderName) = (table.Number(row, "CurrentMembers"), table.Text(row, "Icon"), table.NickName(row));

    public Sprite? Icon => GetIcon();

    /// <summary>None where there is no picture, or nothing that could be one.</summary>
    public Sprite? GetIcon()
    {
        if (_icon is null && !string.IsNullOrEmpty(iconData) && BinarySerializator.DeserializeData<byte[]>(iconData) is { } file && TryReadIcon(file, out var icon))
            _icon = icon;
        return _icon;
    }

    /// <summary>Whether a PNG file is a picture for a clan. One that is too large isn't even unpacked.</summary>
    public static bool TryReadIcon(byte[] file, [NotNullWhen(true)] out Sprite? icon)
    {
        icon = !IsTooLarge(file) && Texture.FromPng(file) is { } picture ? new(picture) : null;
        return icon is not null;
    }

    public static bool IsTooLarge(byte[] file) => Texture.SizeOfPng(file) is { } size && Math.Max(size.X, size.Y) > MostPixels;
}
