using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows a yes or no that the settings keep under a name, and changes it.</summary>
public sealed class NamedSetting : SceneComponent
{
    public SceneEvent<bool> OnInitValueEvent = new();
    string _settingID = "";

    public void Set(bool value) => PlayerData.Settings.SetValue(_settingID, value);

    protected override void OnEnable() => OnInitValueEvent.Invoke(PlayerData.Settings.GetValue<bool>(_settingID));
}
