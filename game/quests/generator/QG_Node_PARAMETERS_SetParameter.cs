/*
 * Works out a value by the kind of _questParameter and puts it into the data of the quest being
 * made, under the parameter's ID. Execute asks Generate, which passes numbers and amounts through
 * Count or Amount; these take the content's own draw, a noted number, or a draw up to a noted one.
 * Steps that note those numbers must therefore run before this one.
 */
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Gives the quest one of its own values: drawn here, or worked out by earlier steps.</summary>
public sealed class QG_Node_PARAMETERS_SetParameter : QuestGeneratorNodeSO, IChecked
{
    QuestParameter _questParameter = new();

    /// <summary>Takes the number, or the amount of what is given or wanted, from what was noted.</summary>
    bool _useValue;
    string _parameterSaveID = "PARAMETER_VALUE_1";

    /// <summary>Draws it between the two; whole numbers stay below the second.</summary>
    bool _useValueMax;
    string _parameterMaxSaveID = "PARAMETER_VALUE_MAX_1";

    public override string Title => $"Set parameter {_questParameter.ID}";

    public override void Execute()
    {
        // A kind that Generate does not handle gives null: nothing is set then, and the flow goes
        // on all the same.
        if (Generate() is { } value)
            Quest.Data.Set(_questParameter.ID, value);
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (_questParameter.ID == "")
            problems.Add("questParameter has no ID, by which the quest would find it");
        if (_questParameter is { type: QuestParameterType.GENERATED_UNIT, _generatedUnit: null })
            problems.Add("generatedUnit is missing: who is it about?");
    }

    object? Generate() => _questParameter.type switch
    {
        QuestParameterType.FLOAT => Utils.Round(Amount(_questParameter.valueFloat.Value), 0),
        QuestParameterType.INT => Count(_questParameter.valueInt.Value),
        QuestParameterType.GENERATED_UNIT => GenerateUnit(_questParameter._generatedUnit!),
        QuestParameterType.REWARDS => _questParameter._rewards.ConvertAll(GenerateReward),
        QuestParameterType.ITEMS => GenerateItems(),
        _ => null,
    };

    GeneratedUnit GenerateUnit(GeneratedUnit unit)
    {
        // The count is written to a copy, so that the content's unit keeps its own for the next
        // quest.
        var generated = unit.Copy();
        generated.Value = Count(generated.Value);
        return generated;
    }

    GeneratedSerializedReward GenerateReward(GeneratedSerializedReward reward)
    {
        var generated = reward.Copy();
        generated.Value = Amount(generated.Value);
        return generated;
    }

    List<ItemContainer> GenerateItems()
    {
        var generated = new List<ItemContainer>();
        foreach (var item in _questParameter._generatedItems)
            if (item.Generate() is { } container)
            {
                // Set before the test for emptiness, which thus judges the final amount. Each item
                // asks anew, so between two noted bounds their amounts can differ.
                container.Amount = Amount(container.Amount);
                if (!ItemContainer.IsTotalEmpty(container))
                    generated.Add(container);
            }
        return generated;
    }

    /// <summary>
    /// _useValueMax goes first, and _useValue then only sets the lower bound. With 4 noted as value
    /// and 10 as maximum it draws from 4 to 10, without _useValue from 0 to 10; _useValue alone
    /// gives 4.
    /// </summary>
    float Amount(float drawn) =>
        _useValueMax ? GameRandom.GetFloat(Noted<float>(), Data.Get<float>(_parameterMaxSaveID))
        : _useValue ? Noted<float>()
        : drawn;

    int Count(int drawn) =>
        _useValueMax ? GameRandom.GetInt(Noted<int>(), Data.Get<int>(_parameterMaxSaveID))
        : _useValue ? Noted<int>()
        : drawn;

    /// <summary>Without it, all that lies below the second number may be drawn.</summary>
    T? Noted<T>() => _useValue ? Data.Get<T>(_parameterSaveID) : default;
}
