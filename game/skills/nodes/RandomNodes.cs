using ENGINE.GRAPHS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Takes the first branch with a chance that a number gives, else the second.</summary>
public sealed class SkillNode_RANDOM_IsChanceFromParameter : SkillNodeSO
{
    public enum SourceType { SELF, TARGET }

    SourceType _sourceType;
    StatsGetter _chanceParameterGetter = new();
    bool _useMin;
    float _minValue;
    bool _useMax;
    float _maxValue;

    /// <summary>The number that means always.</summary>
    float _valueMod = 100;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => $"Is chance from {_sourceType} parameter (true <--  | false -->)";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        if (childrens.Count != 2)
            GameLog.LogError($"SkillNode_RANDOM_IsChanceFromParameter: Skill {parent.ID} - node ({guid}) has more or less than 2 children!");
    }

    public override void Execute()
    {
        if (_sourceType == SourceType.TARGET && TargetSource is null)
            return;
        var value = _chanceParameterGetter.GetValue(_sourceType == SourceType.SELF ? Source : TargetSource, WorldSkill);
        if (_useMin)
            value = Math.Max(value, _minValue);
        if (_useMax)
            value = Math.Min(value, _maxValue);
        ExecuteChild(GameRandom.IsChance(MathF.Abs(value) / _valueMod) ? 0 : 1);
    }
}
