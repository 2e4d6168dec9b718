using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.UNIT;

/// <summary>
/// How strong enemies are here: of a level, and once a key point is reached at least of the player's. Where several say so,
/// the highest counts, of equal ones that which came last.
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

    int Level => LevelIf(_isKnown);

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

    /// <summary>Of a level that one isn't in: as its scene says, and the first of its fillings. 0 where nobody does.</summary>
    public static int In(LevelSO? levelSO) =>
        (levelSO?.FirstFillingSO?.LevelObjectsRef ?? []).Prepend(levelSO?.SceneSO?.sceneReference)
            .SelectMany(static template => template?.GetAllBelow<PlaceLevel>() ?? [])
            .Select(static place => place.LevelIf(place.IsReached)).DefaultIfEmpty().Max();

    protected override void OnEnable()
    {
        _isKnown = IsReached;
        _here.Insert(0, this);
    }

    protected override void OnDisable() => _here.Remove(this);

    bool IsReached => _keyPointSO?.KeyPointExist() == true;

    int LevelIf(bool isKnown) => isKnown ? Math.Max(_level, LevelOf(Units.Instance.CurrentUnit?.Stats)) : _level;

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;

    static int LevelOf(Stats? stats) => Math.Max(1, Maths.ToInt(stats?.GetBaseValue(BaseParameterType.LEVEL) ?? 1));
}
