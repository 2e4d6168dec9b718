using ENGINE.CONTENT;
using GAME.BEHAVIOUR.GAMEFLOW;
using static GAME.RPG.PARAMETERS.BaseParameterType;

namespace GAME.BEHAVIOUR.BALANCE;

/// <summary>
/// Fits somebody, as a rule an enemy, to somebody else, as a rule the player: how many blows each of them stands. What the
/// other one wears best counts, be it in the bag.
/// </summary>
public sealed class GB_Node_UNITS_WorldUnitBalanceSystem : GameBehaviourNodeSO
{
    /// <summary>A calling that counts with weapons of a kind.</summary>
    [Row("specializationSO", "weaponPropertySO")]
    public sealed class WeaponBySpecialization
    {
        public SpecializationSO specializationSO = null!;
        public PropertySO weaponPropertySO = null!;
    }

    /// <summary>A kind of harm: the numbers that do it and hold it off, and where the balance has them.</summary>
    sealed record Harm(BaseParameterType Damage, BaseParameterType Resistance, Func<StatsBalanceData, float> Done, Func<StatsBalanceData, float> HeldOff);

    static readonly Harm[] _harms =
    [
        new(PHYSIC_DAMAGE, PHYSIC_RESISTANCE, data => data.phys_dmg, data => data.phys_resist),
        new(BLEEDING_DAMAGE, BLEEDING_RESISTANCE, data => data.bleed_dmg, data => data.bleed_resist),
        new(POISON_DAMAGE, POISON_RESISTANCE, data => data.poison_dmg, data => data.poison_resist),
        new(RADIATION_DAMAGE, RADIATION_RESISTANCE, data => data.radiation_dmg, data => data.radiation_resist),
        new(FIRE_DAMAGE, FIRE_RESISTANCE, data => data.fire_dmg, data => data.fire_resist),
        new(LIGHTNING_DAMAGE, LIGHTNING_RESISTANCE, data => data.electro_dmg, data => data.electro_resist),
    ];

    UnitFinder _sourceUnit = new();

    /// <summary>How many blows of the other one it stands at least.</summary>
    int _sourceHealthCountToDie = 10;

    /// <summary>Who is changed.</summary>
    UnitFinder _recieverUnit = new();
    int _recieverHealthCountToDie = 10;

    /// <summary>How much of the source's damage the reciever may hold off, and a little more with each level: of blows, and of everything else.</summary>
    int _resistanceMainPercent = 80;
    int _resistancePercent = 95;
    List<EquipmentSlotSO> _weaponsEquipmentSO = [];
    PropertySO? _weaponPropertySO;
    List<WeaponBySpecialization> _weaponBySpecializations = [];
    List<EquipmentSlotSO> _armorEquipmentSO = [];
    PropertySO? _armorPropertySO;
    SpecializationSO? _armorSpecializationSO;
    ModeType _modeType;

    public override string Title => "World unit balance system";

    public override void Execute()
    {
        if (_sourceUnit.GetUnit(false, false, Data) is not { } source)
            GameLog.Log("GB_Node_UNITS_WorldUnitBalanceSystem: Source unit not found!");
        else if (_recieverUnit.GetUnit(false, false, Data) is not { } reciever)
            GameLog.Log("GB_Node_UNITS_WorldUnitBalanceSystem: Reciever unit not found!");
        else
        {
            Fit(reciever, source);
            ExecuteNext();
        }
    }

