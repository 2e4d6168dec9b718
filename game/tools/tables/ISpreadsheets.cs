namespace GAME.GOOGLE;

/// <summary>
/// The spreadsheet service, with the calls that the game's tools make. Each waits for its answer, and fails where there is
/// no such spreadsheet or tab. A range is written like "PLAYER!A1:Z300".
/// </summary>
public interface ISpreadsheets
{
    /// <summary>Rows of texts, each up to its last used cell; none when the range is empty.</summary>
    IReadOnlyList<IReadOnlyList<string>>? Read(string spreadsheetId, string range);

    /// <summary>Writes from the range's first cell on, each text as if somebody typed it. Where there is none, the cell stays as it is.</summary>
    void Write(string spreadsheetId, string range, IReadOnlyList<IReadOnlyList<string?>> rows);

    /// <summary>The tabs with their cells: those of some ranges, or all when none is named.</summary>
    Spreadsheet Get(string spreadsheetId, IReadOnlyList<string> ranges);
}

public sealed record Spreadsheet(IReadOnlyList<Sheet> Sheets);

/// <summary>A tab. Its cells come in blocks of rows, one below the other.</summary>
public sealed record Sheet(string Title, IReadOnlyList<IReadOnlyList<IReadOnlyList<string>>> Blocks);
