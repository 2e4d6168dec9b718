/*
 * Fetches the spreadsheet on the first use of Sheets, GetSheet or Load, which all go through Init,
 * and answers later lookups from the dictionary without asking the service again.
 */
namespace GAME.GOOGLE;

/// <summary>Loads a whole spreadsheet once, and knows its tabs by their titles.</summary>
public sealed class GoogleSheetsManager : Singleton<GoogleSheetsManager>
{
    GoogleCredentialSO _credentialSO = null!;
    string _spreadsheetId = "";

    [NonSerialized] readonly Dictionary<string, Sheet> _sheets = [];
    [NonSerialized] Spreadsheet? _spreadsheet;
    [NonSerialized] bool _isInit;

    public IReadOnlyDictionary<string, Sheet> Sheets
    {
        get
        {
            Init();
            return _sheets;
        }
    }

    public void Init()
    {
        if (_isInit)
            return;
        _spreadsheet = _credentialSO.GetService().Get(_spreadsheetId, GetRanges());
        // Set only after Get has returned: if the service throws, the next access asks again.
        _isInit = true;
        foreach (var sheet in _spreadsheet.Sheets)
            _sheets[sheet.Title] = sheet;
    }

    public void Load() => Init();

    public Sheet? GetSheet(string name) => Sheets.GetValueOrDefault(name);

    /// <summary>None: whole tabs.</summary>
    public List<string> GetRanges() => [];
}
