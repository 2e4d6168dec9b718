using ENGINE;

namespace GAME.RPG.TARGETS;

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
            if (HasTag(target.Object.Components, tagSO))
                return target;
        return null;
    }

    /// <summary>Adds one for each tag that somebody has.</summary>
    public static void GetByTags(List<TagSO> tagsSO, Targets<WorldTarget> found)
    {
        foreach (var tagSO in tagsSO)
            if (GetByTag(tagSO) is { } target)
                found.Add(target);
    }

    /// <summary>Adds everybody of these teams.</summary>
    public static void GetByTeams(List<TeamSO> teamsSO, Targets<WorldTarget> found)
    {
        foreach (var target in Targets)
            if (TargetsSystem.IsOf(target, teamsSO))
                found.Add(target);
    }

    public static List<WorldTarget> GetByTeams(List<TeamSO> teamsSO)
    {
        var found = new Targets<WorldTarget>();
        GetByTeams(teamsSO, found);
        return found.Items;
    }

    /// <summary>Everybody is asked, by everybody who looks around: counting makes no copy of the list, as walking does.</summary>
    static bool HasTag(IReadOnlyList<SceneComponent> components, TagSO tagSO)
    {
        for (var i = 0; i < components.Count; i++)
            if (components[i] is TagObject tagObject && BaseSO.IsEqual(tagObject.TagSO, tagSO))
                return true;
        return false;
    }
}
