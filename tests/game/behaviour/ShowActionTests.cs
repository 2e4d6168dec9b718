/*
 * Checks what a behaviour shows to the player or tells other parts: sounds and sparks, tagged
 * parts switched on and off, numbers written as text, and popups. Effects and switches are caught
 * by listeners that write down what they hear, and the notes are compared as text. Numbers and
 * popups are checked through the tree's data and the label on the screen. Listeners and scene
 * objects have to be in place before the steps that need them run.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.CORE.RESOURCES;
using GAME.PRESENTATION.UI;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.UTILS;

namespace TESTS.GAME;

public class ShowActionTests : ActionTest
{
    /// <summary>Somebody stands at 1, their target 2 m ahead of where they came from. The looks of both are a metre above the ground.</summary>
    [Theory]
    [InlineData("offsetPosition: 0 3 0", "0 3 0")]
    [InlineData("positionAndRotationType: SELF", "1 0 0")]
    [InlineData("positionAndRotationType: SOURCE", "0 0 0")]
    [InlineData("positionAndRotationType: TARGET", "0 0 2")]
    [InlineData("tagSO: LOOKS, positionAndRotationType: SELF_TAG", "1 1 0")]
    [InlineData("tagSO: LOOKS, positionAndRotationType: TARGET_TAG", "0 1 2")]
    [InlineData("positionAndRotationType: CLOSEST_TO_TARGET_MESH", "0 0 2 facing it")]
    [InlineData("tagSO: LOOKS, positionAndRotationType: SPAWN_POINT, spawnType: SOURCE", "1 1 0")]
    [InlineData("tagSO: LOOKS, positionAndRotationType: SPAWN_POINT, spawnType: TARGET", "0 1 2")]
    [InlineData("positionAndRotationType: SELF, parentingType: SELF, offsetPosition: 0 2 0", "0 2 0 on me")]
    [InlineData("tagSO: LOOKS, positionAndRotationType: SELF, parentingType: SOURCE", "0 -1 0 on me")]
    [InlineData("tagSO: LOOKS, positionAndRotationType: TARGET, parentingType: OTHER", "0 -1 0 on them")]
    [InlineData("tagSO: LOOKS, parentingType: SOURCE_TAG", "0 0 0")]
    [InlineData("tagSO: NOWHERE, spawnType: SOURCE", null)]
    public void An_effect_shows_where_it_is_meant_to(string place, string? spawned)
    {
        var shown = new List<string>();
        // Both kinds of event end in the same note, so one expected place serves for sounds and
        // particles alike.
        GameEventsSystem.AddListener<EVENT_SpawnWorldSound>(sound => Note(sound.soundSO, sound.position, sound.direction, sound.parent));
        GameEventsSystem.AddListener<EVENT_SpawnWorldParticle>(spark => Note(spark.particleEffectSO, spark.position, spark.direction, spark.parent));
        // The target is found first and the unit moved to x = 1 afterwards, which is what tells
        // SELF at 1 0 0 from SOURCE at 0 0 0. The same place settings go into both effect steps.
        Begin($"TARGETS_FindTargetsByTeam: {{targetType: CACHE}}, TRANSFORM_SetUnitPosition: {{position: 1 0 0}}, VFX_SpawnSounds: {{soundsSO: [CLINK, CLANK], {place}}}, VFX_SpawnParticles: {{particlesSO: SPARK, {place}}}", """
            Sound CLINK: {layers: {wave: BELL}}
            SoundSO: {CLINK: {audioClip: CLINK}, CLANK: {audioClip: CLINK}}
            Template SPARK: {ParticleEffect: }
            ParticleEffectSO SPARK: {template: SPARK}
            """);
        // Raising the looks by a metre separates a tagged part from its body. It also explains 0
        // -1 0: seen from the looks as parent, the body's position is one metre below.
        foreach (var body in new[] { Me.Object, TargetsCache.Targets[0].Object })
            body.GetBelow<Visual>()!.Object.LocalPosition = Vector3.UnitY;
        // An effect whose tag is NOWHERE is left out, yet the steps still succeed.
        Assert.Equal(BehaviourState.Success, End());
        // The order counts: the sounds as listed, then the spark.
        Assert.Equal(spawned is null ? [] : [$"CLINK {spawned}", $"CLANK {spawned}", $"SPARK {spawned}"], shown);
        Assert.Empty(Errors);

        // Adding 0 turns a rounded -0 into 0, which would otherwise be written as "-0". The bearer
        // is traced up to its unit, so a parent deep inside a body still counts as that body.
        void Note(BaseSO asset, Vector3 at, Vector3 direction, SceneObject? bearer) => shown.Add(
            $"{asset.ID} {MathF.Round(at.X) + 0} {MathF.Round(at.Y) + 0} {MathF.Round(at.Z) + 0}{(direction == default ? "" : " facing it")}"
            + (bearer is null ? "" : bearer.GetAbove<WorldUnit>() == Me ? " on me" : " on them"));
    }

    /// <summary>
    /// The first step reaches both bodies with the tag, the second only the unit's own, so the
    /// number of words heard tells the two apart.
    /// </summary>
    [Theory]
    [InlineData("TAGS_EnableDisableTagObject: {tagSO: LEGS, enableDisableType: DISABLE}", "off off")]
    [InlineData("TAGS_EnableDisableWorldUnitTagObject: {tagSO: LEGS}", "on")]
    public void Tagged_parts_are_switched(string step, string told)
    {
        Begin(step);
        var heard = new List<string>();
        // The second body is there to show whether a step reaches beyond its own unit.
        foreach (var body in new[] { Me, Put("FRIEND", new(9, 0, 0)) })
        {
            body.Object.Get<TagObject>()!.OnEnableEvent.Raised += () => heard.Add("on");
            body.Object.Get<TagObject>()!.OnDisableEvent.Raised += () => heard.Add("off");
        }
        Assert.Equal(BehaviourState.Success, End());
        Assert.Equal(told, string.Join(' ', heard));
    }

    /// <summary>
    /// With a speed of 2 as the maximum, 2000.75 / 2 = 1000.375 is saved as the number and written
    /// times 100, rounded, as 100,038%. With DURABILITY as the maximum, the value stays undivided.
    /// These fractions are exact in a float, so they can be compared without slack.
    /// </summary>
    [Theory]
    [InlineData("", "2,001", 2000.75f)]
    [InlineData(", isPercentValue: true, statsGetterMax: UNIT SPEED, stringPostfix: \"%\"", "100,038%", 1000.375f)]
    [InlineData(", isPercentValue: true, statsGetterMax: UNIT DURABILITY, stringPrefix: +, stringFormat: F1", "+2000.8", 2000.75f)]
    public void A_number_is_written_for_the_interface(string more, string text, float value)
    {
        Begin($"PLAYER_SetParameterValue: {{recieverStatsGetter: UNIT HEALTH, statsOperationType: SET, value: 2000.75}}, UI_ParameterToUI: {{statsGetter: UNIT HEALTH{more}}}");
        End();
        Assert.Equal((text, value), (Tree.Data.Get<string>("POPUP_TEXT_VALUE_1"), Tree.Data.Get<float>("POPUP_FLOAT_VALUE_1")));
    }

    /// <summary>A popup that has ended by itself may be somebody else's by now.</summary>
    [Theory]
    [InlineData(false, "Fed", false)]
    [InlineData(true, "Thirsty", true)]
    public void A_popup_is_shown_changed_and_hidden_as_long_as_it_is_its_own(bool isLost, string text, bool isLeft)
    {
        // The waits leave room to step in between showing, changing and hiding. DisposeEnd is
        // wired to the event before disposal, so a popup ends without waiting for an animation.
        Begin("UI_TextToParameter: {text: Hungry}, UI_ShowHidePopupUI: {popupUISO: THOUGHT}, Wait: {duration: 0.2}, "
            + "UI_TextToParameter: {text: Fed}, UI_UpdatePopupUI: , Wait: {duration: 0.2}, UI_ShowHidePopupUI: {showHideType: HIDE}", """
            Template THOUGHT: {anchor: center, size: 10 10, PopupUI: {OnTextInitEvent: /Text.Label.Text, OnBeforeDisposeEvent: PopupUI.DisposeEnd()}, /Text: {Label: }}
            PopupUISO THOUGHT: {template: THOUGHT}
            Template SCREEN: {Canvas: , /Popups: {PopupUIPoolManager: }}
            """);
        // The pool has to stand on the screen before the world runs and the first popup is asked
        // for.
        var popups = Content.Get<Template>("SCREEN")!.Create().GetBelow<PopupUIPoolManager>()!.Object;
        World.Run(0.25f);
        // Exactly one child may be active; idle ones in the pool are passed over.
        var popup = Assert.Single(popups.Children, static popup => popup.IsActive).Get<PopupUI>()!;
        var shown = popup.Object.GetBelow<Label>()!;
        Assert.Equal("Hungry", shown.Text);
        if (isLost)
        {
            // Frees the popup behind the tree's back, and the next Show takes the same object out
            // of the pool. That is why the label held in shown must then read Thirsty.
            popup.Dispose();
            Asset<PopupUISO>("THOUGHT").Show(null, new() { text = "Thirsty" }, null);
        }
        // By now 0.55 s have passed, more than both waits of 0.2 s together, so changing and
        // hiding have had their turn.
        World.Run(0.3f);
        Assert.Equal(text, shown.Text);
        Assert.Equal(BehaviourState.Success, End());
        // A popup taken over by somebody else must stay active, but the tree lets go of its own
        // entry in both cases.
        Assert.Equal((isLeft, null), (shown.Object.IsActive, Tree.Data.Get("POPUP_UI_1")));
        Assert.Empty(Errors);
    }
}
