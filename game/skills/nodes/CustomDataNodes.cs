namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Writes a value of its own into the data of the skill's use, or counts on.</summary>
public sealed class SkillNode_CUSTOMDATA_SetCustomParameter : SkillNodeSO
{
    /// <summary>CUSTOM writes the value as it stands; the others reckon with what is there.</summary>
    public enum ParameterType { INT, FLOAT, CUSTOM }

    CustomDataParameter _customData = new();
    ParameterType _parameterType;
    MathOperationType _mathOperation;
    int _valueInt;
    int _valueFloat;

    public override string Title => $"Set parameter {_customData.parameterID}";

    public override void Execute()
    {
        var key = _customData.parameterID;
        switch (_parameterType)
        {
            case ParameterType.CUSTOM: _customData.SetData(Data); break;
            case ParameterType.FLOAT: Data.Set(key, MathUtils.MathOperation(_mathOperation, Data.Get<float>(key), (float)_valueFloat)); break;
            case ParameterType.INT: Data.Set(key, MathUtils.MathOperation(_mathOperation, Data.Get<int>(key), _valueInt)); break;
        }
        ExecuteNext();
    }
}

/// <summary>Goes on if a value of the skill's own compares as wanted.</summary>
public sealed class SkillNode_CUSTOMDATA_CustomParameterComparsion : SkillNodeSO
{
    CustomDataParameter _customData = new();
    ComparsionType _comparsionType;
    int value;
    int valueMax;

    public override string Title => $"Custom parameter {_customData.parameterID} comparsion";
    public override bool IsRare => true;

    public override void Execute()
    {
        if (MathUtils.CompareValues(_comparsionType, Data.Get<int>(_customData.parameterID), value, valueMax))
            ExecuteNext();
    }
}
