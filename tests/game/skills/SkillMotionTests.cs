/*
 * Checks how steps move and turn a skill or its user, by running the world for a while and reading
 * positions and angles. Most tests go through Aim, which gives the skill a foe 6 m ahead as its
 * target and a saved place 4 m to the right, then adds the steps under test and something to
 * follow them. The tolerances allow for the use itself counting as a frame and for the length of a
 * frame. The last tests cover missing destinations and bodies that are taken up again.
 */
using ENGINE;
using GAME.RPG.TARGETS;
using GAME.SKILLS;

namespace TESTS.GAME.SKILLS;

public class SkillMotionTests : SkillTest
{
    const string A = "DEBUG_Debug from _SAY: {text: a}";

    WorldTarget Foe { get; set; } = null!;

    /// <summary>
    /// The steps in "then" stand behind the movement in the same sequence, so they run only if the
    /// movement lets them. By default they say "a" a single time, however many frames follow.
    /// </summary>
    WorldSkill Aim(string steps, string then = $"COMMON_OneTimeExecute: , {A}")
    {
        Begin($"[TARGETS_TargetFromSource: , {steps}, {then}]");
        Foe = Put("FOE", new(0, 0, 6)).Object.Get<WorldTarget>()!;
        var data = new Structure();
        // Both entries have to be in the data before the use, because the steps look them up by
        // these names from their first run on. The name NOWHERE in some rows is left unset on
        // purpose.
        data.Set("MAINTARGET", Foe);
        data.Set("SPOT", new Vector3(4, 0, 0));
        return Use(data);
    }

    /// <summary>Where it is after half a second and after two, and whether the steps behind it have run.</summary>
    [Theory]
    [InlineData("MoveByDirection: {tagSO: HERE, statsGetter: 2, directionType: RIGHT, space: SELF}", 1, 0, 4, 0, "a")]
    [InlineData("MoveToTarget: {tagSO: HERE, statsGetter: 2}", 0, 1, 0, 4, "a")]
    [InlineData("MoveToSavedPosition: {tagSO: HERE, statsGetter: 2.5, saveID: SPOT}, TRANSFORM_StopMoving: {tagSO: HERE}", 1.25f, 0, 3.6f, 0, "a")]
    [InlineData("MoveToSavedPosition: {tagSO: HERE, statsGetter: 2, saveID: NOWHERE}", 0, 0, 0, 0, "")]
    [InlineData("MoveByPoints: {tagSO: HERE, statsGetter: 4, objectPositions: [{offset: 2 0 0}, {offset: 2 0 4}]}, TRANSFORM_StopMoving: {tagSO: HERE}", 1.9f, 0.2f, 2, 4, "a")]
    [InlineData("MoveByOscilator: {tagSO: HERE, statsGetter: 1, oscilationSpeed: 1, moveVector: 0 0 -2}", 0, 1, 0, 0, "a")]
    [InlineData("StopMoving: {tagSO: HERE}, COMMON_TimeCondition: {timeConditionType: REPEAT_ALWAYS}, TRANSFORM_SetPosition: {positionSetType: OFFSET, position: 0 0 1}", 0, 6, 0, 21, "a")]
    [InlineData("SetPosition: {positionSetType: BY_ELEMENT, position: 7 8 9}", 7, 0, 7, 0, "a")]
    public void Each_movement_goes_where_it_should(string steps, float x, float z, float laterX, float laterZ, string said)
    {
        var skill = Aim($"TRANSFORM_{steps}").Object;
        // MoveByPoints as an example: at 4 m/s half a second covers 2 m, which is about the first
        // point at 2 0 0, and the 6 m to the last point are done after 1.5 s. The OFFSET row adds
        // 1 m at the start and in each frame, so it stands at 6 after 5 frames and at 21 after 20.
        Run(0.5f, 0.1f);
        // The height is compared as well: in the BY_ELEMENT row just the 7 is taken over, while
        // the 8 and 9 would put the skill far outside the tolerance.
        Assert.Equal(0, Vector3.Distance(new(x, 0, z), skill.Position), 0.3f);
        Run(1.5f, 0.1f);
        Assert.Equal(0, Vector3.Distance(new(laterX, 0, laterZ), skill.Position), 0.5f);
        Assert.Equal(said, Said);
        Assert.Empty(Errors);
    }

