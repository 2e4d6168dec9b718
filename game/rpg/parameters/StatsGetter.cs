/*
 * Turns a written text into a lookup and runs it against whoever is asked about. Read takes either
 * a bare number or words in a fixed order: kind, holder if the kind needs one, parameter, value
 * type. GetValue and GetParameter go through GetStats, which picks the Stats that the kind names,
 * and then ask those for the parameter. The overloads for WorldUnit differ from those for
 * ICalculationSource in one case, equipment that is worn out. MultiStatsGetter adds up the values
 * of several getters.
 */
using System.Globalization;
using ENGINE.CONTENT;

namespace GAME.RPG.PARAMETERS;

public enum StatsDataType
{
    /// <summary>
    /// COMMON comes first and so is the default: a getter made from a bare number never sets its
    /// kind and still reads its own _value.
    /// </summary>
    COMMON, UNIT, EQUIPMENT, EQUIPMENT_SLOT, WORLDSKILL, WORLDSKILL_RESULT, SKILL, SKILL_SLOT, BUFF_DEBUFF, SPECIALIZATION,
    BUFF_DEBUFF_ALL_OF_TYPE, BUFF_DEBUFF_ALL,
}

/// <summary>
/// Where a number is found: <c>UNIT HEALTH CURRENT_RESULT</c>, <c>EQUIPMENT_SLOT WEAPON DURABILITY</c>, or the number itself.
/// What nobody has reads as 0.
/// </summary>
public sealed class StatsGetter : IWritten<StatsGetter>
{
    StatsDataType _dataType;
    /// <summary>
    /// Stands when the text names no value type, which is also why the written form leaves CURRENT
    /// out.
    /// </summary>
    BaseParameterValueType _valueType = BaseParameterValueType.CURRENT;
    BaseParameterSO? _baseParameterSO;
    float _value;
    SkillSO? _skillSO;
    SkillSlotSO? _skillSlotSO;
    EquipmentSlotSO? _equipmentSlotSO;
    BuffDebuffSO? _buffDebuffSO;
    SpecializationSO? _specializationSO;

    public StatsDataType DataType => _dataType;
    public BaseParameterValueType ValueType => _valueType;
    public BaseParameterSO? BaseParameterSO => _baseParameterSO;
    public float Value => _value;
    public EquipmentSlotSO? EquipmentSlotSO => _equipmentSlotSO;
    public SpecializationSO? SpecializationSO => _specializationSO;

    public static string Wanted => "a number, or where to find one, like UNIT HEALTH CURRENT_RESULT";

    /// <summary>
    /// Gives null for a text it can't follow to the end. "EQUIPMENT_SLOT WEAPON DURABILITY" is used
    /// up as kind, slot and parameter; no fourth word is left, so the value type stays CURRENT.
    /// </summary>
    public static StatsGetter? Read(string text)
    {
        // The invariant culture keeps "1.5" the same number on machines that write a decimal
        // comma.
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return new() { _value = number };
        // Split gives at least one word, even for an empty text, so the first Dequeue can't fail.
        // Two spaces in a row make an empty word that counts as one.
        var words = new Queue<string>(text.Split(' '));
        if (!IsWord(words.Dequeue(), out StatsDataType dataType))
            return null;
        var getter = new StatsGetter { _dataType = dataType };
        if (!getter.ReadHolder(words))
            return null;
        // The parameter may be left out, as GetStats doesn't need it, but a name that Content
        // doesn't find refuses the whole text.
        if (words.TryDequeue(out var parameter) && (getter._baseParameterSO = Content.Get<BaseParameterSO>(parameter)) is null)
            return null;
        if (words.TryDequeue(out var valueType) && !IsWord(valueType, out getter._valueType))
            return null;
        // Words left over refuse the text too, so a surplus word isn't silently ignored.
        return words.Count == 0 ? getter : null;
    }

    /// <summary>
    /// Keeps the order in which Read takes the words and drops what isn't set: UNIT with HEALTH and
    /// CURRENT becomes "UNIT HEALTH", which Read turns back into the same three.
    /// </summary>
    string IWritten.Written => _dataType == StatsDataType.COMMON ? _value.ToString(CultureInfo.InvariantCulture)
        : string.Join(' ', new object?[] { _dataType, Holder, _baseParameterSO, _valueType == BaseParameterValueType.CURRENT ? null : _valueType }.Where(word => word is not null));

    /// <summary>
    /// Read fills no more than one of these fields, the one that fits the kind, so the order of the
    /// checks doesn't decide anything.
    /// </summary>
    BaseSO? Holder => (BaseSO?)_skillSO ?? (BaseSO?)_skillSlotSO ?? (BaseSO?)_equipmentSlotSO ?? (BaseSO?)_buffDebuffSO ?? _specializationSO;

    public float GetValue(ICalculationSource? source, WorldSkill? worldSkill = null) =>
        _dataType == StatsDataType.COMMON ? _value : GetStats(source, worldSkill)?.GetResultValue(_baseParameterSO, _valueType) ?? 0;

    /// <summary>
    /// Goes through the WorldUnit overload of GetStats, so a worn-out thing in an EQUIPMENT_SLOT
    /// still gives its numbers here, while the overload above reads 0 for it.
    /// </summary>
    public float GetValue(WorldUnit? worldUnit, WorldSkill? worldSkill = null) =>
        _dataType == StatsDataType.COMMON ? _value : GetStats(worldUnit, worldSkill)?.GetResultValue(_baseParameterSO, _valueType) ?? 0;