    void Fit(Unit reciever, Unit source)
    {
        var (strong, weak) = (MetaGameBalaneSystem.GetBalanceData(GetTotal(source)), MetaGameBalaneSystem.GetUnitBalance(reciever));
        Report($"SOURCE total data: \r\n {strong}");
        Report($"RECIEVER total data: \r\n {weak}");
        var blow = FitResistance(reciever.Stats, _harms[0], strong.SBD, weak.SBD, _resistanceMainPercent);
        foreach (var harm in _harms.AsSpan(1))
            FitResistance(reciever.Stats, harm, strong.SBD, weak.SBD, _resistancePercent);
        // Where a blow does nothing, no health would be the wrong answer.
        if (blow != 0)
            Set(reciever.Stats, HEALTH, Utils.Round(blow * _recieverHealthCountToDie, 0));
        Report($"Reciever health: {reciever.Stats.GetBaseValue(HEALTH)} from DPS {blow}");
        foreach (var harm in _harms)
            FitDamage(reciever.Stats, harm, source.Stats.GetBaseValue(HEALTH), strong.SBD, weak.SBD);
    }

    /// <summary>The source with its best weapon and armour, and with what it has learned about them.</summary>
    StatsBalanceData GetTotal(Unit source)
    {
        var total = new StatsBalanceData(source.Stats);
        if (GetMostTierItem(source, _weaponsEquipmentSO, _weaponPropertySO) is { } weapon)
        {
            total.Add(new(weapon.Stats));
            Report($"Source weapon: {weapon.SOID}");
            foreach (var pair in _weaponBySpecializations)
                if (weapon.HasProperty(pair.weaponPropertySO))
                {
                    AddSpecialization(pair.specializationSO);
                    Report($"Source specialization:  {pair.specializationSO.ID}");
                }
        }
        if (GetMostTierItem(source, _armorEquipmentSO, _armorPropertySO) is { } armor)
        {
            total.Add(new(armor.Stats));
            Report($"Source armor: {armor.SOID}");
        }
        AddSpecialization(_armorSpecializationSO);
        return total;

        void AddSpecialization(SpecializationSO? specializationSO)
        {
            if (source.Specializations.Get(specializationSO) is { } specialization)
                total.Add(new(specialization.ResultStats));
        }
    }

    /// <summary>Of equals the first: from the bag rather than from a slot.</summary>
    static ItemContainer? GetMostTierItem(Unit unit, List<EquipmentSlotSO> slots, PropertySO? propertySO)
    {
        var worn = slots.Select(unit.Equipment.GetWorn).OfType<ItemContainer>();
        return unit.Storage.Items.Concat(worn).Where(item => item.HasProperty(propertySO)).MaxBy(item => new StatsBalanceData(item.Stats).tier);
    }

    /// <summary>Nobody holds off all that the source can do. Gives what a blow is worth then.</summary>
    static float FitResistance(Stats reciever, Harm harm, StatsBalanceData strong, StatsBalanceData weak, int percent)
    {
        var (damage, resistance) = (harm.Done(strong), harm.HeldOff(weak));
        var fitted = damage < resistance ? Utils.Round(damage / 100 * (percent / 100f * weak.level + percent), 0) : 0;
        if (fitted == 0)
            return MathF.Abs(damage - resistance);
        Set(reciever, harm.Resistance, fitted);
        return fitted;
    }

    /// <summary>Whoever would fell the source too soon, or do it no harm at all, gets another strength.</summary>
    void FitDamage(Stats reciever, Harm harm, float health, StatsBalanceData strong, StatsBalanceData weak)
    {
        var heldOff = harm.HeldOff(strong);
        var harmDone = harm.Done(weak) - heldOff;
        if (harmDone > 0 && MathF.Truncate(health / harmDone) >= _sourceHealthCountToDie)
            return;
        var blows = MathF.Max(1, _sourceHealthCountToDie - _sourceHealthCountToDie / 100f * weak.level);
        Set(reciever, harm.Damage, Utils.Round((health + heldOff) / blows, 0) + heldOff);
    }

    /// <summary>Who has no such number gets none.</summary>
    static void Set(Stats stats, BaseParameterType type, float value)
    {
        if (stats.GetBase(type) is null)
            return;
        stats.SetBase(type, value);
        stats.SetCurrent(type, value);
    }

    void Report(string text)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log(text);
    }
}
