using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.LEVELS;
using GAME.RPG.PARAMETERS;
using TESTS.CONTENT;

namespace TESTS.GAME.LEVELS;

public class LevelTests : WorldTest
{
    const string Things = """
        BaseParameterSO: [COUNT]
        TagSO: [WOLVES]
        Scene DEN_SCENE: {/Root: }
        SceneSO DEN: {sceneReference: DEN_SCENE}
        Template WOLF: {at: 3 0 0}
        Template TREE:
        GameBehaviourSO: {HUNT: {rootNode: [DEBUG_ShowLog: {text: h}]}, REST: {rootNode: [DEBUG_ShowLog: {text: r}]}}
        UnitSO WANDERER:
        QuestsSO LOG:
        QuestSO FETCH: {rootNode: []}
        QuestGeneratorSO FETCH: {questSO: FETCH, questGiverSO: WANDERER, questListSO: LOG, rootNode: []}
        LevelObjectSO: {PACK: {levelObjects: [WOLF, TREE, WOLF], questsSO: FETCH, gameBehavioursSO: [HUNT, REST]}, EMPTY: , ALPHA: {levelObjects: WOLF}}
        LevelObjectGroupSO: {DAY: {group: [PACK, EMPTY]}, NIGHT: {group: ALPHA}}
        LevelSO: {DEN: {sceneSO: DEN, defaultState: CLOSED, levelObjectsGroup: [DAY, NIGHT], parameters: {COUNT: 1..1000}}, CAMP: }
        LevelGroupsSO FOREST: {levelsSO: [DEN, CAMP]}
        Template CHOICE:
          LoadLevelHandler: {levelSO: DEN}
          LevelGroupHandler: {levelGroupsSO: FOREST}
          LevelSelectionHandler:
          LevelRequirementHandler: {requirementLevel: {levelSO: DEN, state: COMPLETE}}
          LevelObjectSelectorHandler:
        Template _LEVEL:
          at: 10 0 0
          LevelManager: {OnLevelInitEvent: LevelObjectsManager.Init}
          LevelObjectsManager:
            container: this
            OnLevelInitEvent: [LevelObjectsManager.SelectLevelObjectGroup(), LevelObjectsManager.SelectLevelObject()]
            OnLevelObjectsLoadedEvent: [LevelObjectsManager.LoadQuests(), LevelObjectsManager.LoadGameBehaviours()]

        """;

    readonly List<string> _told = [];

    public LevelTests()
    {
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        GameLog.Init(GameLogType.FULL);
        PlayerData.ReinitSaveData(new());
    }

    static LevelSO Den => Asset<LevelSO>("DEN");

    LevelObjectsManager Enter(string selection)
    {
        Written.Load($"{Things}Template LEVEL from _LEVEL: {{LevelObjectsManager: {{{selection}}}}}");
        var choice = Content.Get<Template>("CHOICE")!.Create<LoadLevelHandler>();
        choice.OnSceneLevelLoadEvent.Raised += sceneSO => _told.Add($"load {sceneSO!.ID}");
        choice.Invoke(Den, Asset<LevelObjectGroupSO>("NIGHT"), Asset<LevelObjectSO>("ALPHA"));
        var level = Content.Get<Template>("LEVEL")!.Create();
        var objects = level.Get<LevelObjectsManager>()!;
        objects.OnQuestLoadedEvent.Raised += (quest, list) => _told.Add($"{quest.SOID} for {list.ID}");
        objects.OnGameBehaviourLoadedEvent.Raised += flow => _told.Add(flow.ID);
        GameEventsSystem.Trigger(new EVENT_LevelManagerInit());
        return objects;
    }

    [Fact]
    public void Another_save_goes_on_in_the_level_that_is_there()
    {
        Enter("selectionGroupType: FIRST");
        var other = new SaveData();
        PlayerData.ReinitSaveData(other);
        Assert.Equal("DEN", Levels.Instance.Current!.ID);
    }

    [Theory]
    [InlineData("selectionGroupType: FIRST, selectionObjectType: FIRST", "PACK PACK PACK", "load DEN, FETCH for LOG, HUNT, REST")]
    [InlineData("selectionGroupType: INDEX, indexGroup: 1, selectionObjectType: RANDOM", "ALPHA", "load DEN")]
    [InlineData("selectionGroupType: FIRST, selectionObjectType: INDEX, indexObject: 1", "", "load DEN")]
    [InlineData("selectionGroupType: FIRST, selectionObjectType: INDEX, indexObject: 2", "", "load DEN")]
    [InlineData("selectionGroupType: INDEX, indexGroup: -1, selectionObjectType: FIRST", "", "load DEN")]
    [InlineData("selectionObjectType: FIRST", "", "load DEN")]
    [InlineData("selectionGroupType: SAVE, selectionObjectType: FIRST", "ALPHA", "load DEN")]
    [InlineData("selectionGroupType: SAVE, selectionObjectType: SAVE", "", "load DEN")]
    public void A_level_is_filled_as_its_scene_says(string selection, string filled, string told)
    {
        var objects = Enter(selection);
        Assert.Equal(filled, string.Join(" ", objects.LevelObjects.Select(created => created.Name)));
        Assert.Equal(told, string.Join(", ", _told));
        Assert.All(objects.LevelObjects, created => Assert.Same(objects.Object, created.Parent));
        Assert.Equal((Levels.Get(Den), null, null), (Levels.Instance.Current, Levels.Instance.Previous, Levels.Instance.Next));
    }

