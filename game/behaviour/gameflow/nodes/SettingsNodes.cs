namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Goes on when a store holds an ID, or when it doesn't.</summary>
public abstract class GB_Node_SETTINGS_Has(string ID) : GameBehaviourNodeSO
{
    string _ID = ID;
    bool _reverse;

    protected abstract INamedValues Store { get; }

    public override void Execute()
    {
        if (Store.HasValue(_ID) != _reverse)
            ExecuteNext();
    }
}

/// <summary>A value of one of four kinds under an ID of a store.</summary>
public abstract class GB_Node_SETTINGS_Value(string ID) : GameBehaviourNodeSO
{
    string _ID = ID;
    SettingValueType _valueType;
    bool _boolValue;
    int _intValue;
    float _floatValue;
    string _stringValue = "";

    protected abstract INamedValues Store { get; }

    /// <summary>Whether the store's value is this one; what isn't there reads as false, 0 or nothing.</summary>
    protected bool IsStored() => _valueType switch
    {
        SettingValueType.BOOL => Store.GetValue<bool>(_ID) == _boolValue,
        SettingValueType.INT => Store.GetValue<int>(_ID) == _intValue,
        SettingValueType.FLOAT => Store.GetValue<float>(_ID) == _floatValue,
        SettingValueType.STRING => Store.GetValue<string>(_ID) == _stringValue,
        _ => false,
    };

    protected void Write()
    {
        switch (_valueType)
        {
            case SettingValueType.BOOL: Store.SetValue(_ID, _boolValue); break;
            case SettingValueType.INT: Store.SetValue(_ID, _intValue); break;
            case SettingValueType.FLOAT: Store.SetValue(_ID, _floatValue); break;
            case SettingValueType.STRING: Store.SetValue(_ID, _stringValue); break;
        }
    }
}

public sealed class GB_Node_SETTINGS_HasSaveParameterValue() : GB_Node_SETTINGS_Has("PARAM_ID")
{
    public override string Title => "HAS SAVED VALUE";
    protected override INamedValues Store => PlayerData.Data;
}

public sealed class GB_Node_SETTINGS_HasSettingValue() : GB_Node_SETTINGS_Has("SETTING_PARAM_ID")
{
    public override string Title => "HAS SETTING VALUE";
    protected override INamedValues Store => PlayerData.Settings;
}

/// <summary>Goes on when the save holds exactly this value.</summary>
public sealed class GB_Node_SETTINGS_GetSaveParameterValue() : GB_Node_SETTINGS_Value("PARAM_ID")
{
    public override string Title => "GET SAVED VALUE";
    protected override INamedValues Store => PlayerData.Data;

    public override void Execute()
    {
        if (IsStored())
            ExecuteNext();
    }
}

/// <summary>Goes on when the player's settings hold exactly this value.</summary>
public sealed class GB_Node_SETTINGS_GetSettingValue() : GB_Node_SETTINGS_Value("SETTING_PARAM_ID")
{
    public override string Title => "GET SETTING VALUE";
    protected override INamedValues Store => PlayerData.Settings;

    public override void Execute()
    {
        if (IsStored())
            ExecuteNext();
    }
}

/// <summary>Keeps a value in the save.</summary>
public sealed class GB_Node_SETTINGS_SetSaveParameterValue() : GB_Node_SETTINGS_Value("PARAM_ID")
{
    public override string Title => "SET SAVED VALUE";
    protected override INamedValues Store => PlayerData.Data;

    public override void Execute()
    {
        Write();
        ExecuteNext();
    }
}

/// <summary>Keeps a value in the player's settings.</summary>
public sealed class GB_Node_SETTINGS_SetSettingValue() : GB_Node_SETTINGS_Value("SETTING_PARAM_ID")
{
    public override string Title => "SET SETTING VALUE";
    protected override INamedValues Store => PlayerData.Settings;

    public override void Execute()
    {
        Write();
        ExecuteNext();
    }
}
