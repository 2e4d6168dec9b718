using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>Has numbers.</summary>
public interface IStats { Stats? Stats { get; } }

/// <summary>Has skills.</summary>
public interface ISkills { Skills? Skills { get; } }

/// <summary>Can be buffed.</summary>
public interface IBuffs { BuffsDebuffs? BuffsDebuffs { get; } }

/// <summary>Belongs to a team, which decides whom it may attack.</summary>
public interface ITargetable { Team? Team { get; } }

/// <summary>Has properties.</summary>
public interface IProperty { Propertys? Propertys { get; } }

/// <summary>Grows by a level table.</summary>
public interface IProgression { ProgressionSO? ProgressionSO { get; } }

/// <summary>Has an inventory.</summary>
public interface IStorage { Storage? Storage { get; } }

/// <summary>Wears things.</summary>
public interface IEquipment { Equipment? Equipment { get; } }

/// <summary>Leaves pickups behind.</summary>
public interface IWorldBonus { List<WorldBonusSO>? Bonuses { get; } }

/// <summary>Can be stunned, burning, struck.</summary>
public interface IObjectState { ObjectStates? States { get; } }

/// <summary>Has specializations.</summary>
public interface ISpecializations { Specializations? Specializations { get; } }

/// <summary>Whatever acts or is acted upon: a unit, its body, a thing of the world, a trap that fires skills.</summary>
public interface ICalculationSource : IStats, ISkills, IBuffs, ITargetable, IProperty, IProgression, IStorage, IEquipment,
    IWorldBonus, IObjectState, ISpecializations
{
    /// <summary>What embodies it in the world, if anything does.</summary>
    SceneObject? SceneObject { get; }
}
