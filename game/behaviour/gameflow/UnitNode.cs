namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>What lies on the blackboard: somebody's body, or the unit itself.</summary>
public enum UnitType { WORLD_UNIT, UNIT }

/// <summary>Base of the steps that are about somebody's body on the blackboard. Without it the branch ends.</summary>
public abstract class WorldUnitNode : GameBehaviourNodeSO
{
    protected string _saveID = "WORLD_UNIT_1";

    /// <summary>Says whether to go on.</summary>
    protected abstract bool Act(WorldUnit worldUnit);

    public sealed override void Execute()
    {
        if (Find<WorldUnit>(_saveID) is { } worldUnit && Act(worldUnit))
            ExecuteNext();
    }
}

/// <summary>Base of the steps that are about a unit, whether it has a body or not. Without it the branch ends.</summary>
public abstract class UnitNode : GameBehaviourNodeSO
{
    protected UnitType _unitType;
    protected string _saveID = "WORLD_UNIT_1";

    protected abstract void Act(Unit unit);

    public sealed override void Execute()
    {
        if ((_unitType == UnitType.UNIT ? Data.Get(_saveID) as Unit : Find<WorldUnit>(_saveID)?.Unit) is not { } unit)
            return;
        Act(unit);
        ExecuteNext();
    }
}
