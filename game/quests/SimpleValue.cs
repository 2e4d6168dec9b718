using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>A value of the run: its kind is the content's choice.</summary>
public enum SimpleParameterType { INT, FLOAT, BOOL, STRING }

/// <summary>A value as steps of quests and of generators write it: the kind says which of them counts.</summary>
readonly record struct SimpleValue(SimpleParameterType Type, int Int, float Float, bool Bool, string? String)
{
    public object? Value => Type switch
    {
        SimpleParameterType.INT => Int,
        SimpleParameterType.FLOAT => Float,
        SimpleParameterType.BOOL => Bool,
        _ => String,
    };

    /// <summary>Whether a noted value stands so to this one, or to another noted one if that has a name. Only numbers can be more or less.</summary>
    public bool Compare(Structure data, string noted, ComparsionType comparsion, string? other) => Type switch
    {
        SimpleParameterType.INT => MathUtils.CompareValues(comparsion, data.Get<int>(noted), other is null ? Int : data.Get<int>(other)),
        SimpleParameterType.FLOAT => MathUtils.CompareValues(comparsion, data.Get<float>(noted), other is null ? Float : data.Get<float>(other)),
        SimpleParameterType.BOOL => data.Get<bool>(noted) == (other is null ? Bool : data.Get<bool>(other)),
        SimpleParameterType.STRING => data.Get<string>(noted) == (other is null ? String : data.Get<string>(other)),
        _ => false,
    };

    public void Check(Problems problems, ComparsionType comparsion)
    {
        if (Type is SimpleParameterType.INT or SimpleParameterType.FLOAT && comparsion == ComparsionType.BETWEEN)
            problems.Add("there is no second end for BETWEEN: ask for MORE_OR_EQUAL, and below it for LESS_OR_EQUAL");
    }
}
