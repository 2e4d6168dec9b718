using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.DIALOGUES;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

public class DialogueTests : QuestTest
{
    const string Screen = """
        Template SCREEN: {Canvas: , UISO_Manager: }
        Template WINDOW: {Canvas: , UISO_Initializer: {autoShowTrue: true, autoHideTrue: true}}
        UISO WINDOW: {template: WINDOW}
        """;

    readonly List<string> _told = [];
    DialogueManager _manager = null!;
    DialogueOptionsHandler _handler = null!;

    /// <summary>Begins a talk of these steps.</summary>
    DialogueTree Talk(string steps, string more = "")
    {
        Write($$"""
            DialogueSO T: {rootNode: {{steps}} }
            Template TALKER: {DialogueTree: }
            Template TALKS: {DialogueManager: {prefab: TALKER}, DialogueOptionsHandler: }
            KeyPointSO: {K: {index: 7}, L: {index: 8} }
            QuestSO Q from _Q: {rootNode: []}
            {{more}}
            """);
        var talks = Asset<Template>("TALKS").Create();
        (_manager, _handler) = (talks.Get<DialogueManager>()!, talks.Get<DialogueOptionsHandler>()!);
        _handler.OnDialogueOptionsEvent.Raised += question => _told.Add(string.Join('/', question.Options.Select(option => option.ResultText)));
        _handler.OnFirstInitEvent.Raised += () => _told.Add("opens");
        if (more.Contains("SCREEN"))
            Asset<Template>("SCREEN").Create();
        return _manager.ShowDialogue(Asset<DialogueSO>("T"));
    }

    [Theory]
    [InlineData("[LOGIC_PassNode: , DEBUG_ShowLog: {text: a}, DEBUG_ShowLog: {text: b}]", "ab")]
    [InlineData("[KEYPOINTS_HasKeyPoint: {keyPointSO: K}, DEBUG_ShowLog: {text: a}]", "")]
    [InlineData("[KEYPOINTS_HasKeyPoint: {keyPointSO: K, reverse: true}, DEBUG_ShowLog: {text: a}]", "a")]
    [InlineData("[KEYPOINTS_AddRemoveKeyPoint: {keyPointSO: K}, KEYPOINTS_HasKeyPoint: {keyPointSO: K}, DEBUG_ShowLog: {text: a}]", "a")]
    [InlineData("[QUESTS_HasQuest: {questSO: Q, questListSO: LOG, questGiverSO: GIVER}, DEBUG_ShowLog: {text: a}]", "")]
    [InlineData("[QUESTS_AddRemoveQuest: {questSO: Q, questsSO: LOG, questGiverSO: GIVER}, QUESTS_HasQuest: {questSO: Q, questListSO: LOG, questGiverSO: GIVER}, DEBUG_ShowLog: {text: a}]", "a")]
    [InlineData("[QUESTS_AddRemoveQuest: {questSO: Q, questsSO: LOG, questGiverSO: GIVER}, QUESTS_HasQuest: {questSO: Q, questListSO: LOG, questGiverSO: OTHER}, DEBUG_ShowLog: {text: a}]", "")]
    [InlineData("[QUESTS_AddRemoveQuest: {questSO: Q, questsSO: LOG, questGiverSO: GIVER, addRemoveType: REMOVE}, DEBUG_ShowLog: {text: a}]", "a")]
    [InlineData("{one: [LOGIC_GoTo: {nodeID: there}], two: [LOGIC_PassNode there: , DEBUG_ShowLog: {text: a}]}", "aa")]
    [InlineData("[TIME_Wait: {seconds: 0.05}, DEBUG_ShowLog: {text: a}]", "")]
    public void Says_what_holds_then(string steps, string said)
    {
        Talk(steps);
        Assert.Equal(said, Said);
        World.Run(0.1f);
        Assert.Equal(steps.Contains("TIME") ? "a" : said, Said);
    }

