using ENGINE;

namespace GAME.UTILS;

/// <summary>Mark-up of texts.</summary>
public static class TextUtils
{
    public static string Color(string text, Color color) => $"<color=#{Utils.GetHashFromColor(color)}>{text}</color>";
}
