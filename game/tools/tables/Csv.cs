using System.Text;

namespace GAME.GOOGLE;

/// <summary>Rows of texts with commas between them. A text with a comma, a quote or a new line in it stands in quotes.</summary>
static class Csv
{
    public static List<List<string>> Read(string text)
    {
        var (rows, cell, isQuoted) = (new List<List<string>>(), new StringBuilder(), false);
        for (var i = 0; i < text.Length; i++)
        {
            if (i == 0 || (text[i - 1] == '\n' && !isQuoted))
                rows.Add([]);
            if (text[i] == '"' && isQuoted && i + 1 < text.Length && text[i + 1] == '"')
                cell.Append(text[++i]);
            else if (text[i] == '"')
                isQuoted = !isQuoted;
            else if (isQuoted || text[i] is not (',' or '\r' or '\n'))
                cell.Append(text[i]);
            else if (text[i] != '\r')
                End();
        }
        if (rows.Count > 0 && text[^1] != '\n')
            End();
        return rows;

        void End()
        {
            rows[^1].Add(cell.ToString());
            cell.Clear();
        }
    }

    public static string Write(IEnumerable<IEnumerable<string>> rows) => string.Concat(rows.Select(static row => string.Join(',', row.Select(Quoted)) + "\n"));

    static string Quoted(string text) => text.AsSpan().ContainsAny(",\"\r\n") ? $"\"{text.Replace("\"", "\"\"")}\"" : text;
}
