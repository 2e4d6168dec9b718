using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.LOCALIZATION;
using GAME.DIALOGUES;
using GAME.PRESENTATION.UI;
using GAME.WINDOWS;

namespace TESTS.GAME;

public class DialogueWindowTests : QuestTest
{
    const string Long = "one two three four five six seven eight nine ten ";

    readonly List<string> _told = [];
    readonly UI_DialogueOptions _window;

    public DialogueWindowTests()
    {
        Write($$"""
            DialogueSO T:
              rootNode:
              - LOGIC_DialogueOptions:
                  options:
                    character: {dialogueCharacterType: STANDART, name: Uma}
                    question: Well?
                    options: [{index: a, text: Short, keyPointSO: K}, {index: b, text: "{{Long}}{{Long}}"}, {index: c, text: "{{Long}}{{Long}}{{Long}}"}]
                a: []
                b: []
                c: []
              - LOGIC_Dispose:
            DialogueSO ONE: {rootNode: [{LOGIC_DialogueOptions: {options: {character: {unitSO: GIVER}, options: {text: Yes} } }, a: []}, LOGIC_Dispose: ]}
            KeyPointSO K: {index: 7}
            Template SCREEN:
              Canvas:
              UI_DialogueOptions: {scrollView: /Rows.ScrollView}
              /Rows: {anchor: top center, size: 560 500, ScrollView: {container: this, templateNode: ROW, clearNodesType: INACTIVE}, Stack: }
            Template ROW:
              anchor: top
              pivot: 0.5 0.5
              size: 0 10
              UI_SCROLLNODE_CommonNodeUI: {OnSortIndexInitEvent: UI_NODE_DialogueOption.InitIndex, OnInitEvent: UI_NODE_DialogueOption.Init}
              UI_NODE_DialogueOption: {text: /Text, icon: /Icon, OnDialogueSelectEvent: UI_SCROLLNODE_CommonNodeUI.OnAction()}
              /Text: {LocalizationText: {text: "{0}"}, Label: {size: 24} }
              /Icon: {Image: }
            """);
        _window = Asset<Template>("SCREEN").Create<UI_DialogueOptions>();
        _window.OnCharacterNameInitEvent.Raised += _told.Add;
        _window.OnQuestionTextInitEvent.Raised += text => _told.Add(text ?? "nothing");
        _window.OnSelectOptionEvent.Raised += index => _told.Add(index.ToString());
        World.Step();
    }

    List<SceneObject> Rows => [.. Scenes.Find<ScrollView>()!.Nodes.Select(node => node.Object).Where(row => row.IsActive)];

    void Show(string talk)
    {
        _window.Init(Asset<DialogueSO>(talk).GetFirstQuestions().Single());
        _window.UpdateInfo();
    }

    [Fact]
    public void Answers_have_room_for_their_lines_and_the_only_one_for_all()
    {
        Show("T");
        World.Run(0.1f);
        Assert.Equal([120, 120, 180], Rows.Select(row => row.Rect.Height));
        Show("ONE");
        World.Run(0.1f);
        Assert.Equal((400, -200), (Rows.Single().Rect.Height, Rows.Single().Rect.AnchoredPosition.Y));
        Assert.Equal(["Uma", "Well?", "Giver", "nothing"], _told);
    }

    /// <summary>The first tap shows all that is being written.</summary>
    [Fact]
    public void The_second_tap_gives_the_answer()
    {
        Show("T");
        World.Run(0.05f);
        var text = Rows[1].GetBelow<LocalizationText>()!;
        Assert.True(text.IsAnimationRunning);
        _window.Press(2);
        Assert.Equal((false, 2), (text.IsAnimationRunning, _told.Count));
        _window.Press(2);
        _window.PressOnly();
        _window.Press(4);
        Assert.Equal(["Uma", "Well?", "1"], _told);
    }
}