    [Fact]
    public void Somebody_gives_a_quest_that_is_made_for_the_player()
    {
        const string Hunt = "QUESTS_AddRemoveQuest: {questType: GENERATOR, questGeneratorSO: HUNT";
        Talk($"[{Hunt}}}, DEBUG_ShowLog: {{text: a}}]", "QuestGeneratorSO HUNT: {questSO: Q, questGiverSO: OTHER, questListSO: BOOK, rootNode: []}");
        var quests = Quests.Get(Asset<QuestsSO>("BOOK"));
        Assert.Equal(("Q", "OTHER", "a"), (quests.QuestList.Single().SOID, quests.QuestList.Single().QuestGiver!.SOID, Said));
        _manager.ShowDialogue(Asset<DialogueSO>("T"));
        Assert.Equal(2, quests.QuestList.Select(quest => quest.ID).Distinct().Count());
    }

    /// <summary>An answer leads to its own branch, whatever else could be said, and however often one clicks.</summary>
    [Fact]
    public void An_answer_leads_to_its_branch_once()
    {
        const string More = "options: [{index: a, text: A, keyPointSO: K, keyPointExist: true}, {index: b, text: B, checkQuestComplete: true, questID: Q}, {index: c, text: C, showPrefix: true, usePrefix: true, prefixText: (c)}]";
        Talk($$"""
            [{LOGIC_DialogueOptions one: {options: {character: {unitSO: GIVER}, question: "?", {{More}} } },
             a: [LOGIC_Dispose: ],
             b: [DEBUG_ShowLog: {text: b}, LOGIC_Dispose: ],
             c: [DEBUG_ShowLog: {text: c}, KEYPOINTS_AddRemoveKeyPoint: {keyPointSO: K}, LOGIC_GoTo: {nodeID: one}]}]
            """);
        Assert.Equal(["(c) C", "opens"], _told);
        _handler.Invoke(2);
        Assert.Equal(["(c) C", "opens", "A/(c) C"], _told);
        QuestsInfo.Instance.AddCompleted("Q");
        _handler.Invoke(2);
        Assert.Equal("A/B/(c) C", _told[^1]);
        _handler.Invoke(1);
        _handler.Invoke(1);
        _handler.Invoke(7);
        Assert.Equal("ccb", Said);
    }

    /// <summary>Whoever waits for a talk goes on a frame after its end, once, and two talks of one kind are two.</summary>
    [Fact]
    public void A_talk_ends_a_frame_later_and_once()
    {
        var first = Talk("[LOGIC_Dispose: , LOGIC_Dispose: , DEBUG_ShowLog: {text: a}]");
        first.OnDisposeDialogueEvent.Raised += () => _told.Add("window");
        first.OnSilenceEvent.Raised += () => _told.Add("silence");
        first.OnDisposeEvent += ended => _told.Add($"{ended.ID} {ended == first.Tree}");
        DialogueTree? second = null;
        GameEventsSystem.Trigger(new EVENT_ShowDialogue(Asset<DialogueSO>("T"), runner => second = runner));
        Assert.Equal("aa", Said);
        Assert.Empty(_told);
        Assert.NotSame(first.Tree, second!.Tree);
        Assert.Same(first.Dialogue, second.Dialogue);
        Assert.Equal($"Dialogue_(T_{first.Dialogue!.ID})", second.Object.Name);
        World.Run(0.1f);
        Assert.Equal(["window", "T True"], _told);

        SaveAndLoad();
        Assert.Same(Asset<DialogueSO>("T"), Dialogue.GetBySOID(Asset<DialogueSO>("T"))!.DialogueSO);
    }

    [Fact]
    public void A_talk_that_is_left_says_no_more()
    {
        var talk = Talk("[LOGIC_PassNode: , {LOGIC_DialogueOptions: {options: {character: {unitSO: GIVER}, options: {text: A}}}, a: [DEBUG_ShowLog: {text: a}, LOGIC_Dispose: ]}, TIME_Wait: {seconds: 1}, DEBUG_ShowLog: {text: b}]");
        talk.DisposeAsync();
        World.Step();
        World.Step();
        _handler.Invoke(0);
        World.Run(1.1f);
        Assert.Equal("", Said);
    }