    /// <summary>A step that steers in every frame doesn't send it back and forth about the place.</summary>
    [Theory]
    [InlineData("MoveToTarget: {tagSO: HERE, statsGetter: 9}", 0, 6)]
    [InlineData("MoveByPoints: {tagSO: HERE, statsGetter: 9, objectPositions: [{offset: 2 0 0}]}", 2, 0)]
    [InlineData("MoveToPointByArc: {tagSO: HERE, statsGetterLocomotion: 9, positionType: FROM_SAVED, saveID: SPOT, positionOffsetMin: 0, positionOffsetMax: 0}", 4, 0)]
    public void What_has_arrived_rests(string steps, float x, float z)
    {
        var skill = Aim($"TRANSFORM_{steps}").Object;
        // At 9 m/s a frame of 0.1 s covers 0.9 m, and none of the distances 6, 2 and 4 is a
        // multiple of that. A step that didn't stop at its goal would overshoot it and be caught
        // by the narrow tolerance in one of the three frames below.
        Run(2, 0.1f);
        for (var i = 0; i < 3; i++)
        {
            World.Step(0.1f);
            Assert.Equal(0, Vector3.Distance(new(x, 0, z), skill.Position), 0.01f);
        }
        Assert.Empty(Errors);
    }

    /// <summary>What hangs on somebody swings beside them, though another step uses the same controller in the world.</summary>
    [Fact]
    public void Each_step_moves_in_its_own_space()
    {
        // The wait of 9 s outlasts the run of 1 s, so MoveByDirection isn't reached. It is there
        // because it names the same tagged object but leaves its space at the default.
        var skill = Aim("COMMON_InitPositionRotation: {parentingType: SOURCE, positionAndRotationType: NONE, offsetVector: 0 1 0}, TRANSFORM_MoveByOscilator: {tagSO: HERE, statsGetter: 1, oscilationSpeed: 1, space: SELF}",
            "COMMON_TimeCondition: {statsGetter: 9}, TRANSFORM_MoveByDirection: {tagSO: HERE}").Object;
        // The user moves after the skill has been hung on them. The skill has to come along, and
        // its swing of 1 m to the left is counted from the new place: 5 - 1 = 4.
        Me.Object.Position = new(5, 0, 5);
        Run(1, 0.1f);
        Assert.Equal(0, Vector3.Distance(new(4, 1, 5), skill.Position), 0.2f);
        Assert.Empty(Errors);
    }

    /// <summary>Also on level ground a throw rises, and each misses by the same bit all the way.</summary>
    [Theory]
    [InlineData(0, 0, 0, 0.02f)]
    [InlineData(2, 0, 0, 0.02f)]
    [InlineData(2, 1, 1, 0.02f)]
    [InlineData(2, 0, 0, 0.1f)]
    public void A_throw_rises_and_lands_at_any_frame_rate(float height, float miss, float landsAt, float frame)
    {
        // The least and the greatest offset are the same, so nothing is left to chance and the
        // throw misses by exactly that much. SKILL_End stands behind the movement, so the skill
        // ends when it arrives.
        var skill = Aim($"TRANSFORM_MoveToPointByArc: {{tagSO: HERE, height: {height}, statsGetterLocomotion: 8, positionOffsetMin: {miss} 0 0, positionOffsetMax: {miss} 0 0, aproximation: 0.3}}", "SKILL_End: ");
        var (top, place) = (0f, Vector3.Zero);
        // The limit of 2 s is well above the flight of 6 m at 8 m/s, about 0.75 s. A throw that
        // doesn't land leaves the loop and fails at the check of IsDisposed.
        for (var time = 0f; time < 2 && !skill.IsDisposed; time += frame)
        {
            World.Step(frame);
            (top, place) = (Math.Max(top, skill.Object.Position.Y), skill.Object.Position);
        }
        // With long frames the highest point may fall between two of them, so 0.7 of the height is
        // enough.
        Assert.InRange(top, height * 0.7f, height + 0.1f);
        // The throw may end up to one frame's way from its goal: 8 * 0.1 = 0.8 m for long frames,
        // and at least 0.4 m for short ones.
        Assert.Equal(0, Vector3.Distance(new(landsAt, 0, 6), place), Math.Max(0.4f, 8 * frame));
        Assert.True(skill.IsDisposed);
        Assert.Empty(Errors);
    }

