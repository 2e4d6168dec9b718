using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.RPG.TARGETS;

public enum TargetFilterType
{
    ONLY_ENEMYS, ONLY_SELF, ONLY_ALLIES, EVERYONE, ONLY_ENEMYS_AND_ALLIES, ONLY_ENEMYS_AND_SELF, ONLY_SELF_AND_ALLIES,

    /// <summary>Nearer than the distance that the step names; the next one farther.</summary>
    ONLY_CLOSEST, ONLY_FAREST,
    BY_UNIT_TYPE, ONLY_ENEMYS_BY_TYPE, ONLY_ENEMYS_BY_PROPERTY,

    /// <summary>The first one, if it is an enemy.</summary>
    ONLY_ENEMYS_FIRST,
    EXECPT_SELF, BY_MAX_TARGETS, ONLY_ALIVE, ONLY_DEAD,
}

/// <summary>Units of a type and with a property come last.</summary>
public enum TargetSortingType { BY_UNIT_TYPE, BY_PROPERTY, BY_FAR_DISTANCE, BY_CLOSE_DISTANCE }

/// <summary>Whether a search looks through all tagged things or only through those who take part in fights.</summary>
public enum FindTargetType { NORMAL, CACHE }

/// <summary>Finds targets, narrows and orders them. Each step makes the first that is left the current one.</summary>
public static class TargetsSystem
{
    /// <summary>How far above its feet a target is looked at, and how far to both sides: what is lower or, like a post, narrower doesn't cover it.</summary>
    const float LookedAt = 1.1f, Beside = 0.4f;

    static readonly PhysicsHit[] _hits = new PhysicsHit[10];
    static readonly List<WorldTarget> _kept = [];
    static readonly List<(float Key, int Place, WorldTarget Target)> _ordered = [];

    /// <summary>Finds whatever has one of the tags.</summary>
    public static void FindByTags(FindTargetType type, List<TagSO> tagsSO, Targets<WorldTarget> targets)
    {
        targets.Clear();
        if (type == FindTargetType.CACHE)
            TargetsCache.GetByTags(tagsSO, targets);
        else
            foreach (var target in Tagged(tagsSO))
                targets.Add(target);
        targets.ChooseFirst();
    }

    /// <summary>Finds whoever belongs to one of the teams; NORMAL looks among those who have one of the tags.</summary>
    public static void FindByTeams(FindTargetType type, List<TeamSO> teamsSO, List<TagSO> tagsSO, Targets<WorldTarget> targets)
    {
        targets.Clear();
        if (type == FindTargetType.CACHE)
            TargetsCache.GetByTeams(teamsSO, targets);
        else
            foreach (var target in Tagged(tagsSO))
                if (IsOf(target, teamsSO))
                    targets.Add(target);
        targets.ChooseFirst();
    }