    /// <summary>Of a single layer it is the parameter itself, free to be changed.</summary>
    public BaseParameter? GetParameter(ICalculationSource? source, WorldSkill? worldSkill = null) => GetStats(source, worldSkill)?.Get(_baseParameterSO, _valueType);

    /// <summary>Of a single layer it is the parameter itself, free to be changed.</summary>
    public BaseParameter? GetParameter(WorldUnit? worldUnit, WorldSkill? worldSkill = null) => GetStats(worldUnit, worldSkill)?.Get(_baseParameterSO, _valueType);

    /// <summary>A thing that is worn out counts for nothing.</summary>
    public Stats? GetStats(ICalculationSource? source, WorldSkill? worldSkill = null) => _dataType switch
    {
        StatsDataType.UNIT => source?.Stats,
        StatsDataType.EQUIPMENT => source?.Equipment?.Stats,
        StatsDataType.EQUIPMENT_SLOT => Worn(source) is { } worn && worn.isUsable() ? worn.Stats : null,
        StatsDataType.WORLDSKILL => worldSkill?.Skill?.Stats,
        StatsDataType.WORLDSKILL_RESULT => worldSkill?.ResultStats,
        StatsDataType.SKILL => source?.Skills?.Get(_skillSO)?.Stats,
        StatsDataType.SKILL_SLOT => source?.Skills?.GetBySlot(_skillSlotSO)?.Stats,
        StatsDataType.BUFF_DEBUFF => source?.BuffsDebuffs?.Get(_buffDebuffSO)?.Stats,
        StatsDataType.SPECIALIZATION => source?.Specializations?.Get(_specializationSO)?.ResultStats,
        StatsDataType.BUFF_DEBUFF_ALL_OF_TYPE => Sum(source?.BuffsDebuffs),
        StatsDataType.BUFF_DEBUFF_ALL => source?.BuffsDebuffs?.Stats,
        _ => null,
    };

    /// <summary>Whoever asks for a body also hears of what is worn out.</summary>
    public Stats? GetStats(WorldUnit? worldUnit, WorldSkill? worldSkill = null) =>
        _dataType == StatsDataType.EQUIPMENT_SLOT ? Worn(worldUnit)?.Stats : GetStats((ICalculationSource?)worldUnit, worldSkill);

    Item? Worn(ICalculationSource? source) => source?.Equipment?.GetWorn(_equipmentSlotSO)?.Item;

    /// <summary>
    /// Builds a new Stats at every call. Without a holder of buffs the answer is null; with a
    /// holder but no matching buff it is a Stats to which nothing was added.
    /// </summary>
    Stats? Sum(BuffsDebuffs? buffsDebuffs)
    {
        if (buffsDebuffs is null)
            return null;
        var sum = new Stats();
        foreach (var buffDebuff in buffsDebuffs.GetAll(_buffDebuffSO))
            sum.Add(buffDebuff.Stats);
        return sum;
    }

    /// <summary>A number would do for any choice.</summary>
    static bool IsWord<T>(string word, out T value) where T : struct, Enum => Enum.TryParse(word, out value) && Enum.IsDefined(typeof(T), word);

    /// <summary>Some kinds say first whose numbers are meant.</summary>
    bool ReadHolder(Queue<string> words)
    {
        // A kind listed here must be followed by a known name, or Read gives up. The other kinds
        // take no word, so their next word is the parameter.
        return _dataType switch
        {
            StatsDataType.EQUIPMENT_SLOT => Read(ref _equipmentSlotSO),
            StatsDataType.SKILL => Read(ref _skillSO),
            StatsDataType.SKILL_SLOT => Read(ref _skillSlotSO),
            StatsDataType.BUFF_DEBUFF or StatsDataType.BUFF_DEBUFF_ALL_OF_TYPE => Read(ref _buffDebuffSO),
            StatsDataType.SPECIALIZATION => Read(ref _specializationSO),
            _ => true,
        };

        // Writes straight into the field passed by ref, and is false both when no word is left and
        // when the name isn't found.
        bool Read<T>(ref T? holder) where T : BaseSO => words.TryDequeue(out var name) && (holder = Content.Get<T>(name)) is not null;
    }
}

/// <summary>Several numbers that count together.</summary>
public sealed class MultiStatsGetter
{
    /// <summary>
    /// With no getters in it the sum is 0.
    /// </summary>
    List<StatsGetter> _items = [];

    internal List<StatsGetter> Items => _items;

    public float GetValue(ICalculationSource? source, WorldSkill? worldSkill = null)
    {
        var sum = 0f;
        foreach (var getter in _items)
            sum += getter.GetValue(source, worldSkill);
        return sum;
    }

    /// <summary>
    /// Not a mere copy of the overload above: the type of the argument picks the WorldUnit path in
    /// each getter, where worn-out equipment still counts.
    /// </summary>
    public float GetValue(WorldUnit? worldUnit, WorldSkill? worldSkill = null)
    {
        var sum = 0f;
        foreach (var getter in _items)
            sum += getter.GetValue(worldUnit, worldSkill);
        return sum;
    }
}