    [Fact]
    public void No_filling_comes_twice_in_a_row()
    {
        var objects = Enter("selectionGroupType: FIRST, selectionObjectType: ANOTHER");
        for (var visit = 0; visit < 5; visit++)
        {
            var before = objects.LevelObjects.Count;
            objects.Init(Levels.Get(Den)!);
            Assert.NotEqual(before, objects.LevelObjects.Count);
        }
    }

    [Fact]
    public void What_was_asked_for_comes_when_the_scene_loads_it()
    {
        var objects = Enter("selectionGroupType: SAVE, selectionObjectType: SAVE");
        objects.LoadSelected();
        var wolf = Assert.Single(objects.LevelObjects);
        Assert.Equal(3, wolf.Position.X);
        Content.Get<Template>("CHOICE")!.Create<LevelObjectSelectorHandler>().Invoke(Asset<LevelObjectSO>("PACK"));
        Assert.Equal((0, true), (objects.LevelObjects.Count, wolf.IsGone));
        objects.LoadSelected();
        Assert.Equal(3, objects.LevelObjects.Count);
        GameEventsSystem.Trigger(new EVENT_LevelManagerInit());
        Assert.Contains("Next level not set!", Log.Recent.Select(line => line.Text));
        Assert.Equal(Den, Levels.Instance.Current!.LevelSO);
    }

    [Fact]
    public void Only_the_way_in_that_names_a_filling_keeps_one()
    {
        Written.Load(Things);
        var choice = Content.Get<Template>("CHOICE")!.Create<LoadLevelHandler>();
        choice.Invoke(Den, Asset<LevelObjectGroupSO>("NIGHT"));
        Assert.Equal("NIGHT", Levels.Get(Den)!.LevelObjectGroupSO!.ID);
        choice.Invoke();
        Assert.Null(Levels.Get(Den)!.LevelObjectGroupSO);
        choice.Invoke((Level?)null);
        Assert.Same(Den, Levels.Instance.NextSO);
        choice.InvokeFromSaved_1();
        Assert.Null(Levels.Instance.Next);
    }

    [Fact]
    public void A_level_is_remembered_from_the_first_question_on()
    {
        Written.Load(Things);
        var (known, drawn) = (Levels.Get(Den)!, Asset<BaseParameterSO>("COUNT"));
        Assert.Equal((LevelSO.LevelState.CLOSED, 1), (known.state, Levels.Instance.Items.Count));
        known.SetValue("LEVEL_REWARD_RECIEVED", true);
        var copy = known.Copy();
        Assert.Equal(known.Stats.GetBaseValue(drawn), copy.Stats.GetBaseValue(drawn));
        copy.SetValue("SEEN", true);
        // What was given once isn't given again, and each record has notes of its own.
        Assert.Equal((true, false), (copy.GetValue<bool>("LEVEL_REWARD_RECIEVED"), known.GetValue<bool>("SEEN")));

        Levels.Instance.Next = copy;
        Assert.Same(known, Levels.Instance.Next);
        Levels.Instance.Current = known;
        Levels.Instance.Current = known;
        Assert.Same(known, Levels.Instance.Previous);

        var other = new Levels();
        var there = other.GetLevel(Asset<LevelSO>("CAMP"));
        Assert.Equal((1, 1), (other.Items.Count, Levels.Instance.Items.Count));
        Assert.Same(there, other.GetLevel(Asset<LevelSO>("CAMP")));
    }

    [Fact]
    public void The_map_hears_of_its_levels_and_of_what_is_won()
    {
        Written.Load(Things);
        var map = Content.Get<Template>("CHOICE")!.Create();
        map.Get<LevelRequirementHandler>()!.OnTrueEvent.Raised += () => _told.Add("won");
        map.Get<LevelRequirementHandler>()!.OnFalseEvent.Raised += () => _told.Add("not yet");
        map.Get<LevelSelectionHandler>()!.OnLevelListEvent.Raised += rows => _told.Add(string.Join(" ", rows));
        map.Get<LevelRequirementHandler>()!.Init();
        Levels.Get(Den)!.state = LevelSO.LevelState.COMPLETE;
        map.Get<LevelRequirementHandler>()!.Init();
        map.Get<LevelGroupHandler>()!.Invoke();
        map.Get<LevelSelectionHandler>()!.Init();
        map.Get<LevelSelectionHandler>()!.UpdateInfo();
        Assert.Equal(["not yet", "won", "DEN CAMP"], _told);
    }
}