    public static void FilterTargets(
        TargetFilterType filterType, Targets<WorldTarget> targets, ICalculationSource? source, List<UnitSO>? unitsSO = null, Structure? settings = null)
    {
        var found = targets.Items;
        var team = source?.Team;
        _kept.Clear();
        switch (filterType)
        {
            case TargetFilterType.ONLY_ENEMYS:
                KeepEnemies();
                break;
            case TargetFilterType.ONLY_SELF:
                KeepSelf();
                break;
            case TargetFilterType.ONLY_ALLIES:
                KeepAllies();
                break;
            case TargetFilterType.ONLY_ENEMYS_AND_ALLIES:
                KeepEnemies();
                KeepAllies();
                break;
            case TargetFilterType.ONLY_ENEMYS_AND_SELF:
                KeepEnemies();
                KeepSelf();
                break;
            case TargetFilterType.ONLY_SELF_AND_ALLIES:
                KeepSelf();
                KeepAllies();
                break;
            case TargetFilterType.ONLY_CLOSEST or TargetFilterType.ONLY_FAREST:
                var limit = settings?.Get<float>(StructureKey.DISTANCE) ?? 0;
                foreach (var target in found)
                    if (Targetable(target) is not null && Distance(target, source) is var distance
                        && (filterType == TargetFilterType.ONLY_CLOSEST ? distance < limit : distance > limit))
                        _kept.Add(target);
                break;
            case TargetFilterType.BY_UNIT_TYPE or TargetFilterType.ONLY_ENEMYS_BY_TYPE:
                foreach (var target in found)
                    if (IsOneOf(target, unitsSO) && (filterType == TargetFilterType.BY_UNIT_TYPE || IsEnemy(target, team)))
                        _kept.Add(target);
                break;
            case TargetFilterType.ONLY_ENEMYS_BY_PROPERTY:
                var propertys = settings?.Get(StructureKey.PROPERTYS) as List<PropertySO>;
                foreach (var target in found)
                    if (HasOneOf(target, propertys))
                        _kept.Add(target);
                break;
            case TargetFilterType.ONLY_ENEMYS_FIRST:
                if (found.Count > 0 && IsEnemy(found[0], team))
                    _kept.Add(found[0]);
                break;
            case TargetFilterType.EXECPT_SELF:
                foreach (var target in found)
                    if (Targetable(target) is not null && !IsSelf(target, source))
                        _kept.Add(target);
                break;
            case TargetFilterType.BY_MAX_TARGETS:
                var most = settings?.Get<int>(StructureKey.MAX_TARGETS) ?? 0;
                for (var i = 0; i < found.Count && i < most; i++)
                    _kept.Add(found[i]);
                break;
            case TargetFilterType.ONLY_ALIVE or TargetFilterType.ONLY_DEAD:
                foreach (var target in found)
                    if (target.isAlive == (filterType == TargetFilterType.ONLY_ALIVE))
                        _kept.Add(target);
                break;
            default:
                targets.ChooseFirst();
                return;
        }
        Finish(targets);

        void KeepEnemies()
        {
            foreach (var target in found)
                if (IsEnemy(target, team))
                    _kept.Add(target);
        }

        void KeepSelf()
        {
            foreach (var target in found)
                if (IsSelf(target, source))
                    _kept.Add(target);
        }

        void KeepAllies()
        {
            foreach (var target in found)
                if (IsAlliey(target, team) && !IsSelf(target, source))
                    _kept.Add(target);
        }
    }

    public static void SortTargets(
        TargetSortingType sortingType, Targets<WorldTarget> targets, ICalculationSource? source, List<UnitSO>? unitsSO = null, List<PropertySO>? properties = null)
    {
        switch (sortingType)
        {
            case TargetSortingType.BY_CLOSE_DISTANCE or TargetSortingType.BY_FAR_DISTANCE:
                var sign = sortingType == TargetSortingType.BY_CLOSE_DISTANCE ? 1 : -1;
                foreach (var target in targets.Items)
                    Order(target, sign * Distance(target, source));
                Sort(targets);
                break;
            case TargetSortingType.BY_UNIT_TYPE:
                foreach (var unitSO in unitsSO ?? [])
                {
                    foreach (var target in targets.Items)
                        Order(target, BaseSO.IsEqual(Body(target)?.UnitSO, unitSO) ? 1 : 0);
                    Sort(targets);
                }
                break;
            case TargetSortingType.BY_PROPERTY:
                foreach (var property in properties ?? [])
                {
                    foreach (var target in targets.Items)
                        Order(target, Body(target)?.Propertys?.Has(property) == true ? 1 : 0);
                    Sort(targets);
                }
                break;
        }
        targets.ChooseFirst();
    }

    /// <summary>Tests one alone. Whoever acts counts among its own allies here; what needs a list never passes.</summary>
    public static bool FilterTarget(TargetFilterType filterType, WorldTarget target, ICalculationSource? source) => filterType switch
    {
        TargetFilterType.ONLY_ENEMYS => IsEnemy(target, source?.Team),
        TargetFilterType.ONLY_SELF => IsSelf(target, source),
        TargetFilterType.ONLY_ALLIES => IsAlliey(target, source?.Team),
        TargetFilterType.EVERYONE => true,
        TargetFilterType.ONLY_ENEMYS_AND_ALLIES => IsEnemy(target, source?.Team) || IsAlliey(target, source?.Team),
        TargetFilterType.ONLY_ENEMYS_AND_SELF => IsEnemy(target, source?.Team) || IsSelf(target, source),
        TargetFilterType.ONLY_SELF_AND_ALLIES => IsAlliey(target, source?.Team) || IsSelf(target, source),
        TargetFilterType.EXECPT_SELF => !IsSelf(target, source),
        _ => false,
    };

