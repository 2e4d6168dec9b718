using ENGINE;

namespace GAME.META;

/// <summary>What a value belongs to: the device's settings, or the player's save.</summary>
public enum SavePlaceType { SETTINGS, SAVE_DATA }

/// <summary>Lets the scene keep one value under a name.</summary>
public sealed class GameSettingsHandler : SceneComponent
{
    string _ID = "SETTING_PARAM_ID";
    SettingValueType _valueType;
    SavePlaceType _placeType;
    bool _boolValue;
    int _intValue;
    float _floatValue;
    string _stringValue = "";

    public void SaveParameter()
    {
        INamedValues place = _placeType == SavePlaceType.SAVE_DATA ? PlayerData.Data : PlayerData.Settings;
        switch (_valueType)
        {
            case SettingValueType.BOOL: place.SetValue(_ID, _boolValue); break;
            case SettingValueType.INT: place.SetValue(_ID, _intValue); break;
            case SettingValueType.FLOAT: place.SetValue(_ID, _floatValue); break;
            case SettingValueType.STRING: place.SetValue(_ID, _stringValue); break;
        }
    }
}
