using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

/// <summary>What the steps of the game's flow do to the scene.</summary>
public class WorldFlowTests : FlowTest
{
    const string Things = """
        TagSO: [LAMP]
        Template SPARKS: {ParticleEffect: }
        ParticleEffectSO _SPARKS: {template: SPARKS}
        ParticleEffectSO from _SPARKS: {SPARK: , SMOKE: }
        Template LAMP: {at: 0 1 0, TagObject: {tagSO: LAMP}}
        Template BODY: {WorldUnit: , WorldTarget: }

        """;

    [Theory]
    [InlineData("", "0 0 0")]
    [InlineData("positionAndRotationType: SPAWN_POINT, offsetPosition: 1 0 0", "1 1 0")]
    [InlineData("positionAndRotationType: SPAWN_POINT, setParent: true, offsetPosition: 1 0 0", "1 0 0 on LAMP")]
    public void A_step_brings_each_effect_to_everything_with_the_tag(string place, string effect)
    {
        var effects = new List<string>();
        GameEventsSystem.AddListener<EVENT_SpawnWorldParticle>(spark =>
            effects.Add($"{spark.particleEffectSO.ID} {spark.position.X} {spark.position.Y} {spark.position.Z}{(spark.parent is null ? "" : $" on {spark.parent.Name}")}"));
        Fill($"{Things}GameBehaviourSO FLOW: {{rootNode: [VFX_SpawnParticles: {{tagSO: LAMP, particlesSO: [SPARK, SMOKE], {place}}}]}}", "LAMP", "LAMP");
        Run("FLOW");
        Assert.Equal([$"SPARK {effect}", $"SMOKE {effect}", $"SPARK {effect}", $"SMOKE {effect}"], effects);
    }

    [Theory]
    [InlineData("", false, 0)]
    [InlineData("setIsAliveType: TRUE", true, 0)]
    [InlineData("cleatTargetType: EXACT, setIsAliveType: TRUE", true, 1)]
    public void Targets_are_taken_off_the_list_alive_or_dead(string step, bool isAlive, int left)
    {
        Fill($"{Things}GameBehaviourSO FLOW: {{rootNode: [TARGETS_Clear: {{{step}}}, DEBUG_ShowLog: {{text: s}}]}}");
        var body = Content.Get<Template>("BODY")!.Create();
        var self = body.Get<WorldTarget>()!;
        // Whoever comes alive may leave the list by itself.
        self.OnIsAliveEvent += _ => TargetsCache.Remove(self);
        TargetsCache.Add(self);
        TargetsCache.Add(Content.Get<Template>("BODY")!.Create<WorldTarget>());
        _data.Set("WORLD_UNIT", body.Get<WorldUnit>());
        Run("FLOW");
        Assert.Equal((isAlive, left, "s"), (self.isAlive, TargetsCache.Targets.Count, Said));
    }
}
