using ENGINE.CONTENT;
using GAME.CORE.STATE;
using GAME.RPG.QUEST;
using GAME.WINDOWS;

namespace TESTS.GAME.WINDOWS;

public class QuestBoardTests : QuestTest
{
    const string Board = """
        QuestSO _ANY: {rootNode: [COMMON_Empty: ]}
        QuestSO from _ANY: {ONE: , TWO: , THREE: , FOUR: , FIVE: , SIX: }
        QuestGeneratorSO _ANY: {questGiverSO: GIVER, questListSO: BOOK, rootNode: [PARAMETERS_SetSimpleParameter: ]}
        QuestGeneratorSO from _ANY: {ONE: {questSO: ONE}, TWO: {questSO: TWO}, THREE: {questSO: THREE}, FOUR: {questSO: FOUR}, FIVE: {questSO: FIVE}, SIX: {questSO: SIX}}
        KeyPointSO NEVER: {index: 5}
        QuestsGeneratorsSO:
          WORK: {generatorsData: [ONE, TWO, THREE, FOUR, FIVE, SIX]}
          RARE: {generatorsData: [{questGeneratorSO: TWO, chance: 0.005}, ONE]}
          NONE: {generatorsData: [{questGeneratorSO: ONE, checkKeyPointCondition: true, requirementKeyPoint: {keyPointSO: NEVER}}]}
        TimedValueSO FREE: {initValue: 2, maxValue: 9, addValue: 1, secondsToNext: 600}
        Template ROW: {UI_SCROLLNODE_CommonNodeUI: }
        Template WINDOW: {META_UI_QuestBoardWindow: {scrollView: ScrollView}, ScrollView: {container: this, templateNode: ROW}}
        Template PRICE: {META_UI_PANEL_QuestUpdatePremium: {timedValueSO: FREE, changePriceByStep: true}}

        """;

    public QuestBoardTests() => Write(Board);

    static TimedValue Free => Asset<TimedValueSO>("FREE").TimedValue;
    static string Offers => string.Join(" ", Quests.Get(Asset<QuestsSO>("BOOK")).Select(quest => quest.SOID));

    static META_UI_QuestBoardWindow Open(string generators)
    {
        var data = new Structure();
        data.Set(StructureKey.QUESTS, Asset<QuestsSO>("BOOK"));
        data.Set(StructureKey.TIMEDVALUE, Asset<TimedValueSO>("FREE"));
        data.Set(StructureKey.GENERATORS, Asset<QuestsGeneratorsSO>(generators));
        var window = Asset<Template>("WINDOW").Create<META_UI_QuestBoardWindow>();
        window.Init(data);
        return window;
    }

    [Fact]
    public void Four_kinds_of_work_hang_there_until_somebody_asks_for_others()
    {
        var board = Open("WORK");
        board.GenerateQuests();
        Assert.Equal((4, 1), (Offers.Split(' ').Distinct().Count(), Free.Value));
        var first = Offers;
        SaveAndLoad();
        Open("WORK").GenerateFirstQuests();
        Assert.Equal((1, first), (Free.Value, Offers));

        // Nothing changes without a whole refresh, nor where nobody has any work.
        Free.Value = 0.5f;
        Open("WORK").GenerateQuests();
        Assert.Equal((0.5f, first), (Free.Value, Offers));
        Free.Value = 1;
        Open("NONE").GenerateQuests();
        Assert.Equal((1, first), (Free.Value, Offers));

        // What is hardly ever wanted comes when there is nothing else.
        Open("RARE").GenerateQuests();
        Assert.Equal("ONE TWO", Offers);
    }

    /// <summary>10, 20, 30, also after a break, and 10 again once there was a free one.</summary>
    [Fact]
    public void New_notes_cost_more_each_time()
    {
        Free.Value = 0;
        var paid = new List<float>();
        for (var i = 0; i < 3; i++)
            Pay();
        Free.Value = 1;
        Open().Init();
        Free.Value = 0;
        Pay();
        Assert.Equal([10, 20, 30, 10], paid);

        void Pay()
        {
            var panel = Open();
            panel.OnSubtractHardValueEvent.Raised += paid.Add;
            panel.Init();
            panel.ChangeCurrentPrice();
        }
        static META_UI_PANEL_QuestUpdatePremium Open() => Asset<Template>("PRICE").Create<META_UI_PANEL_QuestUpdatePremium>();
    }
}
