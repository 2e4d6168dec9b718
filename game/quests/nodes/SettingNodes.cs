/*
 * Writes one value under the key _ID into the player's settings, then goes on to the next step at
 * once. _valueType picks which of the four value fields is written; the other three are ignored,
 * whatever they hold.
 */
namespace GAME.RPG.QUEST;

/// <summary>Keeps a value in the player's settings.</summary>
public sealed class Q_Node_SETTINGS_SetSettingValue : QuestNodeSO
{
    string _ID = "SETTING_PARAM_ID";
    SettingValueType _valueType;
    bool _boolValue;
    int _intValue;
    float _floatValue;
    string _stringValue = "";

    public override string Title => "Set setting value";

    public override void Execute()
    {
        switch (_valueType)
        {
            case SettingValueType.BOOL: PlayerData.Settings.SetValue(_ID, _boolValue); break;
            case SettingValueType.INT: PlayerData.Settings.SetValue(_ID, _intValue); break;
            case SettingValueType.FLOAT: PlayerData.Settings.SetValue(_ID, _floatValue); break;
            case SettingValueType.STRING: PlayerData.Settings.SetValue(_ID, _stringValue); break;
        }
        ExecuteNext();
    }
}
