using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;

namespace GAME.NET;

/// <summary>
/// A statement: <c>Sql.Text($"... WHERE UserID = {ID}")</c>. Every hole becomes a literal by itself, so that no value can be
/// read as a part of the statement.
/// </summary>
[InterpolatedStringHandler]
public readonly struct Sql(int literalLength, int formattedCount)
{
    /// <summary>The length of a literal that isn't known yet.</summary>
    const int Guess = 16;

    readonly StringBuilder _text = new(literalLength + Guess * formattedCount);

    public static string Text(Sql text) => text._text.ToString();

    public void AppendLiteral(string text) => _text.Append(text);
    public void AppendFormatted(string? value) => _text.Append('\'').Append(value?.Replace("'", "''")).Append('\'');
    public void AppendFormatted(DateTime value) => AppendFormatted(value.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture));
    public void AppendFormatted(bool value) => AppendFormatted(value.ToString());
    public void AppendFormatted(int value) => AppendFormatted(value.ToString(CultureInfo.InvariantCulture));

    /// <summary><c>{count:n}</c> stands without quotes, as a number of rows has to.</summary>
    public void AppendFormatted(int value, string format) => _text.Append(value.ToString(CultureInfo.InvariantCulture));
}
