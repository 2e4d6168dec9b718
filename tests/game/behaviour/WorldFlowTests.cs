using ENGINE;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.PRESENTATION.UI;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using TESTS.GAME.CORE;

namespace TESTS.GAME;

/// <summary>What steps and actions do to the scene: effects, tags, targets, popups and windows.</summary>
public class WorldFlowTests : FlowTest
{
    const string Things = """
        BaseParameterSO: [HEALTH, SHIELD]
        TagSO: [HAND, LAMP]
        Template SPARKS: {ParticleEffect: }
        ParticleEffectSO _SPARKS: {template: SPARKS}
        ParticleEffectSO from _SPARKS: {SPARK: , SMOKE: }
        Template LAMP: {at: 0 1 0, TagObject: {tagSO: LAMP}}
        Template BODY: {WorldUnit: , WorldTarget: , /Hand: {at: 0 0 1, TagObject: {tagSO: HAND}}}
        Template TARGET from BODY: {BoxCollider+: {size: 2}}
        Template TREE: {BehaviourTree: }
        UnitSO SOMEBODY: {parameters: {HEALTH: 2000.75, SHIELD: 120}}
        PopupUISO SIGN: {template: SIGN, popupUIType: EFFECT_ONLY}
        Template SIGN: {PopupUI: {OnTextInitEvent: Scribe.Write, OnBeforeDisposeEvent: PopupUI.DisposeEnd()}, Scribe: }
        Template SIGNS: {PopupUIPoolManager: }

        """;

    readonly List<string> _effects = [];

    void Hear() => GameEventsSystem.AddListener<EVENT_SpawnWorldParticle>(asked =>
    {
        var at = asked.position;
        var faces = asked.direction == default ? "" : " faces";
        _effects.Add($"{asked.particleEffectSO.ID[..2]} {MathF.Round(at.X)} {MathF.Round(at.Y)} {MathF.Round(at.Z) + 0}{faces}{(asked.parent is null ? "" : $" on {asked.parent.Name}")}");
    });

    /// <summary>A unit at 10 that looks along the x axis, and its target at 14; the unit does it again and again.</summary>
    void Do(string action)
    {
        Fill($"{Things}BehaviourTreeSO TREE: {{rootNode: [Repeat: [{action}]]}}", "SIGNS");
        var body = Content.Get<Template>("BODY")!.Create(new(10, 0, 0), Maths.Euler(new(0, 90, 0))).Get<WorldUnit>()!;
        body.Init(Asset<UnitSO>("SOMEBODY"), "", false);
        body.Object.Name = "self";
        body.Stats!.SetCurrent(Asset<BaseParameterSO>("SHIELD"), 30);
        _data.Set("WORLDUNIT", body);
        _data.Set("TARGETS", new Targets<WorldTarget> { Current = Content.Get<Template>("TARGET")!.Create(new(14, 0, 0), default).Get<WorldTarget>() });
        Content.Get<Template>("TREE")!.Create<BehaviourTree>().Init(Content.Get<BehaviourTreeSO>("TREE"), _data);
        World.Step();
    }

    [Theory]
    [InlineData("offsetPosition: 0 1 0", "SP 0 1 0")]
    [InlineData("positionAndRotationType: SOURCE", "SP 0 0 0")]
    [InlineData("positionAndRotationType: SELF", "SP 10 0 0")]
    [InlineData("positionAndRotationType: SELF_TAG", "SP 11 0 0")]
    [InlineData("positionAndRotationType: TARGET", "SP 14 0 0")]
    [InlineData("positionAndRotationType: TARGET_TAG", "SP 14 0 1")]
    [InlineData("positionAndRotationType: CLOSEST_TO_TARGET_MESH", "SP 13 0 0 faces")]
    [InlineData("positionAndRotationType: SPAWN_POINT, spawnType: SOURCE", "SP 11 0 0")]
    [InlineData("positionAndRotationType: SPAWN_POINT, spawnType: TARGET", "SP 14 0 1")]
    [InlineData("positionAndRotationType: SELF, parentingType: SELF, offsetPosition: 0 0 2", "SP 0 0 2 on self")]
    [InlineData("positionAndRotationType: SELF, parentingType: SOURCE", "SP 0 0 -1 on Hand")]
    [InlineData("positionAndRotationType: TARGET, parentingType: OTHER", "SP 0 0 -1 on Hand")]
    [InlineData("parentingType: SOURCE_TAG", "SP 0 0 0")]
    public void An_action_brings_its_effect_where_it_is_told(string place, string effect)
    {
        Hear();
        Do($"VFX_SpawnParticles: {{tagSO: HAND, particlesSO: SPARK, {place}}}");
        Assert.Equal([effect], _effects);
    }

