using System.Text;
using SERIALIZATION;

namespace GAME.GOOGLE;

/// <summary>Spreadsheets as folders, with a CSV file for each tab, which any table program opens.</summary>
sealed class FolderSpreadsheets(string folder) : ISpreadsheets
{
    public IReadOnlyList<IReadOnlyList<string>>? Read(string spreadsheetId, string range)
    {
        var wanted = CellRange.Read(range);
        return Cut(Csv.Read(File.ReadAllText(FileOf(spreadsheetId, wanted.Tab))), wanted) is { Count: > 0 } rows ? rows : null;
    }

    public void Write(string spreadsheetId, string range, IReadOnlyList<IReadOnlyList<string?>> rows)
    {
        var place = CellRange.Read(range);
        var file = FileOf(spreadsheetId, place.Tab);
        var cells = Csv.Read(File.ReadAllText(file));
        for (var row = 0; row < rows.Count; row++)
            for (var column = 0; column < rows[row].Count; column++)
                if (rows[row][column] is { } text)
                    Set(cells, place.Column + column, place.Row + row, text);
        SafeFile.Write(file, Encoding.UTF8.GetBytes(Csv.Write(Cut(cells, new("", 0, 0, int.MaxValue, int.MaxValue)))));
    }

    public Spreadsheet Get(string spreadsheetId, IReadOnlyList<string> ranges)
    {
        var wanted = ranges.Select(CellRange.Read).ToLookup(range => range.Tab);
        return new([.. from file in Directory.GetFiles(FolderOf(spreadsheetId), "*.csv").Order(StringComparer.Ordinal)
            let title = Path.GetFileNameWithoutExtension(file)
            where ranges.Count == 0 || wanted.Contains(title)
            let cells = Csv.Read(File.ReadAllText(file))
            select new Sheet(title, ranges.Count == 0 ? [cells] : [.. wanted[title].Select(range => Cut(cells, range))])]);
    }

    /// <summary>Names are only looked for, so that none can lead out of the folder.</summary>
    string FolderOf(string spreadsheetId) => Directory.GetDirectories(folder).FirstOrDefault(path => Path.GetFileName(path) == spreadsheetId)
        ?? throw new FileNotFoundException($"There is no spreadsheet {spreadsheetId}.");

    string FileOf(string spreadsheetId, string tab) => Directory.GetFiles(FolderOf(spreadsheetId), "*.csv").FirstOrDefault(path => Path.GetFileNameWithoutExtension(path) == tab)
        ?? throw new FileNotFoundException($"The spreadsheet {spreadsheetId} has no tab {tab}.");

    static void Set(List<List<string>> cells, int column, int row, string text)
    {
        while (cells.Count <= row)
            cells.Add([]);
        while (cells[row].Count <= column)
            cells[row].Add("");
        cells[row][column] = text;
    }

    /// <summary>Without the empty cells at the end of each row, and the empty rows at the end.</summary>
    static List<List<string>> Cut(List<List<string>> cells, CellRange range)
    {
        var rows = cells.Skip(range.Row).Take(range.Rows).Select(row => row.Skip(range.Column).Take(range.Columns).ToList()).ToList();
        foreach (var row in rows)
            row.RemoveRange(row.FindLastIndex(static text => text.Length > 0) + 1, row.Count - row.FindLastIndex(static text => text.Length > 0) - 1);
        var last = rows.FindLastIndex(static row => row.Count > 0);
        rows.RemoveRange(last + 1, rows.Count - last - 1);
        return rows;
    }
}
