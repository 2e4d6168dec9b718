/*
 * Lets a tree branch on a player setting, read afresh at each test. _primitiveValueType decides
 * both the type under which the setting is read and which of the four values it is held against.
 */
namespace GAME.BEHAVIOUR.TREE;

/// <summary>Compares a setting of the player.</summary>
public sealed class ACTION_SETTINGS_SettingValueCompare : TestAction
{
    string _settingID = "CURRENT_WEAPON_TYPE";
    PrimitiveValueType _primitiveValueType;
    ComparsionType _comparsionType;
    bool _boolValue;
    float _floatValue;
    int _intValue;
    string _stringlValue = "";

    public override string Title => $"Setting {_settingID} compare {_comparsionType}";

    protected override bool Test()
    {
        var settings = PlayerData.Settings;
        // _comparsionType counts only for FLOAT and INT. BOOL and the remaining case, text, ask
        // for equality whatever it says.
        return _primitiveValueType switch
        {
            PrimitiveValueType.BOOL => settings.GetValue<bool>(_settingID) == _boolValue,
            PrimitiveValueType.FLOAT => MathUtils.CompareValues(_comparsionType, settings.GetValue<float>(_settingID), _floatValue),
            PrimitiveValueType.INT => MathUtils.CompareValues(_comparsionType, settings.GetValue<int>(_settingID), _intValue),
            _ => settings.GetValue<string>(_settingID) == _stringlValue,
        };
    }
}