    [Theory]
    [InlineData("", "SP 0 0 0, SM 0 0 0, SP 0 0 0, SM 0 0 0, SP 0 0 0, SM 0 0 0")]
    [InlineData("positionAndRotationType: SPAWN_POINT, offsetPosition: 1 0 0", "SP 1 1 0, SM 1 1 0, SP 1 1 0, SM 1 1 0, SP 1 1 0, SM 1 1 0")]
    [InlineData("positionAndRotationType: SPAWN_POINT, setParent: true, offsetPosition: 1 0 0", "SP 1 0 0 on LAMP, SM 1 0 0 on LAMP, SP 1 0 0 on LAMP, SM 1 0 0 on LAMP, SP 1 0 0 on LAMP, SM 1 0 0 on LAMP")]
    public void A_step_brings_each_effect_to_everything_with_the_tag(string place, string effects)
    {
        Hear();
        Fill($"{Things}GameBehaviourSO FLOW: {{rootNode: [VFX_SpawnParticles: {{tagSO: LAMP, particlesSO: [SPARK, SMOKE], {place}}}]}}", "LAMP", "LAMP", "LAMP");
        Run("FLOW");
        Assert.Equal(effects, string.Join(", ", _effects));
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

    [Theory]
    [InlineData("statsGetter: UNIT HEALTH", "2,001", 2000.75f)]
    [InlineData("statsGetter: UNIT SHIELD, isPercentValue: true, statsGetterMax: UNIT SHIELD BASE, stringPostfix: \"%\"", "25%", 0.25f)]
    [InlineData("statsGetter: UNIT SHIELD, isPercentValue: true, statsGetterMax: UNIT HEALTH CURRENT_TEMP", "30", 30)]
    public void A_number_becomes_a_text_and_a_part(string getter, string text, float value)
    {
        Do($"UI_ParameterToUI: {{{getter}}}");
        Assert.Equal((text, value), (_data.Get<string>("POPUP_TEXT_VALUE_1"), _data.Get<float>("POPUP_FLOAT_VALUE_1")));
    }

    /// <summary>A popup that has ended by itself may be somebody else's by now.</summary>
    [Theory]
    [InlineData(false, "a b", false)]
    [InlineData(true, "a other", true)]
    public void A_popup_is_shown_changed_and_hidden_as_long_as_it_is_its_own(bool isLost, string said, bool isLeft)
    {
        Do("Sequencer: [UI_TextToParameter: {text: a}, UI_ShowHidePopupUI: {popupUISO: SIGN}, UI_TextToParameter: {text: b}, UI_UpdatePopupUI: , UI_ShowHidePopupUI: {showHideType: HIDE}, Wait: {duration: 9}]");
        World.Step();
        var popup = _data.Get<PopupUI>("POPUP_UI_1")!;
        if (isLost)
        {
            popup.Dispose();
            Asset<PopupUISO>("SIGN").Show(null, new() { text = "other" }, null);
        }
        for (var i = 0; i < 4; i++)
            World.Step();
        Assert.Equal((said, isLeft), (string.Join(" ", popup.Object.Get<Scribe>()!.Lines), popup.Object.IsActive));
        Assert.Null(_data.Get("POPUP_UI_1"));
    }
}
