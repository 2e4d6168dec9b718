namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Reckons with a number that the save keeps.</summary>
public sealed class SkillNode_SAVEDVALUE_SavedValueChangeValue : SkillNodeSO
{
    SavedValueSO _savedValueSO = null!;
    MathOperationType _mathOperationType;
    StatsGetter _valueGetter = new();

    public override bool PilesUp => true;
    public override string Title => $"{_mathOperationType} value to {_savedValueSO?.ID}";

    public override void Execute()
    {
        var saved = _savedValueSO.SavedValue;
        saved.Value = MathUtils.MathOperation(_mathOperationType, saved.Value, Value(_valueGetter));
        ExecuteNext();
    }
}
