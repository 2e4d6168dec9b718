namespace GAME.RPG.QUEST;

/// <summary>Sets one of the numbers that the player's calling has of its own.</summary>
public sealed class Q_Node_SPECIALIZATION_SetSpecializationParameter : QuestNodeSO
{
    SpecializationSO _specializationSO = null!;
    BaseParameterValueType _baseParameterValueType;
    GeneratedBaseParameter _generatedBaseParameter = null!;

    public override string Title => $"Set specialization {_specializationSO?.ID} parameter";

    public override void Execute()
    {
        Units.Instance.CurrentUnit?.Specializations.Get(_specializationSO)?.Stats.Set(_generatedBaseParameter.Generate(), _baseParameterValueType);
        ExecuteNext();
    }
}