    [Fact]
    public void Hands_windows_what_they_are_to_show_and_waits_for_them()
    {
        Talk("""
            [PARAMETERS_SetSimpleParameterSettings: {saveID: N, parameterType: INT, valueInt: 5},
             PARAMETERS_SetUnitSettings: {unitSO: OTHER},
             PARAMETERS_SetTradingSettings: {trader: TRADER},
             UI_ShowHideUI: {UISO: WINDOW, sendData: true, keyToKeyExchnage: {N: NUMBER, UNIT: WHO, LEFT_UNIT: TRADER, NOTHING: LEFT}},
             UI_OnShowHideEvent: {UISO: WINDOW}, DEBUG_ShowLog: {text: s},
             UI_OnShowHideEvent: {UISO: WINDOW, showHideType: HIDE}, DEBUG_ShowLog: {text: h}]
            """, Screen + """

            ItemTypeSO: [THING]
            ItemSO PELT: {typeSO: THING}
            UnitSO TRADER: {unlimitedStorageSlots: true}
            TradingGoodsSO TRADER: {unitsSO: TRADER, tradingGoods: {tradingGoods: {PELT: 5}}}
            """);
        Assert.Equal("s", Said);
        var data = Scenes.Find<DialogueTree>()!.Tree!.Data;
        Assert.Equal((5, "OTHER", 5), (data.Get<int>("N"), data.Get<Unit>("UNIT")!.ID, (int)data.Get<Unit>("LEFT_UNIT")!.Storage.GetAmount(Asset<ItemSO>("PELT"))));
        Assert.Null(Unit.Get("OTHER"));
        Asset<UISO>("WINDOW").HideUI();
        Asset<UISO>("WINDOW").ShowUI();
        Asset<UISO>("WINDOW").HideUI();
        Assert.Equal("sh", Said);
    }

    /// <summary>The sign over somebody's head says that their first question has an answer worth it.</summary>
    [Fact]
    public void Somebody_has_news_as_long_as_one_can_ask_for_them()
    {
        Talk("""
            {old: [KEYPOINTS_HasKeyPoint: {keyPointSO: L}, {LOGIC_DialogueOptions: {options: {character: {unitSO: GIVER}, options: {index: a, text: A}}}, a: []}, LOGIC_Dispose: ],
             new: [KEYPOINTS_HasKeyPoint: {keyPointSO: L, reverse: true}, {LOGIC_DialogueOptions: {options: {character: {unitSO: GIVER}, options: [{index: a, text: A, icon: I, keyPointSO: K}, {index: b, text: B}]}}, a: [], b: []}, LOGIC_Dispose: ]}
            """, "Sprite I: {height: 1}\nTemplate HEAD: {DialogueNews: {dialogueSO: T, icon: I, OnNewsEvent: /News.SetActive(true), OnNoNewsEvent: /News.SetActive(false)}, /News: }");
        var sign = Asset<Template>("HEAD").Create().Children[0];
        Assert.True(sign.ActiveSelf);
        Asset<KeyPointSO>("K").SaveKeyPoint();
        Assert.False(sign.ActiveSelf);
        PlayerData.ReinitSaveData(new());
        Assert.True(sign.ActiveSelf);
        Asset<KeyPointSO>("L").SaveKeyPoint();
        Assert.False(sign.ActiveSelf);
    }

    [Fact]
    public void People_greet_otherwise_once_a_quest_is_done()
    {
        Talk("[{LOGIC_DialogueOptions: {options: {character: {unitSO: GIVER}, question: Who are you?, later: {Q: You again., R: My friend!}, options: {index: a, text: A}}}, a: []}, LOGIC_Dispose: ]", "QuestSO R from _Q: {rootNode: []}");
        var question = Asset<DialogueSO>("T").GetFirstQuestions().Single();
        var said = new List<string?> { question.Question?.Text };
        foreach (var quest in new[] { "R", "Q" })
        {
            QuestsInfo.Instance.CompletedQuestsSOID.Add(quest);
            said.Add(question.Question?.Text);
        }
        Assert.Equal(["Who are you?", "My friend!", "My friend!"], said);
    }
}
