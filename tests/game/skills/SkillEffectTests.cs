/*
 * Plays skills whose steps spawn particles and sounds, draw lines or change tagged parts, and
 * compares what comes of it with a short text or a few values. Play puts the steps under test
 * between a fixed lead-in, which picks the foes from the cache and lifts the skill a metre, and a
 * closing debug step that says "a". Spawns are caught as events and collected in _spawned, while
 * lines, particle systems and parts are read from the scene once the skill has been used.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.EVENTS;
using GAME.PRESENTATION.COMPONENTS;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.TARGETS;

namespace TESTS.GAME.SKILLS;

public class SkillEffectTests : SkillTest
{
    /// <summary>
    /// The wall is 0.2 thick and centred on z 2, so a beam that it stops ends at 1.9. Disabling the
    /// part switches off its child /Lamp, and by that lamp a test sees that the part has answered.
    /// </summary>
    const string Effects = """
        ParticleEffectSO: {SPARK: {template: SPARK}, SMOKE: {template: SPARK}}
        Template SPARK: {ParticleEffect: , ParticleSystem: {flipRotation: 0.5}}
        Sound CLINK: {layers: {wave: BELL}}
        SoundSO CLINK: {audioClip: CLINK}
        Template PARTICLES: {ParticleEffectPoolManager: }
        Template WALL: {at: 0 1 2, BoxCollider: {size: 2 2 0.2}}
        Template BEAM: {Lines3D: {lineRenderers: LineRenderer}, LineRenderer: }
        Template SHOWY from SKILL:
          Line3D+: {template: BEAM}
          /Part+: {TagObject: {tagSO: PART, OnDisableEvent: /Lamp.SetActive(false)}, ScaleHandler: {sources: this}, /Lamp: }
        SkillSO SHOWY from SKILL: {prefab: SHOWY}
        """;

    readonly List<string> _spawned = [];

    void Play(string steps)
    {
        // Doubled braces come out as single ones, and {steps} goes in as it stands, so it may hold
        // several steps parted by commas. The closing "a" is said if the steps before it let the
        // sequence go on.
        Begin($"[TARGETS_FindTargetByTeam: {{teamsSO: THEY, targetType: CACHE}}, COMMON_InitPositionRotation: {{setParent: false, positionAndRotationType: NONE, offsetVector: 0 1 0}}, COMMON_OneTimeExecute: , {steps}, DEBUG_Debug: {{text: a}}]", Effects);
        // A direction or a parent is written only if there is one, so an expected text without
        // "to" or "hangs" also demands that it is missing.
        GameEventsSystem.AddListener<EVENT_SpawnWorldParticle>(spark =>
            _spawned.Add($"{spark.particleEffectSO.ID} {Round(spark.position)}{(spark.direction == default ? "" : $" to {Round(spark.direction)}")}{(spark.parent is null ? "" : " hangs")}"));
        GameEventsSystem.AddListener<EVENT_SpawnWorldSound>(sound => _spawned.Add($"{sound.soundSO.ID} {Round(sound.position)}{(sound.parent is null ? "" : " hangs")}"));
        Use(skill: "SHOWY");
    }

    /// <summary>
    /// Adding 0 turns a negative zero into a plain one: -0.04 rounds to -0, which would be written
    /// "-0" and differ from the expected text.
    /// </summary>
    static string Round(Vector3 place) => FormattableString.Invariant($"{MathF.Round(place.X, 1) + 0} {MathF.Round(place.Y, 1) + 0} {MathF.Round(place.Z, 1) + 0}");

    protected override void Inhabit()
    {
        Content.Get<Template>("WALL")!.Create();
        // The nearer foe goes into the cache first, and steps that take a single target are
        // expected to answer with z 3, not 5.
        foreach (var z in new[] { 3, 5 })
            TargetsCache.Add(Put("FOE", new(0, 0, z)).Object.Get<WorldTarget>());
    }

    /// <summary>The skill is a metre above its user, two foes stand 3 and 5 m ahead.</summary>
    [Theory]
    [InlineData("SpawnParticles: {tagSO: HERE, positionAndRotationType: SELF, particlesSO: [SPARK, SMOKE]}", "SPARK 0 1 0, SMOKE 0 1 0")]
    [InlineData("SpawnParticles: {tagSO: FOUND, positionAndRotationType: SELF, particlesSO: SPARK}", "")]
    [InlineData("SpawnParticles: {tagSO: HERE, spawnType: TARGET, allTargets: true, positionAndRotationType: SPAWN_POINT, particlesSO: SPARK, offsetPosition: 0 2 0}", "SPARK 0 2 3, SPARK 0 2 5")]
    [InlineData("SpawnParticles: {tagSO: HERE, positionAndRotationType: CLOSEST_TO_TARGET_MESH, particlesSO: SPARK}", "SPARK 0 1 2.7 to 0 0 -1")]
    [InlineData("SpawnParticles: {tagSO: HERE, positionAndRotationType: TARGET, parentingType: SELF, inverseTransform: true, particlesSO: SPARK}", "SPARK 0 -1 3 hangs")]
    [InlineData("SpawnParticles: {tagSO: HERE, parentingType: SOURCE, offsetPosition: 0 2 0, particlesSO: SPARK}", "SPARK 0 2 0 hangs")]
    [InlineData("SpawnSounds: {tagSO: HERE, positionAndRotationType: TARGET_TAG, parentingType: SELF, soundsSO: CLINK}", "CLINK 0 -1 3 hangs")]
    [InlineData("SpawnSounds: {tagSO: HERE, positionAndRotationType: SOURCE, soundsSO: CLINK}", "CLINK 0 0 0")]
    [InlineData("SpawnSounds: {tagSO: HERE, parentingType: SELF, soundsSO: CLINK}", "CLINK 0 0 0 hangs")]
    public void An_effect_shows_where_it_is_meant_to(string step, string spawned)
    {
        // A spawn that hangs on the skill gives its place as seen from there: the foe at 0 0 3 is
        // 0 -1 3 for a skill at 0 1 0.
        Play($"VFX_{step}");
        // The row with the tag FOUND spawns nothing and still expects "a", so a spawning step
        // without a result doesn't hold up the next one.
        Assert.Equal((spawned, "a"), (string.Join(", ", _spawned), Said));
        Assert.Empty(Errors);
    }

    /// <summary>A later step changes the ones that are still there.</summary>
    [Fact]
    public void Remembered_particles_can_be_turned_round()
    {
        Begin("[COMMON_OneTimeExecute: , VFX_SpawnParticles: {tagSO: HERE, particlesSO: [SPARK, SMOKE], saveToParams: true}, VFX_ParticleSettings: ]", Effects);
        Content.Get<Template>("PARTICLES")!.Create();
        Use();
        // The template starts with a flip of 0.5 and the settings step names no value, so two
        // zeros show that both particles exist and that the step reached them.
        var flips = Scenes.Roots.SelectMany(root => root.GetAllBelow<ParticleSystem>()).Select(system => system.FlipRotation).ToArray();
        Assert.Equal([0, 0], flips);
        Assert.Empty(Errors);
    }

    /// <summary>A wall stands 2 m ahead, and two foes behind it; a beam is cut short by it, the others reach from the user to whom they are meant for.</summary>
    [Theory]
    [InlineData("LINES_Line3DControll: {layerMask: DEFAULT}", "0 1 0 > 0 1 1.9")]
    [InlineData("LINES_Line3DControll: {lenght: 1.5, layerMask: DEFAULT}", "0 1 0 > 0 1 1.5")]
    [InlineData("LINES_Line3DControll: {lineWorkMode: LINE_FROM_SOURCE_TO_SELF, tagSO: HERE}", "0 0 0 > 0 1 0")]
    [InlineData("LINES_Line3DControll: {lineWorkMode: LINE_FROM_SOURCE_TO_ALL_TARGETS, objectPositions: [{type: SKILL}, {type: TARGET}]}", "0 1 0 > 0 0 3, 0 1 0 > 0 0 5")]
    [InlineData("LINES_Line3DControll: {lineWorkMode: BY_OBJECT_POSITION_FINDER_MULTIPLE_TARGETS, objectPositions: [{type: SKILL}, {type: TARGET}]}", "0 1 0 > 0 0 3 > 0 0 5, 0 1 0 > 0 0 3 > 0 0 5")]
    [InlineData("LINES_Line3DControll: {lineWorkMode: BY_OBJECT_POSITION_FINDER, objectPositions: [{type: SELF}, {type: SAVED_POSITION}]}", ", ")]
    [InlineData("LINES_Line3DControll: {layerMask: DEFAULT}, LINES_AddRemoveLines: {addRemoveType: REMOVE}", "")]
    public void Lines_reach_as_far_as_they_should(string step, string drawn)
    {
        // A comma in the expected text asks for two lines. The text ", " therefore means two lines
        // without any points, which is what an unsaved position leaves.
        Play($"LINES_AddRemoveLines: {{lineCountGetter: {(drawn.Contains(',') ? 2 : 1)}}}, {step}");
        Assert.Equal(drawn, string.Join(", ", Scenes.Roots.SelectMany(root => root.GetAllBelow<LineRenderer>()).Select(line => string.Join(" > ", line.Points.Select(Round)))));
        Assert.Equal("a", Said);
        Assert.Empty(Errors);
    }

    /// <summary>Tagged parts of the skill answer and grow; those of the targets answer only if they have any.</summary>
    [Theory]
    [InlineData("TAGS_EnableDisableTagObject: {tagSO: PART, enableDisableType: DISABLE}", false, 1, "a")]
    [InlineData("TAGS_SetScaleFromParameter: {tagSO: PART, scaleValue: UNIT COUNT}", true, 6, "a")]
    [InlineData("TAGS_TargetsTagEnableDisable: {tagSO: PART, targetType: CURRENT}", true, 1, "")]
    [InlineData("TAGS_TargetsTagEnableDisable: {tagSO: PART}", true, 1, "a")]
    public void Tagged_parts_answer(string step, bool isOn, float size, string said)
    {
        Play(step);
        // Single fails unless the scene holds exactly one such part. Its first child is the lamp,
        // whose state is compared below.
        var part = Scenes.Roots.SelectMany(root => root.GetAllBelow<ScaleHandler>()).Single().Object;
        Assert.Equal((isOn, size, said), (part.ChildList[0].ActiveSelf, part.LocalScale.X, Said));
        Assert.Empty(Errors);
    }
}
