/*
 * Checks the skill steps that find, sort, filter and question targets, and those that save
 * positions. Each row is a piece of skill content: Begin takes it as the skill's steps, Use runs
 * it, and the result is read from the data of the tree or from what the skill said. Inhabit fills
 * the scene with four targets in a line along Z, so a target's Z coordinate serves as its name in
 * the expected results.
 */
using GAME.RPG.TARGETS;
using GAME.SKILLS;

namespace TESTS.GAME.SKILLS;

public class SkillAimTests : SkillTest
{
    /// <summary>
    /// Placed last in a list of steps, this says "a" only if every step before it let the run go
    /// on.
    /// </summary>
    const string A = "DEBUG_Debug from _SAY: {text: a}";

    /// <summary>Foes stand 2, 4 and 7 m ahead, the last made of stone; a friend 3 m ahead. Whoever uses the skill stands at 0.</summary>
    [Theory]
    [InlineData("FindTargetSphereRaycast: {statsGetter: 4.5, layers: UNITS}", "0 2 3 4", "0")]
    [InlineData("FindTargetSphereRaycast: {statsGetter: 4.5, layers: DEFAULT}", "", "")]
    [InlineData("FindTargetBoxRaycast: {statsGetter: 6, halfExtent: 0.5 0.5 0.1, positionOffset: 0 1 0.5, layers: UNITS}", "2 3 4", "2")]
    [InlineData("FindTargetBoxRaycast: {statsGetter: 6, halfExtent: 0.5 0.5 0.1, positionOffset: 0 1 0.5, layers: UNITS, centerType: SOURCE, sourceTagSO: PART}", "", "")]
    [InlineData("FindTargetDirectRaycast: {statsGetter: 3, positionOffset: 0 1 0.5, layers: UNITS}", "2 3", "2")]
    [InlineData("FindTargetsByChainSphereRaycast: {firstRadiusGetter: 2, radiusGetter: 3.2, chainAmountGetter: 5.9, layers: UNITS}", "2 4 7", "2")]
    [InlineData("FindTargetsByChainSphereRaycast: {firstRadiusGetter: 2, radiusGetter: 1.9, chainAmountGetter: 2, layers: UNITS}", "2 4", "2")]
    [InlineData("FindTargetsByChainSphereRaycast: {firstRadiusGetter: 9, radiusGetter: 9, chainAmountGetter: 9, layers: UNITS, targetFilterType: ONLY_CLOSEST}", "", "")]
    [InlineData("FindTargetByTag: {tagsSO: HERE}, TARGETS_FilterTargets: {targetFilterType: EXECPT_SELF}", "2 3 4 7", "2")]
    [InlineData("FindTargetByTeam: {teamsSO: THEY, targetType: CACHE}, TARGETS_SortTargets: {sortingType: BY_FAR_DISTANCE}", "7 4 2", "7")]
    [InlineData("FindTargetByTeam: {teamsSO: THEY, targetType: CACHE}, TARGETS_FilterTargets: {targetFilterType: BY_MAX_TARGETS, targetsAmountGetter: 2.9}", "2 4", "2")]
    [InlineData("FindTargetByTeam: {teamsSO: THEY, targetType: CACHE}, TARGETS_FilterTargets: {targetFilterType: ONLY_FAREST, distanceGetter: 4}", "7", "7")]
    public void A_search_finds_whom_it_should_nearest_first(string search, string found, string current)
    {
        // The sphere of 4.5 m also finds the user at 0 and stops short of 7. The chain reaches 2
        // first, then jumps from target to target: 4 to 7 is 3 m, within 3.2 but not within 1.9. A
        // limit of 2.9 targets keeps two, and ONLY_FAREST with 4 keeps what lies beyond 4 m, not
        // at it.
        Begin($"[TARGETS_{search}]");
        Assert.Equal((found, current), Look(Use()));
        Assert.Empty(Errors);
    }

    (string Found, string Current) Look(WorldSkill run)
    {
        var targets = run.Tree!.Data.Get<Targets<WorldTarget>>("TARGETS")!;
        // Without a current target the interpolated part is empty, which is why rows that find
        // nothing expect "" twice.
        return (string.Join(' ', targets.Items.Select(target => target.Object.Position.Z)), $"{targets.Current?.Object.Position.Z}");
    }

