using ENGINE;

namespace GAME.GOOGLE;

/// <summary>Tries a tab by hand: reads it into the log, fills it with the names of its cells, empties it.</summary>
public sealed class DEBUG_GoogleSheets : SceneComponent
{
    const int RowsToRead = 50, RowsToWrite = 10, RowsToClear = 300;

    GoogleCredentialSO _credentialSO = null!;
    string _spreadsheetId = "";
    string _tabName = "";

    public void PullTable()
    {
        var table = GoogleSheets.PullTable(_credentialSO, _spreadsheetId, _tabName, RowsToRead);
        Log.Info("INDEX " + string.Concat(table.columns.Select(static name => $"{name} ")));
        for (var row = 0; row < table.Count; row++)
            Log.Info($"ROW_{row + 1}:" + string.Concat(table.rows[row].Select(static value => $"{value} ")));
    }

    public void PushTable()
    {
        var grid = new string?[GoogleSheets.Columns, RowsToWrite];
        for (var row = 0; row < RowsToWrite; row++)
            for (var column = 0; column < GoogleSheets.Columns; column++)
                grid[column, row] = $"C:{column} R:{row}";
        GoogleSheets.PushTable(_credentialSO, _spreadsheetId, _tabName, grid);
    }

    public void Clear() => GoogleSheets.PushTable(_credentialSO, _spreadsheetId, _tabName, GoogleSheets.EmptyTable(RowsToClear));
}
