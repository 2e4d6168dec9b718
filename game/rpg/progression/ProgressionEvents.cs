namespace GAME.RPG.PROGRESSION;

/// <summary>Somebody gained experience.</summary>
public sealed class EVENT_OnUnitExpirience(ICalculationSource source, float expirience, bool isRest = false) : GameEvent
{
    public readonly ICalculationSource source = source;
    public readonly float expirience = expirience;

    /// <summary>What a level left over of a gain that was told already.</summary>
    public readonly bool isRest = isRest;
}

/// <summary>Somebody reached a level.</summary>
public sealed class EVENT_OnUnitLevelUp(ICalculationSource source, ProgressionStruct progressionStruct, int level) : GameEvent
{
    public readonly ICalculationSource source = source;
    public readonly ProgressionStruct progressionStruct = progressionStruct;
    public readonly int level = level;
}

/// <summary>A thing reached a level.</summary>
public sealed class EVENT_OnItemContainerLevelUp(ItemContainer source, ProgressionStruct progressionStruct, int level) : GameEvent
{
    public readonly ItemContainer source = source;
    public readonly ProgressionStruct progressionStruct = progressionStruct;
    public readonly int level = level;
}

/// <summary>A specialization gained experience.</summary>
public sealed class EVENT_OnUnitSpecializationExpirience(Specialization source, float expirience, bool isRest = false) : GameEvent
{
    public readonly Specialization source = source;
    public readonly float expirience = expirience;

    /// <inheritdoc cref="EVENT_OnUnitExpirience.isRest"/>
    public readonly bool isRest = isRest;
}

/// <summary>A specialization reached a level; its row says which, and what it took.</summary>
public sealed class EVENT_OnSpecializationLevelUp(Specialization source, ProgressionStruct progressionStruct, int level) : GameEvent
{
    public readonly Specialization source = source;
    public readonly ProgressionStruct progressionStruct = progressionStruct;
    public readonly int level = level;
}
