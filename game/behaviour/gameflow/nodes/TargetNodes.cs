namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Takes somebody, or everybody, off the list of those who can be found by tag or team.</summary>
public sealed class GB_Node_TARGETS_Clear : GameBehaviourNodeSO
{
    public enum CleatTargetType { ALL, EXACT }

    public enum SetIsAliveType { NONE, TRUE, FALSE }

    CleatTargetType _cleatTargetType;
    string _saveID = StructureKey.WORLD_UNIT;

    /// <summary>What becomes of them.</summary>
    SetIsAliveType _setIsAliveType;

    public override string Title => $"Clear {_cleatTargetType} targets";

    public override void Execute()
    {
        if (_cleatTargetType == CleatTargetType.ALL)
        {
            foreach (var target in TargetsCache.Targets.ToArray())
                SetIsAlive(target);
            TargetsCache.Clear();
        }
        else if (Find<WorldUnit>(_saveID) is { } worldUnit)
        {
            var target = worldUnit.Object.Get<WorldTarget>();
            SetIsAlive(target);
            TargetsCache.Remove(target);
        }
        else
            return;
        ExecuteNext();
    }

    void SetIsAlive(WorldTarget? target)
    {
        if (_setIsAliveType == SetIsAliveType.TRUE)
            target?.IsAliveTrue();
        else if (_setIsAliveType == SetIsAliveType.FALSE)
            target?.IsAliveFalse();
    }
}

/// <summary>Goes on when somebody is alive, or when they are dead.</summary>
public sealed class GB_Node_TARGETS_WorldUnitIsAive : WorldUnitNode
{
    bool _reverse;

    public override string Title => $"Is world unit {(_reverse ? "not" : "")} alive";

    protected override bool Act(WorldUnit worldUnit) => worldUnit.Object.Get<WorldTarget>() is { } target && target.isAlive != _reverse;
}
