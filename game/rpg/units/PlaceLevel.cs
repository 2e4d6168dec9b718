using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.UNIT;

/// <summary>
/// How strong enemies are here: of a level, and once a key point is reached at least of the player's. Where several say so,
/// the highest counts.
/// </summary>
public sealed class PlaceLevel : SceneComponent, IKeyPointUser
{
    /// <summary>A number that grows with each level above the first, by so many hundredths.</summary>
    [Row("baseParameterSO", "percent")]
    public sealed class Growth
    {
        public BaseParameterSO baseParameterSO = null!;
        public float percent;
    }

    static readonly List<PlaceLevel> _here = [];

    int _level = 1;

    /// <summary>Asked when somebody comes, and not again before they leave.</summary>
    KeyPointSO? _keyPointSO;
    List<Growth> _growth = [];

    [NonSerialized] bool _isKnown;

    int Level => _isKnown ? Math.Max(_level, LevelOf(Units.Instance.CurrentUnit?.Stats)) : _level;

    /// <summary>For whoever is just coming. Friends stay as they are, and so does who is above that level already.</summary>
    internal static void Grow(Unit unit)
    {
        var (stats, old) = (unit.Stats, LevelOf(unit.Stats));
        if (_here.MaxBy(static place => place.Level) is not { Level: var level } place || level <= old || unit.Team?.CanTarget(Units.Instance.CurrentUnit?.Team) != true)
            return;
        foreach (var growth in place._growth)
        {
            var times = (1 + growth.percent / 100 * (level - 1)) / (1 + growth.percent / 100 * (old - 1));
            foreach (var layer in (ReadOnlySpan<BaseParameterValueType>)[BaseParameterValueType.BASE, BaseParameterValueType.CURRENT])
                if (stats.Get(growth.baseParameterSO, layer) is { } number)
                    stats.Operation(growth.baseParameterSO, number.Value * times, StatsOperationType.SET, layer);
        }
        stats.SetBase(BaseParameterType.LEVEL, level);
        stats.SetCurrent(BaseParameterType.LEVEL, level);
    }

    protected override void OnEnable()
    {
        _isKnown = _keyPointSO?.KeyPointExist() == true;
        _here.Add(this);
    }

    protected override void OnDisable() => _here.Remove(this);

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;

    static int LevelOf(Stats? stats) => Math.Max(1, Maths.ToInt(stats?.GetBaseValue(BaseParameterType.LEVEL) ?? 1));
}