    public static bool IsEnemy(WorldTarget target, Team? team) => team is not null && Targetable(target) is { } other && team.CanTarget(other.Team);

    /// <summary>A unit's run may go on without its body: then nobody is it.</summary>
    public static bool IsSelf(WorldTarget target, ITargetable? self) =>
        self is not null && Targetable(target) is { } other && (other == self || (self as ICalculationSource)?.SceneObject == target.Object);

    public static bool IsAlliey(WorldTarget target, Team? team) => Targetable(target) is not null && !IsEnemy(target, team);

    /// <summary>Whether something stands between a target and the place from which somebody strikes at it.</summary>
    public static bool IsCovered(WorldTarget target, Vector3 from, SceneObject? self, LayerMask layers)
    {
        var way = target.Object.Position + LookedAt * Vector3.UnitY - from;
        var aside = Maths.Normalize(Vector3.Cross(way, Vector3.UnitY)) * Beside;
        return IsCut(way) && IsCut(way + aside) && IsCut(way - aside);

        bool IsCut(Vector3 way)
        {
            var count = GamePhysics.Raycast(from, Maths.Normalize(way), _hits, way.Length(), layers, TriggerMode.IGNORE);
            var isCut = false;
            for (var i = 0; i < count; i++)
                isCut |= _hits[i].Collider.Object is var cover && cover != target.Object && cover != self;
            Array.Clear(_hits);
            return isCut;
        }
    }

    internal static bool IsOf(WorldTarget target, List<TeamSO> teamsSO) =>
        target.Object.Get<ICalculationSource>()?.Team?.TeamSO is { } teamSO && teamsSO.Contains(teamSO);

    static IEnumerable<WorldTarget> Tagged(List<TagSO> tagsSO) => tagsSO.SelectMany(tagSO => tagSO.FindObjectsAllOfType<WorldTarget>()).OfType<WorldTarget>();
    static ITargetable? Targetable(WorldTarget target) => target.Object.Get<ITargetable>();
    static WorldUnit? Body(WorldTarget target) => target.Object.Get<WorldUnit>();

    static float Distance(WorldTarget target, ICalculationSource? source) =>
        source?.SceneObject is { } place ? Vector3.Distance(place.Position, target.Object.Position) : 0;

    static bool IsOneOf(WorldTarget target, List<UnitSO>? unitsSO)
    {
        if (unitsSO is not null && Body(target)?.UnitSO is { } kind)
            foreach (var unitSO in unitsSO)
                if (BaseSO.IsEqual(kind, unitSO))
                    return true;
        return false;
    }

    static bool HasOneOf(WorldTarget target, List<PropertySO>? propertys)
    {
        if (propertys is not null && Body(target)?.Propertys is { } has)
            foreach (var property in propertys)
                if (has.Has(property))
                    return true;
        return false;
    }

    /// <summary>Whoever takes part in no fight goes to the end.</summary>
    static void Order(WorldTarget target, float key) =>
        _ordered.Add((target.Object.Get<ICalculationSource>() is null ? float.PositiveInfinity : key, _ordered.Count, target));

    /// <summary>Equal ones keep their order.</summary>
    static void Sort(Targets<WorldTarget> targets)
    {
        _ordered.Sort(static (a, b) => a.Key != b.Key ? a.Key.CompareTo(b.Key) : a.Place.CompareTo(b.Place));
        _kept.Clear();
        foreach (var (_, _, target) in _ordered)
            _kept.Add(target);
        _ordered.Clear();
        Finish(targets);
    }

    static void Finish(Targets<WorldTarget> targets)
    {
        targets.Replace(_kept);
        targets.ChooseFirst();
        _kept.Clear();
    }
}
