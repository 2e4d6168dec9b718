using ENGINE;

namespace GAME.RPG.TARGETS;

/// <summary>Whether a search looks through all tagged things or only through those who take part in fights.</summary>
public enum FindTargetType { NORMAL, CACHE }

/// <summary>Everybody in the scene who can be found by tag or team: who has awoken is in it, who has died is out.</summary>
public static class TargetsCache
{
    static readonly Targets<WorldTarget> _targets = new();

    static TargetsCache() => World.Resetting += Clear;

    public static List<WorldTarget> Targets => _targets.Items;

    public static void Add(WorldTarget? target)
    {
        if (target is not null)
            _targets.Add(target);
    }

    public static void Remove(WorldTarget? target)
    {
        if (target is not null)
            _targets.Remove(target);
    }

    public static bool Has(WorldTarget target) => _targets.Get(target) is not null;
    public static void Clear() => _targets.Clear();

    public static WorldTarget? GetByTag(TagSO tagSO)
    {
        foreach (var target in Targets)
            foreach (var component in target.Object.Components)
                if (component is TagObject tagObject && BaseSO.IsEqual(tagObject.TagSO, tagSO))
                    return target;
        return null;
    }

    /// <summary>One for each tag that somebody has.</summary>
    public static List<WorldTarget> GetByTags(List<TagSO> tagsSO) => [.. tagsSO.Select(GetByTag).OfType<WorldTarget>()];

    public static List<WorldTarget> GetByTeams(List<TeamSO> teamsSO) =>
        [.. Targets.Where(target => target.Object.Get<ICalculationSource>()?.Team?.TeamSO is { } teamSO && teamsSO.Contains(teamSO))];
}
