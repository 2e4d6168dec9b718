/*
 * Gives quest tests their shared content and the calls to start, drive and read a quest. The
 * constructor puts up the event bus, the log and fresh save data. Begin then loads content,
 * creates the manager and adds quest Q, in that order, so that the manager is there when the quest
 * comes. Assets are looked up by ID, so Write has to come before anything that asks for one.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME;

/// <summary>Base of tests that run quests of a list called LOG. A step can say a letter.</summary>
public abstract class QuestTest : WorldTest
{
    /// <summary>
    /// The empty last line ends the text with a line break; without it, content added by Write
    /// would run on from the line of QuestEventSO.
    /// </summary>
    const string Common = """
        QuestSO _Q: {prefab: RUNNER, descriptionVisibility: FROM_SAVE_POINT}
        Template RUNNER: {QuestTree: }
        Template MANAGER: {QuestManager: {questsSO: LOG}}
        QuestsSO: {LOG: {checkIDType: QUEST_SO_ID}, BOOK: }
        UnitSO: {GIVER: {title: Giver}, OTHER: }
        QuestEventSO: [BELL, HORN]

        """;

    protected QuestTest()
    {
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        GameLog.Init(GameLogType.FULL);
        PlayerData.ReinitSaveData(new());
    }

    /// <summary>
    /// Longer log lines are left out, so only one-letter messages can be tested with this.
    /// </summary>
    protected static string Said => string.Concat(Log.Recent.Select(line => line.Text).Where(text => text.Length == 1));
    protected static Quests List => Quests.Get(Asset<QuestsSO>("LOG"));
    protected static List<QuestTree> Runners => Scenes.FindAll<QuestTree>();

    protected static QuestManager Manage()
    {
        var manager = Content.Get<Template>("MANAGER")!.Create().Get<QuestManager>()!;
        manager.Init();
        return manager;
    }

    protected static void Write(string content) => Written.Load(Common + content);

    /// <summary>Takes up a quest of these steps, and gives it back.</summary>
    protected static Quest Begin(string steps, string more = "")
    {
        Write($"QuestSO Q from _Q: {{rootNode: {steps}}}\n{more}");
        Manage();
        var quest = New("Q");
        Assert.True(List.Add(quest));
        return quest;
    }

    protected static Quest New(string quest, string giver = "GIVER") => new(Asset<QuestSO>(quest)) { QuestGiver = new(Asset<UnitSO>(giver)) };

    protected static void Ring(string sign = "BELL") => Asset<QuestEventSO>(sign).Invoke();

    /// <summary>As if the player had quit and come back.</summary>
    protected static void SaveAndLoad()
    {
        Assert.True(PlayerData.SaveData());
        PlayerData.LoadData();
    }
}
