using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.UTILS;

/// <summary>Mark-up of texts.</summary>
public static class TextUtils
{
    /// <summary>What a player has written, such as a name: it shows as it stands, also amid a text with marks and placeholders.</summary>
    public static string Plain(string text) => text.Replace("<", $"<{Label.Silent}").Replace("{", $"{{{Label.Silent}");

    public static string Color(string text, Color color) => text == "" ? "" : $"<color=#{Utils.GetHashFromColor(color)}>{text}</color>";

    /// <summary>When something was, as the current language writes it.</summary>
    public static string Moment(DateTime time) => time.ToString(GameResources.GetData<TextSO>("MOMENT")?.Text.Text ?? "g", CultureInfo.InvariantCulture);
}
