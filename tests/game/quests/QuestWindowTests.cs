/*
 * Runs quest steps that open windows, popups and talks, and checks when the graph goes on after
 * them. BeginOnScreen creates the screen, the signs and the dialogue manager before the quest
 * manager and the quest, because steps start as soon as the quest is added and rely on what is
 * already in the scene. Tests then hide windows, ring events or run time, and compare Said.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.DIALOGUES;
using GAME.PRESENTATION.UI;
using GAME.RPG.QUEST;

namespace TESTS.GAME;

public class QuestWindowTests : QuestTest
{
    /// <summary>
    /// WINDOW hands the data it is opened with to Noted, where a test can look at it. Two and Three
    /// share the text two, so that a search by text has more than one hit. T ends by itself after
    /// 0.05.
    /// </summary>
    const string Screen = """
        Template SCREEN: {Canvas: , UISO_Manager: , PopupUIPoolManager: }
        Template WINDOW: {Canvas: , UISO_Initializer: {autoShowTrue: true, autoHideTrue: true, OnInitEvent: Noted.Note}, Noted: }
        UISO: {W: {template: WINDOW}, OTHER: {template: WINDOW}}
        Template POPUP: {PopupUI: {OnBeforeDisposeEvent: PopupUI.DisposeEnd()}}
        PopupUISO P: {template: POPUP}
        TagSO: [SIGN]
        Template SIGNS: {/One: {TagObject: {tagSO: SIGN}}, /Two: {StringTagObject: {tagSO: SIGN, text: two}}, /Three: {StringTagObject: {tagSO: SIGN, text: two}}}
        DialogueSO T: {rootNode: [TIME_Wait: {seconds: 0.05}, LOGIC_Dispose: ]}
        Template TALKER: {DialogueTree: {OnDisposeDialogueEvent: SceneObjectHandler.DestroyObject()}, SceneObjectHandler: }
        Template TALKS: {DialogueManager: {prefab: TALKER}}
        """;

    const string A = "DEBUG_ShowConsoleMessage: {text: a}", B = "DEBUG_ShowConsoleMessage: {text: b}", C = "DEBUG_ShowConsoleMessage: {text: c}";

    /// <summary>Keeps what a window was given.</summary>
    public sealed class Noted : SceneComponent
    {
        [NonSerialized] public Structure? Given;

        public void Note(Structure? data) => Given = data;
    }

    /// <summary>
    /// Works only while a quest is running, and suits tests with a single runner, as it takes
    /// whichever one Find returns.
    /// </summary>
    static Structure Run => Scenes.Find<QuestTree>()!.Tree!.Data;

    static void BeginOnScreen(string steps)
    {
        Write(Screen + $"\nQuestSO Q from _Q: {{rootNode: {steps}}}");
        // The cast gives the collection expression a type, which foreach can't infer by itself.
        foreach (var template in (string[])["SCREEN", "SIGNS", "TALKS"])
            Asset<Template>(template).Create();
        Manage();
        List.Add(New("Q"));
    }

    [Fact]
    public void Goes_on_when_that_very_window_opens_or_closes()
    {
        // The third branch waits for OTHER to be hidden, and as OTHER isn't shown at the start, it
        // says c at once. The other two wait for W, which the first branch opens.
        BeginOnScreen($"{{shown: [UI_ShowHideUI: {{uiSO: W, continueType: ON_HIDE, sendSelfData: true, sendData: true}}, {A}], hidden: [UI_OnShowHideEvent: {{UISO: W, showHideType: HIDE}}, {B}], never: [UI_OnShowHideEvent: {{UISO: OTHER, showHideType: HIDE}}, {C}]}}");
        Assert.Equal("c", Said);
        // The window must receive the very data object of the running graph, not an equal one.
        Assert.Same(Run, Scenes.Find<Noted>()!.Given);
        Asset<UISO>("OTHER").ShowUI();
        Asset<UISO>("OTHER").HideUI();
        Assert.Equal("c", Said);
        // The first hiding of W lets both branches go on. The second round shows that they don't
        // answer twice.
        for (var i = 0; i < 2; i++)
        {
            Asset<UISO>("W").HideUI();
            Asset<UISO>("W").ShowUI();
        }
        Assert.Equal("cab", Said);
    }

    /// <summary>
    /// Three signs are found by the tag. One before the last is Two, while three before the last
    /// would lie ahead of the first, so nothing is found. By text only Two and Three remain, and
    /// index 1 of those is Three.
    /// </summary>
    [Theory]
    [InlineData("sourceSelectorType: FIRST_FROM_BEGIN", "One")]
    [InlineData("sourceSelectorType: LAST_FROM_BEGIN", "Three")]
    [InlineData("sourceSelectorType: LAST_MINUS_INDEX_FROM_BEGIN, index: 1", "Two")]
    [InlineData("sourceSelectorType: LAST_MINUS_INDEX_FROM_BEGIN, index: 3", "")]
    [InlineData("findType: TEXT, textID: two, sourceSelectorType: BY_INDEX, index: 1", "Three")]
    public void A_popup_stands_at_what_the_tag_finds_until_it_is_hidden(string where, string place)
    {
        BeginOnScreen($"[UI_ShowPopupUI: {{popupUISO: P, sourceTransformTagSO: SIGN, {where}}}, {A}, EVENTS_ExternalEvent: {{questEventSO: BELL}}, UI_HidePopupUI: , {B}]");
        var popup = Run.Get<PopupUI>("POPUP_WINDOW_1");
        Assert.Equal(place, popup?.Object.Get<ENGINE.CANVAS.WorldPin>()!.Target!.Name ?? "");
        // If no sign is found, no popup is made and the graph stops at that step: neither a nor,
        // after the ring, b is said.
        Assert.Equal(place == "" ? "" : "a", Said);
        Ring();
        Assert.Equal((place == "" ? "" : "ab", true), (Said, popup?.IsEnding ?? true));
    }

    [Fact]
    public void Waits_for_the_end_of_a_talk_unless_it_is_dropped()
    {
        BeginOnScreen($"[DIALOGUES_ShowDialogue: {{dialogueSO: T}}, {A}]");
        Assert.Equal("", Said);
        World.Run(0.2f);
        Assert.Equal("a", Said);
        // Drops the first quest and lets a step of the world pass before the next one is added.
        List.Clear();
        World.Step();
        List.Add(New("Q"));
        // This quest is dropped right after its talk began. Running past the talk's length must
        // bring no second a and leave no dialogue behind.
        List.Clear();
        World.Run(0.2f);
        Assert.Equal("a", Said);
        Assert.Empty(Scenes.FindAll<DialogueTree>());
    }
}
