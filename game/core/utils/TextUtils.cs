using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;

namespace GAME.UTILS;

/// <summary>Mark-up of texts, and what each language writes in its own way.</summary>
public static class TextUtils
{
    static readonly NumberFormatInfo _marks = new();

    /// <summary>What a player has written, such as a name: it shows as it stands, also amid a text with marks and placeholders.</summary>
    public static string Plain(string text) => text.Replace("<", $"<{Label.Silent}").Replace("{", $"{{{Label.Silent}");

    public static string Color(string text, Color color) => text == "" ? "" : $"<color=#{Utils.GetHashFromColor(color)}>{text}</color>";

    /// <summary>A number as the current language writes it: the text NUMBER is 1,234.5 with its marks.</summary>
    public static string Number(float value, string format = "")
    {
        if (Content.Get<TextSO>("NUMBER")?.Text.Text is not [_, var group, .., var point, _])
            (group, point) = (',', '.');
        (_marks.NumberGroupSeparator, _marks.NumberDecimalSeparator) = ($"{group}", $"{point}");
        return value.ToString(format, _marks);
    }

    /// <summary>When something was, as the current language writes it.</summary>
    public static string Moment(DateTime time) => time.ToString(GameResources.GetData<TextSO>("MOMENT")?.Text.Text ?? "g", CultureInfo.InvariantCulture);
}
