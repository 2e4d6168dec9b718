/*
 * Shows a clan's picture and replaces it with one from a PNG file. Init takes the clan with its
 * present icon, and UpdateInfo draws that or the substitute. The load button starts LoadIcon,
 * which has Read check the file, sends the result to the server and keeps it once that has worked.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using GAME.NET;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>A clan's picture. Its leader brings a new one as a file.</summary>
public sealed class META_UI_PANEL_ClanIcon : SceneComponent
{
    const string Extension = ".png";

    public SceneEvent OnInitEvent = new();

    /// <summary>Where the file is looked for.</summary>
    public SceneEvent<string> OnPathEvent = new();
    public SceneEvent OnNoFileEvent = new();
    public SceneEvent OnWrongFormatEvent = new();
    public SceneEvent OnTooLargeEvent = new();
    public SceneEvent OnSetTrueEvent = new();
    public SceneEvent OnSetFalseEvent = new();
    Image? _image_Icon;

    /// <summary>For a clan without a picture.</summary>
    Sprite? _noIcon;

    /// <summary>Beside the saves, unless it says more.</summary>
    string _filePath = "clan.png";

    [NonSerialized] NetworkClan? _networkClan;
    [NonSerialized] Sprite? _loadedSprite;
    [NonSerialized] readonly Question _question;

    public META_UI_PANEL_ClanIcon() => _question = new(this);

    /// <summary>
    /// Path.Combine drops the data folder if _filePath is itself a full path.
    /// </summary>
    string FullPath => Path.Combine(App.DataFolder, _filePath);

    public void Init(NetworkClan clan)
    {
        (_networkClan, _loadedSprite) = (clan, clan.Icon);
        OnPathEvent.Invoke(FullPath);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _image_Icon?.Sprite = _loadedSprite ?? _noIcon;

    public void OnLoadIconButtonClick() => _ = LoadIcon();

    /// <summary>Without a file the clan keeps its picture, and the server gets that once more.</summary>
    async Work LoadIcon()
    {
        // A click while an earlier question is still open does nothing.
        if (_networkClan is not { } clan || _question.IsOpen)
            return;
        // Stays the present picture if there is no file; Read replaces it otherwise.
        var icon = _loadedSprite;
        if (!File.Exists(FullPath))
            OnNoFileEvent.Invoke();
        else if ((icon = Read(FullPath)) is null)
            return;
        // Sending the present picture again gets an empty event for success, so OnSetTrueEvent
        // tells of new pictures alone. The clan is compared after the wait because Init may have
        // brought another one, which must not get this picture.
        if (icon is null || !await _question.Ask(() => NetworkClan.SetClanIcon(clan, icon), icon == _loadedSprite ? new() : OnSetTrueEvent, OnSetFalseEvent) || clan != _networkClan)
            return;
        _loadedSprite = icon;
        UpdateInfo();
    }

    /// <summary>
    /// Each refusal fires its own event here, so LoadIcon can simply stop on null.
    /// </summary>
    Sprite? Read(string path)
    {
        if (Path.GetExtension(path) != Extension)
        {
            GameLog.Log("Icon can be only in PNG format!");
            OnWrongFormatEvent.Invoke();
            return null;
        }
        var file = File.ReadAllBytes(path);
        if (NetworkClan.IsTooLarge(file))
        {
            GameLog.Log("Icon can not be more than 64*64 pixels!");
            OnTooLargeEvent.Invoke();
            return null;
        }
        // The extension says nothing sure about the contents, so a file that can't be read as an
        // icon also counts as a wrong format.
        if (!NetworkClan.TryReadIcon(file, out var icon))
            OnWrongFormatEvent.Invoke();
        return icon;
    }
}
