using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.PRESENTATION.UI;
using GAME.PRESENTATION.WORLD;

namespace TESTS.GAME;

public class ShowActionTests : ActionTest
{
    /// <summary>Somebody stands at 1, their target 2 m ahead of where they came from; each has a part with the tag.</summary>
    [Theory]
    [InlineData("offsetPosition: 0 3 0", "CLINK 0 3 0, CLANK 0 3 0")]
    [InlineData("positionAndRotationType: SELF", "CLINK 1 0 0, CLANK 1 0 0")]
    [InlineData("positionAndRotationType: SOURCE", "CLINK 0 0 0, CLANK 0 0 0")]
    [InlineData("positionAndRotationType: SELF, parentingType: SELF, offsetPosition: 0 2 0", "CLINK 0 2 0 hangs, CLANK 0 2 0 hangs")]
    [InlineData("tagSO: LEGS, spawnType: TARGET, positionAndRotationType: SPAWN_POINT", "CLINK 0 0 2, CLANK 0 0 2")]
    [InlineData("tagSO: LEGS, positionAndRotationType: TARGET_TAG, parentingType: SOURCE", "CLINK -1 0 2 hangs, CLANK -1 0 2 hangs")]
    [InlineData("tagSO: NOWHERE, spawnType: SOURCE", "")]
    public void An_effect_shows_where_it_is_meant_to(string place, string spawned)
    {
        var heard = new List<string>();
        GameEventsSystem.AddListener<EVENT_SpawnWorldSound>(sound => heard.Add($"{sound.soundSO.ID} {MathF.Round(sound.position.X)} {MathF.Round(sound.position.Y)} {MathF.Round(sound.position.Z)}{(sound.parent is null ? "" : " hangs")}"));
        Begin($"TARGETS_FindTargetsByTeam: {{targetType: CACHE}}, TRANSFORM_SetUnitPosition: {{position: 1 0 0}}, VFX_SpawnSounds: {{soundsSO: [CLINK, CLANK], {place}}}", """
            Sound CLINK: {layers: {wave: BELL}}
            SoundSO: {CLINK: {audioClip: CLINK}, CLANK: {audioClip: CLINK}}
            """);
        Assert.Equal(BehaviourState.Success, End());
        Assert.Equal(spawned, string.Join(", ", heard));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("TAGS_EnableDisableTagObject: {tagSO: LEGS, enableDisableType: DISABLE}", "off off")]
    [InlineData("TAGS_EnableDisableWorldUnitTagObject: {tagSO: LEGS}", "on")]
    public void Tagged_parts_are_switched(string step, string told)
    {
        Begin(step);
        var heard = new List<string>();
        foreach (var body in new[] { Me, Put("FRIEND", new(9, 0, 0)) })
        {
            body.Object.Get<TagObject>()!.OnEnableEvent.Raised += () => heard.Add("on");
            body.Object.Get<TagObject>()!.OnDisableEvent.Raised += () => heard.Add("off");
        }
        Assert.Equal(BehaviourState.Success, End());
        Assert.Equal(told, string.Join(' ', heard));
    }

    [Theory]
    [InlineData("", "2,001", 2000.75f)]
    [InlineData(", isPercentValue: true, statsGetterMax: UNIT SPEED", "100,038", 1000.375f)]
    [InlineData(", isPercentValue: true, statsGetterMax: UNIT DURABILITY, stringPrefix: +, stringFormat: F1", "+2000.8", 2000.75f)]
    public void A_number_is_written_for_the_interface(string more, string text, float value)
    {
        Begin($"PLAYER_SetParameterValue: {{recieverStatsGetter: UNIT HEALTH, statsOperationType: SET, value: 2000.75}}, UI_ParameterToUI: {{statsGetter: UNIT HEALTH{more}}}");
        End();
        Assert.Equal((text, value), (Tree.Data.Get<string>("POPUP_TEXT_VALUE_1"), Tree.Data.Get<float>("POPUP_FLOAT_VALUE_1")));
    }

    [Fact]
    public void A_popup_is_shown_changed_and_hidden()
    {
        Begin("UI_TextToParameter: {text: Hungry}, UI_ShowHidePopupUI: {popupUISO: THOUGHT}, Wait: {duration: 0.2}, "
            + "UI_TextToParameter: {text: Fed}, UI_UpdatePopupUI: , Wait: {duration: 0.2}, UI_ShowHidePopupUI: {showHideType: HIDE}", """
            Template THOUGHT: {anchor: center, size: 10 10, PopupUI: {OnTextInitEvent: /Text.Label.Text, OnBeforeDisposeEvent: PopupUI.DisposeEnd()}, /Text: {Label: }}
            PopupUISO THOUGHT: {template: THOUGHT}
            Template SCREEN: {Canvas: , /Popups: {PopupUIPoolManager: }}
            """);
        var popups = Content.Get<Template>("SCREEN")!.Create().GetBelow<PopupUIPoolManager>()!.Object;
        World.Run(0.25f);
        var shown = Assert.Single(popups.Children, static popup => popup.IsActive).GetBelow<Label>()!;
        Assert.Equal("Hungry", shown.Text);
        World.Run(0.3f);
        Assert.Equal("Fed", shown.Text);
        Assert.Equal(BehaviourState.Success, End());
        Assert.Equal((false, false), (shown.Object.IsActive, Tree.Data.Contain("POPUP_UI_1")));
        Assert.Empty(Errors);
    }
}
