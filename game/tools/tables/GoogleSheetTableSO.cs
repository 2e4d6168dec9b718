namespace GAME.GOOGLE;

/// <summary>
/// One tab as a grid of texts, found by column, then row. Its first row names the columns, its first column the rows. What is
/// written stays in memory until it is pushed.
/// </summary>
public sealed class GoogleSheetTableSO : BaseSO
{
    const string Free = "-";

    GoogleCredentialSO _credentialSO = null!;
    string _spreadsheetId = "";
    string _tabName = "Sheet1";
    string _indexColumnName = "ID";
    int _maxRows = 300;

    [NonSerialized] ISpreadsheets? _service;
    [NonSerialized] string?[,]? _tempTable;
    [NonSerialized] int _currentRows;
    [NonSerialized] List<string>? _rowKeys;
    [NonSerialized] List<string>? _columnsKeys;

    public string TableName => _tabName;
    public int MaxRows => _maxRows;

    /// <summary>How many rows the tab had when it was last read, its names included.</summary>
    public int CurrentRows => _currentRows;

    ISpreadsheets Service => _service ??= _credentialSO.GetService();
    string?[,] Table => _tempTable ??= new string?[GoogleSheets.Columns, _maxRows];

    /// <summary>Begins anew with a grid that knows only the names of columns and rows.</summary>
    public void Init()
    {
        (_service, _tempTable, _columnsKeys, _rowKeys) = (null, null, null, null);
        var (columns, rows) = (GetColumnKeys(), GetRowKeys());
        for (var column = 0; column < columns.Count; column++)
            Table[column, 0] = columns[column];
        for (var row = 0; row < rows.Count; row++)
            Table[0, row + 1] = rows[row];
        Table[0, 0] = _indexColumnName;
    }

    /// <summary>Those of the last pull, or else what stands in the tab now.</summary>
    public List<string> GetColumnKeys() => _columnsKeys ?? [.. Read("A1:Z1").SelectMany(static row => row)];

    /// <summary>A row without a key counts with an empty one, so that all others stand where they belong.</summary>
    public List<string> GetRowKeys() => _rowKeys ?? [.. Read($"A2:A{_maxRows}").Select(static row => row.FirstOrDefault() ?? "")];

    public void PullTable()
    {
        var cells = Read($"A1:Z{_maxRows}");
        (_columnsKeys, _rowKeys, _currentRows) = ([], [], cells.Count);
        for (var row = 0; row < cells.Count; row++)
            for (var column = 0; column < GoogleSheets.Columns; column++)
            {
                var text = column < cells[row].Count ? cells[row][column] : null;
                Table[column, row] = text;
                if (string.IsNullOrEmpty(text))
                    continue;
                if (row == 0)
                    _columnsKeys.Add(text);
                else if (column == 0)
                    _rowKeys.Add(text);
            }
    }

    /// <summary>Changes the row of that key, or adds one behind the last; so it does with columns. Fails, and changes nothing, where there is no room.</summary>
    public void WriteRow(GoogleSheetTableRow row)
    {
        var table = (string?[,])Table.Clone();
        var place = FindPlace(row.Key, _maxRows, at => table[0, at]);
        table[0, place] = row.Key;
        foreach (var (columnName, value) in row.Values)
        {
            var column = FindPlace(columnName, GoogleSheets.Columns, at => table[at, 0]);
            table[column, 0] = columnName;
            table[column, place] = value;
        }
        _tempTable = table;
    }

    /// <summary>All columns of the upmost row with that key, also those without a name or a value.</summary>
    public GoogleSheetTableRow? ReadRow(string key)
    {
        for (var row = 0; row < _maxRows; row++)
            if (Table[0, row] == key)
                return new(key, Enumerable.Range(0, GoogleSheets.Columns).Select(column => new GoogleSheetTableRow.ValuePair(Table[column, 0], Table[column, row])));
        return null;
    }

    /// <summary>Cells that are none in the grid stay as they are in the tab.</summary>
    public void PushTable(GoogleCredentialSO credentialSO, string spreadsheetId, string tabName, string?[,] tempTable) =>
        GoogleSheets.PushTable(credentialSO, spreadsheetId, tabName, tempTable);

    /// <summary>Writes what stands in the grid to its own tab.</summary>
    public void PushTable() => PushTable(_credentialSO, _spreadsheetId, _tabName, Table);

    /// <summary>Takes a tab that has been loaded with its whole spreadsheet.</summary>
    public void SheetToTable(Sheet sheet)
    {
        (_tempTable, _currentRows) = (null, 0);
        foreach (var cells in sheet.Blocks.SelectMany(static block => block).Take(_maxRows))
        {
            for (var column = 0; column < Math.Min(cells.Count, GoogleSheets.Columns); column++)
                Table[column, _currentRows] = cells[column];
            _currentRows++;
        }
    }

    /// <summary>Empties the grid and the tab.</summary>
    public void ClearTable()
    {
        _tempTable = null;
        PushTable(_credentialSO, _spreadsheetId, _tabName, GoogleSheets.EmptyTable(_maxRows));
    }

    IReadOnlyList<IReadOnlyList<string>> Read(string cells) => Service.Read(_spreadsheetId, $"{_tabName}!{cells}") ?? [];

    /// <summary>Where a name stands, or else behind the last that is used: "-" stands for a place that is free again.</summary>
    int FindPlace(string? name, int count, Func<int, string?> at)
    {
        var free = 0;
        for (var i = 0; i < count; i++)
            if (at(i) == name)
                return i;
            else if (at(i) is not (null or "" or Free))
                free = i + 1;
        return free < count ? free : throw new InvalidOperationException($"{_tabName} has no room for {name}.");
    }
}
