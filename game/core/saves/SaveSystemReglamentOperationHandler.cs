using System.Diagnostics;
using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>
/// Builds the loaded save anew by the steps of the content. What no step carries over stays behind, so the save is kept
/// as it was in a file of its own.
/// </summary>
public sealed class SaveSystemReglamentOperationHandler : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnCompleteEvent = new();

    /// <summary>How long ago the game was saved.</summary>
    public SceneEvent<TimeSpan> OnTimeSaveEvent = new();

    /// <summary>A step that fails leaves everything as it is.</summary>
    public void Invoke()
    {
        var save = SaveDataBase.ReglamentOperation(PlayerData.Data);
        if (!PlayerData.KeepCopy())
            return;
        PlayerData.ReinitSaveData(save);
        OnCompleteEvent.Invoke();
    }

    /// <summary>The save as it is now, for whoever misses something after an update.</summary>
    public void KeepCopy() => PlayerData.KeepCopy();

    public void UpdateLastTimeSaved() => OnTimeSaveEvent.Invoke(Time.LocalNow - PlayerData.Data.LastSaveTime);

    /// <summary>Shows the saved files to whoever looks after them.</summary>
    public void OpenSaveFileFolder()
    {
        var opener = OperatingSystem.IsWindows() ? "explorer" : OperatingSystem.IsMacOS() ? "open" : "xdg-open";
        Process.Start(new ProcessStartInfo(opener, [SaveDataBase.PathOf("")]))?.Dispose();
    }

    protected override void OnEnable() => OnInitEvent.Invoke();
}
