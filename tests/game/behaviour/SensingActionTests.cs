/*
 * Checks how a unit finds and picks targets, answers yes-or-no questions about its surroundings,
 * and saves places. The rows are behaviour steps that run in order and pass their results on
 * through the tree's data: a search leaves the targets there, and later sorting, filtering,
 * questions and positions draw on them. Searches are judged by the list and its current target,
 * questions by the state the tree ends in, and places by the saved vector.
 */
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.TREE;
using GAME.RPG.TARGETS;

namespace TESTS.GAME;

public class SensingActionTests : ActionTest
{
    /// <summary>Whoever is found is named by how far ahead they stand.</summary>
    [Theory]
    [InlineData("FindTargetSphereRaycast: {statsGetter: 4.5, layers: UNITS}", "0 2 3 4", "4")]
    [InlineData("FindTargetSphereRaycast: {statsGetter: 4.5, layers: UNITS, cahedUnitCount: 3}", "0 2 3", "3")]
    [InlineData("FindTargetSphereRaycast: {statsGetter: 4.5, layers: DEFAULT}", "", "")]
    [InlineData("FindTargetsByTag: {tagsSO: [NOWHERE, LEGS]}", "2 3 4 7 0", "2")]
    [InlineData("FindTargetsByTag: {tagsSO: [NOWHERE, LEGS], targetType: CACHE}", "2", "2")]
    [InlineData("FindTargetsByTeam: {targetType: CACHE}", "2 4 7", "2")]
    [InlineData("FindTargetsByTeam: {tagsSO: LEGS}", "2 4 7", "2")]
    [InlineData("FindTargetsByTeam: {teamGetType: LIST, teamsSO: WE, tagsSO: LEGS}", "3 0", "3")]
    [InlineData("FindTargetsByTeam: {targetType: CACHE}, TARGETS_SortTargets: {targetSortingType: BY_FAR_DISTANCE}", "7 4 2", "7")]
    [InlineData("FindTargetsByTeam: {targetType: CACHE}, TARGETS_SortTargets: {targetSortingType: BY_PROPERTY, propertiesSO: STONE}", "2 4 7", "2")]
    [InlineData("FindTargetsByTeam: {targetType: CACHE}, TARGETS_FilterTargets: {targetFilterType: ONLY_FAREST, distanceGetter: 4}", "7", "7")]
    [InlineData("FindTargetsByTeam: {targetType: CACHE}, TARGETS_FilterTargets: {targetFilterType: BY_MAX_TARGETS, targetsAmountGetter: 2.9}", "2 4", "2")]
    [InlineData("FindTargetsByTeam: {targetType: CACHE}, TARGETS_FilterTargets: {targetFilterType: ONLY_ENEMYS_BY_PROPERTY, propertysSO: STONE}", "7", "7")]
    [InlineData("FindTargetsByTag: {tagsSO: LEGS}, TARGETS_FilterTargets: {targetFilterType: ONLY_ENEMYS_BY_TYPE, unitsSO: [STONY, FRIEND]}", "7", "7")]
    [InlineData("FindTargetsByTag: {tagsSO: LEGS}, TARGETS_FilterTargets: {targetFilterType: EXECPT_SELF}, TARGETS_CacheTarget: {cacheTargetType: CLEAR}, TARGETS_FindTargetsByTeam: {targetType: CACHE}", "", "")]
    [InlineData("CacheTarget: , TARGETS_FindTargetsByTeam: {teamGetType: LIST, teamsSO: WE, targetType: CACHE}", "3 0", "3")]
    public void A_search_finds_whom_it_should(string search, string found, string current)
    {
        // Only the first step gets its prefix here; further steps in a row must bring their own.
        Begin($"TARGETS_{search}");
        // Finding nobody is a Success too, as the row with the DEFAULT layer shows.
        Assert.Equal(BehaviourState.Success, End());
        // The filter rows pin down the limits: an amount of 2.9 keeps two targets, and ONLY_FAREST
        // with 4 drops the one standing at exactly 4. After a CLEAR, a search with CACHE comes up
        // empty.
        var targets = Tree.Data.Get<Targets<WorldTarget>>("TARGETS")!;
        // The list is joined in its own order, so sorting counts and not just membership:
        // BY_FAR_DISTANCE must give 7 4 2. Without a current target the second text is empty.
        Assert.Equal((found, current), (string.Join(' ', targets.Items.Select(target => target.Object.Position.Z)), $"{targets.Current?.Object.Position.Z}"));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The nearest of the foes at 2, 4 and 7 becomes the current target.
    /// </summary>
    const string Foe = "TARGETS_FindTargetsByTeam: {targetType: CACHE}, ";
    /// <summary>
    /// Picks from the unit's own team, which includes the unit itself; the current target is the
    /// friend at 3, who is not attackable.
    /// </summary>
    const string Friend = "TARGETS_FindTargetsByTeam: {teamGetType: LIST, teamsSO: WE, targetType: CACHE}, ";
    /// <summary>
    /// The 0.25 m lies between the two answers: near by the default measure, but not with
    /// aproximationValue 0.2.
    /// </summary>
    const string Place = "POSITIONS_SetPosition: {positionType: FROM_SELF, offsetPosition: 0 0 0.25}, ";

    /// <summary>The foe 2 m ahead is the current target. What nobody can answer is answered no, also the other way round.</summary>
    [Theory]
    [InlineData(Foe + "TARGETS_HasTarget: ", true)]
    [InlineData("TARGETS_HasTarget: {reverseResult: true}", true)]
    [InlineData(Foe + "TARGETS_ClearTarget: , TARGETS_HasTarget: ", false)]
    [InlineData(Foe + "TARGETS_IsAlive: ", true)]
    [InlineData("TARGETS_IsAlive: {reverseResult: true}", false)]
    [InlineData(Foe + "TARGETS_IsTargetAttackable: ", true)]
    [InlineData(Friend + "TARGETS_IsTargetAttackable: ", false)]
    [InlineData(Friend + "TARGETS_IsTargetAttackable: {reverseResult: true}", true)]
    [InlineData("TARGETS_IsTargetAttackable: {reverseResult: true}", false)]
    [InlineData(Foe + "TARGETS_InSight: {dotCompare: 0.99}", true)]
    [InlineData(Foe + "TRANSFORM_SetUnitRotation: {rotation: 0 90 0}, TARGETS_InSight: {dotCompare: 0.01}", false)]
    [InlineData("TARGETS_InSight: {reverseResult: true}", false)]
    [InlineData(Foe + "TARGETS_DistanceToTarget: {comparsionType: BETWEEN, statsGetterMin: 1, statsGetterMax: UNIT SPEED}", true)]
    [InlineData(Foe + "TARGETS_DistanceToTarget: {comparsionType: LESS, statsGetterMin: 2}", false)]
    [InlineData(Place + "POSITIONS_NearPosition: ", true)]
    [InlineData(Place + "POSITIONS_NearPosition: {aproximationValue: 0.2}", false)]
    [InlineData("POSITIONS_NearPosition: {reverse: true}", false)]
    [InlineData("PHYSICS_Raycast3D: {directionType: FORWARD, maxDistance: 2, layerMask: UNITS}", true)]
    [InlineData("PHYSICS_Raycast3D: {directionType: FORWARD, maxDistance: 1.5, layerMask: UNITS}", false)]
    [InlineData("PHYSICS_Raycast3D: {directionType: BACKWARD, maxDistance: 9, layerMask: UNITS}", false)]
    [InlineData("CAMERA_IsSeenByCamera: {cameraTagSO: NOWHERE, rendererTagSO: LOOKS, reverse: true}", false)]
    [InlineData("PLAYER_IsSelfAlive: ", true)]
    [InlineData("PLAYER_SetIsAlive: , PLAYER_IsSelfAlive: {reverseResult: true}", true)]
    [InlineData("PLAYER_IsSelfTeam: {teamSO: WE}", true)]
    [InlineData("PLAYER_IsSelfTeam: {teamSO: THEY}", false)]
    public void A_question_holds_or_not(string question, bool holds)
    {
        Begin(question);
        // A missing target gives Failure even when reversed, except for TARGETS_HasTarget, where
        // having none is itself the answer. Limits matter too: at exactly 2 m, LESS than 2 fails
        // while BETWEEN 1 and a speed of 2 holds. After a turn of 90 degrees the dot product is 0,
        // just under the 0.01 asked for.
        Assert.Equal(holds ? BehaviourState.Success : BehaviourState.Failure, End());
        // A question answered with no must not leave an error behind.
        Assert.Empty(Errors);
    }

    /// <summary>Whoever saves it looks to the right.</summary>
    [Theory]
    [InlineData("FROM_SELF, directionType: FORWARD", 1, 0)]
    [InlineData("FROM_SELF, offsetPosition: 0 0 2", 2, 0)]
    [InlineData("FROM_CURRENT_TARGET, directionType: RIGHT", 1, 2)]
    [InlineData("FROM_START_POSITION, offsetPosition: 0 0 2", 0, 2)]
    [InlineData("FROM_WORLD_TAG_OBJECT, tagSO: HERE, offsetPosition: 0 0 1", 5, 1)]
    [InlineData("FROM_WORLD_TAG_OBJECT, tagSO: NOWHERE", null, null)]
    public void A_place_is_saved_as_seen_from_whoever_it_is_beside(string position, int? x, int? z)
    {
        // The turn comes before the saving, so 0 0 2 from the unit itself lands at x = 2, while
        // from the start position it stays at z = 2. RIGHT of the target follows the target's own
        // heading and gives 1, 2.
        Begin($"{Foe}TRANSFORM_SetUnitRotation: {{rotation: 0 90 0}}, POSITIONS_SetPosition: {{positionType: {position}}}", "Template HERE: {at: 5 0 0, TagObject: {tagSO: HERE}}");
        // Made after Begin, which brings the template in, and before End, so that the tag can be
        // found when the step looks for it.
        Content.Get<Template>("HERE")!.Create();
        End();
        // Without a saveID the place lies under this key. The cast yields null where nothing was
        // saved, as for the tag NOWHERE.
        var saved = Tree.Data.Get("WORLD_POSITION_1") as Vector3?;
        // Rounding removes the small remainders a turn leaves in the coordinates; null stays null,
        // so a place that was not saved can't pass for 0, 0.
        Assert.Equal((x, z), (saved is null ? null : (int?)MathF.Round(saved.Value.X), saved is null ? null : (int?)MathF.Round(saved.Value.Z)));
    }
}
