using ENGINE;
using ENGINE.INSPECTOR;
using GAME.NET;

namespace GAME.META.UI.ADMIN_PANEL_WINDOW;

/// <summary>The clocks, copies of the game to go back to, and the inspector.</summary>
public sealed class META_UI_PANEL_OptionsAdminPanel : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    LocalizationText _text_Country = null!;

    /// <summary>The server's time, how far the device is ahead of it, and the device's.</summary>
    LocalizationText _text_ServerTime = null!;
    List<TimedValueSO> _timedValuesSO = [];
    ScrollView _scrollView = null!;
    int _saveSlots = 10;

    public void Init()
    {
        _text_Country.Set(PlayerData.Data.ServerProfile?.country, 0, false);
        _text_ServerTime.Set($"{NetworkSystem.ServerTime}", 0, false);
        _text_ServerTime.Set($"{NetworkSystem.ServerTimeDiff}", 1, false);
        _text_ServerTime.Set($"{Time.LocalNow}", 2, false);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(Enumerable.Range(1, _saveSlots).ToList(), null);

    public void OnEnableDebugConsoleButtonClick()
    {
        Inspector.IsAllowed = true;
        Inspector.Open();
    }

    /// <summary>It has a key of its own to close it.</summary>
    public void OnDisableDebugConsoleButtonClick() { }

    public void ResetTimedValuesButtonClick()
    {
        foreach (var timedValueSO in _timedValuesSO)
            timedValueSO.TimedValue.Value = timedValueSO.Max;
    }

    /// <summary>The file stays as it is until the game is saved the next time.</summary>
    public void ResetSaveSataButtonClick()
    {
        PlayerData.Data.Clear();
        Units.Reinit();
        PlayerData.ReinitSaveData(PlayerData.Data);
    }
}