    protected override void Inhabit()
    {
        // Searches with targetType CACHE read TargetsCache, so each target is entered there as
        // well as placed in the scene.
        foreach (var (unit, z) in new[] { ("FOE", 2), ("FRIEND", 3), ("FOE", 4), ("STONY", 7) })
            TargetsCache.Add(Put(unit, new(0, 0, z)).Object.Get<WorldTarget>());
    }

    /// <summary>The chosen target is the foe 2 m ahead; the list holds all three foes.</summary>
    [Theory]
    [InlineData("TARGETS_DistanceToTarget: {comparsionType: BETWEEN, statsGetter: 1, statsGetterMax: 2}", true)]
    [InlineData("TARGETS_DistanceToTarget: {distanceTargetType: TARGETS, comparsionType: LESS, statsGetter: 5}", false)]
    [InlineData("TARGETS_DistanceToTarget: {distanceTargetType: TARGETS, comparsionType: LESS, statsGetter: 8}", true)]
    [InlineData("TARGETS_DistanceToTarget: {distanceTargetType: SAVED_POSITION}", false)]
    [InlineData("TARGETS_HasCurrentTarget: {reverseResult: true}", false)]
    [InlineData("TARGETS_HasPropertys: {propertysSO: STONE}", false)]
    [InlineData("TARGETS_SortTargets: {sortingType: BY_FAR_DISTANCE}, TARGETS_HasPropertys: {propertysSO: STONE}", true)]
    [InlineData("TARGETS_HasPropertys: {propertysSO: STONE, targetTypes: ALL}", false)]
    [InlineData("TARGETS_IsTargetAlive: ", true)]
    [InlineData("TARGETS_IsTargetTeam: {teamSO: THEY}", true)]
    [InlineData("TARGETS_IsTargetTeam: {teamSO: WE}", false)]
    [InlineData("TARGETS_TargetsCountComparsion: {countParameterGetter: 3, comparsionType: EQUAL}", true)]
    [InlineData("POSITION_HasPositon: ", false)]
    [InlineData("POSITION_SavePosition: {savePositionType: TARGET}, POSITION_HasPositon: ", true)]
    [InlineData("TARGETS_FilterTargets: {targetFilterType: ONLY_DEAD}, POSITION_SavePosition: {savePositionType: TARGET}, POSITION_HasPositon: ", false)]
    [InlineData("TARGETS_FilterTargets: {targetFilterType: ONLY_DEAD}, TARGETS_IsTargetAlive: {reverseResult: true}", true)]
    public void A_question_lets_through_what_holds(string question, bool holds)
    {
        // The search comes first and leaves 2, 4 and 7 with 2 as the current target. The range 1
        // to 2 includes its end, so 2 m passes. With TARGETS the distance must hold for all: 7
        // fails "less than 5" but passes "less than 8". STONE belongs only to the target at 7, so
        // it holds once the far sort makes that one current, and fails for ALL.
        Begin($"[TARGETS_FindTargetByTeam: {{teamsSO: THEY, targetType: CACHE}}, {question}, {A}]");
        Use();
        Assert.Equal(holds ? "a" : "", Said);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_place_is_saved_as_seen_from_whoever_it_is_beside()
    {
        Begin("[POSITION_SavePosition: {savePositionType: SOURCE, offsetPosition: 0 0 2}, POSITION_SavePosition: {saveID: NEAR, savePositionType: SOURCE, minOffset: -9 0 -9, maxOffset: 9 0 9, offsetRadius: 3}]");
        // Turned by 90 degrees, the user's forward offset of 0 0 2 points along the world's X
        // axis, hence 2 0 0 below.
        Me.Object.Angles = new(0, 90, 0);
        var data = Use().Tree!.Data;
        // A position saved without a saveID is read under POSITION_1. The last argument is the
        // precision, three decimals.
        Assert.Equal(0, Vector3.Distance(new(2, 0, 0), data.Get<Vector3>("POSITION_1")), 3);
        // The user stands at the origin, so the length is the distance from them. The bounds reach
        // 9 m, yet offsetRadius holds the place at exactly 3.
        Assert.Equal(3, data.Get<Vector3>("NEAR").Length(), 3);
    }
}
