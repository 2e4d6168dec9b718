using GAME.NET;

namespace GAME.GOOGLE;

/// <summary>Tabs as tables with named columns, and grids of texts as tabs. A grid's cells are found by column, then row.</summary>
public static class GoogleSheets
{
    /// <summary>A to Z.</summary>
    public const int Columns = 26;

    /// <summary>The first row names the columns. A cell below none of them ends it with an error.</summary>
    public static ResultTable PullTable(GoogleCredentialSO credentialSO, string spreadsheetId, string tabName, int maxRows)
    {
        if (credentialSO.GetService().Read(spreadsheetId, $"{tabName}!A1:Z{maxRows}") is not { } cells)
            return new();
        int[] named = [.. Enumerable.Range(0, cells[0].Count).Where(column => cells[0][column].Length > 0)];
        var table = new ResultTable { columns = [.. named.Select(column => cells[0][column])], rows = new object?[cells.Count - 1][] };
        for (var row = 1; row < cells.Count; row++)
        {
            var values = table.rows[row - 1] = new object?[named.Length];
            for (var column = 0; column < cells[row].Count; column++)
                if (cells[row][column] is { Length: > 0 } text)
                    values[Array.IndexOf(named, column) is >= 0 and var place ? place
                        : throw new FormatException($"{tabName}: {CellRange.NameOf(column, row)} holds \"{text}\", but its column has no name.")] = text;
        }
        return table;
    }

    /// <summary>Cells that are none in the grid stay as they are in the tab.</summary>
    public static bool PushTable(GoogleCredentialSO credentialSO, string spreadsheetId, string tabName, string?[,] tempTable)
    {
        credentialSO.GetService().Write(spreadsheetId, $"{tabName}!A1", RowsOf(tempTable));
        return true;
    }

    /// <summary>A grid that empties whatever it is pushed to.</summary>
    public static string?[,] EmptyTable(int rows)
    {
        var grid = new string?[Columns, rows];
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < Columns; column++)
                grid[column, row] = "";
        return grid;
    }

    static string?[][] RowsOf(string?[,] grid) =>
        [.. Enumerable.Range(0, grid.GetLength(1)).Select(row => Enumerable.Range(0, grid.GetLength(0)).Select(column => grid[column, row]).ToArray())];
}
