using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Changes between what strikes and what shoots. The player's tree asks the same setting.</summary>
public sealed class META_UI_WeaponChangerHandler : SceneComponent
{
    public const string WEAPON_CHANGE_ID = "CURRENT_WEAPON_TYPE";
    const int Close = 0, Range = 1;

    public SceneEvent OnInitEvent = new();
    public SceneEvent<WorldUnit> OnCloseWeaponSelectEvent = new();
    public SceneEvent<WorldUnit> OnRangeWeaponSelectEvent = new();

    [NonSerialized] Link<WorldUnit> _worldUnit;
    [NonSerialized] int _currentWeaponType;

    public void Init(WorldUnit worldUnit)
    {
        _worldUnit = worldUnit;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _currentWeaponType = PlayerData.Settings.GetValue<int>(WEAPON_CHANGE_ID);
        if (_worldUnit.Value is { } worldUnit)
            (_currentWeaponType == Close ? OnCloseWeaponSelectEvent : OnRangeWeaponSelectEvent).Invoke(worldUnit);
    }

    public void OnWeaponChangeButtonClick() => ChangeWeapon();

    void ChangeWeapon()
    {
        _currentWeaponType = PlayerData.Settings.GetValue<int>(WEAPON_CHANGE_ID) switch { Close => Range, Range => Close, var other => other };
        PlayerData.Settings.SetValue(WEAPON_CHANGE_ID, _currentWeaponType);
        UpdateInfo();
    }
}
