namespace GAME.RPG.QUEST;

/// <summary>An enemy was killed.</summary>
public sealed class EVENT_Quest_KillEnemy(Unit unit) : GameEvent
{
    public readonly Unit unit = unit;
}

/// <summary>Running objectives are to want more kills, or fewer.</summary>
public sealed class EVENT_Quest_KillEnemyCountUpdate(int count, MathOperationType operationType) : GameEvent
{
    public readonly int count = count;
    public readonly MathOperationType operationType = operationType;
}
