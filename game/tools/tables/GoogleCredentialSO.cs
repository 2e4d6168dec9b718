using ENGINE.CONTENT;

namespace GAME.GOOGLE;

/// <summary>Opens the spreadsheet service.</summary>
public sealed class GoogleCredentialSO : BaseSO
{
    sealed class Credential
    {
        public string? folder;
    }

    /// <summary>What the service wants to know, as JSON. Here that is the folder of the spreadsheets, seen from the content.</summary>
    string _apiText = "";

    /// <summary>A new client for each call.</summary>
    public ISpreadsheets GetService() => JSONSerializator.DeserializeData<Credential>(_apiText) is { folder: { } folder }
        ? new FolderSpreadsheets(System.IO.Path.Combine(Content.Folder, folder))
        : throw new InvalidOperationException($"{ID} opens no spreadsheets: it has to name their folder.");
}
