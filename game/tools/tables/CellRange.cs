using System.Globalization;
using System.Text.RegularExpressions;

namespace GAME.GOOGLE;

/// <summary>Cells of a tab, counted from 0: "PLAYER!A2:A300", or one alone.</summary>
readonly partial record struct CellRange(string Tab, int Column, int Row, int Columns, int Rows)
{
    const int Letters = 26;

    public static CellRange Read(string text)
    {
        if (Pattern().Match(text) is not { Success: true } match)
            throw new FormatException($"\"{text}\" is no range like PLAYER!A1:Z300.");
        var (column, row) = (ColumnOf(match.Groups[2].Value), RowOf(match.Groups[3].Value));
        var isOne = !match.Groups[4].Success;
        return new(match.Groups[1].Value, column, row,
            isOne ? 1 : ColumnOf(match.Groups[4].Value) - column + 1, isOne ? 1 : RowOf(match.Groups[5].Value) - row + 1);
    }

    /// <summary>As people call it: A1 is the first.</summary>
    public static string NameOf(int column, int row) => $"{(char)('A' + column)}{row + 1}";

    static int ColumnOf(string letters) => letters.Aggregate(0, static (sum, letter) => sum * Letters + letter - 'A' + 1) - 1;
    static int RowOf(string digits) => int.Parse(digits, CultureInfo.InvariantCulture) - 1;

    [GeneratedRegex(@"^(.+)!([A-Z]{1,3})([1-9]\d{0,6})(?::([A-Z]{1,3})([1-9]\d{0,6}))?$")]
    private static partial Regex Pattern();
}