    /// <summary>The degrees about the upright axis after a second; the foe stands ahead, the saved place to the right.</summary>
    [Theory]
    [InlineData("RotateSelf: {tagSO: HERE, statsGetter: 90, rotationAngleType: Y, modeType: ROTATE_AROUND_BY_DIRECTION}", 0.1f, 90, 0)]
    [InlineData("RotateSelf: {tagSO: HERE, statsGetter: 90, rotationAngleType: Y, modeType: ROTATE_AROUND_BY_DIRECTION}", 0.02f, 90, 0)]
    [InlineData("RotateToSavedPoint: {tagSO: HERE, statsGetter: 30, saveID: SPOT}", 0.02f, 90, 0)]
    [InlineData("RotateToSavedPoint: {tagSO: HERE, statsGetter: 30, saveID: NOWHERE}", 0.02f, 0, 0)]
    [InlineData("SourceRotate: {tagSO: HERE, statsGetter: 30, savedID: SPOT, modeType: ROTATE_TO_SAVED_POSITION}", 0.02f, 0, 90)]
    [InlineData("SetPosition: {position: 9 0 6}, TRANSFORM_RotateToTarget: {tagSO: HERE, targetType: MAIN, statsGetter: 30}", 0.02f, 270, 0)]
    public void Each_turn_ends_where_it_should(string steps, float frame, float self, float user)
    {
        var skill = Aim($"TRANSFORM_{steps}").Object;
        Run(1, frame);
        // The remainder makes 0 of an angle that was rounded up to 360. RotateSelf turns 90
        // degrees in the second, with long frames as with short ones. From 9 0 6 the foe at 0 0 6
        // lies to the left, which is 270.
        Assert.Equal((self, user), (MathF.Round(skill.Angles.Y) % 360, MathF.Round(Me.Object.Angles.Y) % 360));
        Assert.Empty(Errors);
    }

    /// <summary>Nobody there, nothing saved, no such part: the skill stays beside its user, and isn't off to the middle of the world.</summary>
    [Theory]
    [InlineData("COMMON_InitPositionRotation: {positionAndRotationType: TARGET, setParent: false}")]
    [InlineData("COMMON_InitPositionRotation: {parentingType: SOURCE_TAG, tagSO: PART}")]
    [InlineData("POSITION_SavePosition: {savePositionType: TARGET}, TRANSFORM_MoveToSavedPosition: {tagSO: HERE, statsGetter: 2}")]
    [InlineData("TRANSFORM_MoveByPoints: {tagSO: HERE, statsGetter: 2, objectPositions: [{objectFinderType: BY_TAG, tagSO: PART}]}")]
    public void What_has_nowhere_to_go_stays(string steps)
    {
        // The first branch puts the skill beside its user without hanging it there, and the second
        // then tries the step that has no goal. An empty text shows that the steps behind it were
        // held up.
        Begin($"{{begins: [COMMON_OneTimeExecute: , COMMON_InitPositionRotation: {{parentingType: SOURCE, setParent: false}}], goes: [{steps}, {A}]}}");
        Me.Object.Position = new(5, 0, 5);
        var skill = Use().Object;
        Run(1, 0.1f);
        // The position is compared without a tolerance, because nothing at all may move the skill.
        Assert.Equal((new(5, 0, 5), ""), (skill.Position, Said));
    }

    /// <summary>The first use turns the skill and its user to a place on the right. Then both bodies serve others.</summary>
    [Fact]
    public void A_body_that_is_used_again_has_forgotten_where_it_was_going()
    {
        // The place is 400 m away, so the skill can't arrive before it ends after half a second,
        // and both movements are still under way when the bodies are given up.
        const string ToSpot = "{tagSO: HERE, statsGetter: 30, saveID: SPOT}";
        Begin($$"""
            {
              turn: [TRANSFORM_RotateToSavedPoint: {{ToSpot}}, TRANSFORM_SourceRotate: {tagSO: HERE, statsGetter: 30, savedID: SPOT, modeType: ROTATE_TO_SAVED_POSITION}],
              go: [TRANSFORM_MoveToSavedPosition: {{ToSpot}}],
              over: [COMMON_TimeCondition: {statsGetter: 0.5}, SKILL_End: ]}
            """);
        var data = new Structure();
        data.Set("SPOT", new Vector3(400, 0, 0));
        var skill = Use(data);
        Run(0.2f, 0.1f);
        // The user goes while the skill is still turning them. The new ME has to be put after
        // that, so that it can get the same body, which Assert.Same confirms below.
        Me.Dispose();
        Run(0.1f, 0.1f);
        var other = Put("ME", Vector3.Zero);
        Run(1, 0.1f);
        Assert.Same(Me, other);
        // The second use is given no data and so no SPOT. If the skill moves or turns now, the
        // goal is left over from the first use.
        Assert.Same(skill, Use());
        skill.Object.Position = Vector3.Zero;
        // 0.4 s is less than the 0.5 s after which the skill ends, so it is still in use when it
        // is looked at.
        Run(0.4f, 0.1f);
        Assert.Equal((0, 0, Vector3.Zero), (other.Object.Angles.Y, skill.Object.Angles.Y, skill.Object.Position));
    }
}
