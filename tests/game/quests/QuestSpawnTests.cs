/*
 * Checks the nodes that put things into the world: enemies, breakable objects, bonuses and
 * friendly units. Enemies and bonuses are observed through the spawn events that their spawners
 * raise, the others through the objects found in the scene. Places and pools must exist before a
 * quest that uses them begins, so some tests write the content and create the templates first.
 * World.Run moves time on, since enemies come one by one.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SCENES;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace TESTS.GAME;

public class QuestSpawnTests : QuestTest
{
    const string A = "DEBUG_ShowConsoleMessage: {text: a}";
    const string World_ = """
        UnitSO: [WOLF, BEAR]
        WorldBonusSO PURSE:
        WorldObjectSO CRATE:
        TagSO: [HERE, PACK]
        Template PLACE: {at: 7 0 0, TagObject: {tagSO: HERE}}
        Template UNITS: {WorldUnitSpawner: , WorldTimeRespawner: }
        Template BONUSES: {WorldBonusSpawner: }
        Template OBJECTS: {WorldObjectSpawner: , /Sign: {Quest_ExternalEvent_EventInvoke: }}
        Template LAMP: {at: 1 0 0, /In: {CommonLogic_Initializer: {OnCommonInitEvent: QuestEventSO BELL.Invoke()}}}
        """;
    const string Wolves = "WORLD_SpawnEnemy: {enemySpawnType: ALL_FROM_LIST, prefabUnitSpawner: UNITS, unitsData: {WOLF: 2, BEAR: 3}, tagsSO: PACK}";

    readonly List<EVENT_SpawnWorldUnit> _units = [];

    /// <summary>
    /// Listens before a quest starts, so that no spawn is missed, and for as long as the scene
    /// lives.
    /// </summary>
    public QuestSpawnTests() => GameEventsSystem.Listen<EVENT_SpawnWorldUnit>(Scenes.Life, _units.Add);

    [Fact]
    public void A_list_of_enemies_comes_one_after_the_other_and_a_pause_holds_them()
    {
        Time.Scale = 1;
        var quest = Begin($"[{Wolves}, {A}]", World_);
        // The number to be killed, 2 + 3 = 5, is known at the start, before the first enemy has
        // come.
        Assert.Equal((5, 0), (quest.Data.Get<int>("KILL_ENEMY_AMOUNT_1"), _units.Count));
        World.Run(0.15f);
        var pause = SceneObject.Create("Pause").Add<GamePauseManager>();
        pause.PauseGame();
        // The count to compare with is taken shortly after the pause has begun; the three seconds
        // that follow would be enough for the rest to come if the pause didn't hold them.
        World.Run(0.1f);
        var before = _units.Count;
        World.Run(3);
        Assert.Equal((before, ""), (_units.Count, Said));
        pause.UnpauseGame();
        World.Run(2);
        Assert.Equal(["WOLF", "WOLF", "BEAR", "BEAR", "BEAR"], _units.ConvertAll(unit => unit.unitSO!.ID));
        // The quest goes on after the last enemy, and the PACK tag is found once for each of the
        // five.
        Assert.Equal(("a", 5), (Said, Asset<TagSO>("PACK").FindObjectsAll().Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_comes_any_more_when_the_quest_is_over_or_dropped(bool isDropped)
    {
        var quest = Begin($"[{Wolves}, {A}]", World_);
        // Just long enough for the first enemy. Both ways of ending the quest must stop the other
        // four and keep the next node from being reached.
        World.Run(0.05f);
        if (isDropped)
            List.Remove(quest);
        else
            quest.SetState(QuestState.COMPLETED);
        World.Run(2);
        Assert.Equal((1, ""), (_units.Count, Said));
    }

    /// <summary>After a reload the quest wants as many broken as it has put up again, and no more.</summary>
    [Fact]
    public void Things_to_break_are_counted_anew_in_each_run()
    {
        const string Crate = "WORLD_SpawnWorldObject: {prefab: OBJECTS, worldObjectSO: CRATE, worldPosition: 1 0 2, localScale: 2, addTagsSO: PACK, questEventSO: BELL}";
        Begin($"[{Crate}, {Crate}, {Crate}]", World_);
        // Loading puts the three crates up again. If the old number were kept and added to, 6
        // would be wanted and the quest could not be finished.
        SaveAndLoad();
        Assert.Equal(3, List.Single().Data.Get<int>("DESTROY_OBJECT_AMOUNT_1"));
        // The tag, the position and the scale are applied to the object made from the prefab; a
        // scale of 2 counts for all three axes.
        var spawner = Asset<TagSO>("PACK").FindObjectsAll()[0].Object;
        Assert.Equal((new(1, 0, 2), new Vector3(2)), (spawner.Position, spawner.LocalScale));
    }

    [Theory]
    [InlineData("EXACT", 3, 0)]
    [InlineData("RANDOM_AROUND_POSITION", 3, 2)]
    [InlineData("RANDOM_AROUND_TAGOBJECT", 7, 2)]
    [InlineData("RANDOM_AROUND_PLAYER", 0, 0)]       // nobody is there
    public void Finds_lie_where_they_are_wanted(string type, float middle, float radius)
    {
        Write(World_);
        Content.Get<Template>("PLACE")!.Create();
        var places = new List<Vector3>();
        GameEventsSystem.Listen<EVENT_SpawnWorldBonus>(Scenes.Life, bonus => places.Add(bonus.position));
        Begin($"[WORLD_SpawnWorldBonus: {{prefab: BONUSES, worldBonusSO: PURSE, spawnPositionType: {type}, worldPosition: 3 0 0, radius: 2, spawnObjectTagSO: HERE}}, {A}]", World_);
        Assert.Equal("a", Said);
        // The distance equals the radius, so a random place lies on the rim of the circle and not
        // somewhere inside. The middle is 3 for the given position and 7 for the tagged PLACE;
        // without a player the bonus lies at the origin.
        Assert.Equal(radius, Vector3.Distance(places.Single(), new(middle, 0, 0)), 0.001f);
    }

    /// <summary>Somebody comes, is made into what the quest wants, and goes once. Levels that there aren't give nothing.</summary>
    [Theory]
    [InlineData(2, 147)]
    [InlineData(9, 107)]
    public void A_friend_comes_with_a_level_and_things_and_goes_again(int level, float health)
    {
        const string Friends = """
            BaseParameterSO: {HEALTH: {type: HEALTH}, LEVEL: {type: LEVEL}, EXPIRIENCE: {type: EXPIRIENCE}, STORAGE_SLOT: {type: STORAGE_SLOT}}
            ProgressionSO GROWTH: {progressionData: {1: {expirience: 10, parameters: {HEALTH: 20}}, 2: {expirience: 20, parameters: {HEALTH: 20}}}}
            ItemSO BONE: {maxStack: 10}
            UnitSO DOG: {parameters: {HEALTH: 100, LEVEL: 0, EXPIRIENCE: 0, STORAGE_SLOT: 9}, progressionSO: GROWTH, items: {BONE: 2}}
            TagSO DEN:
            Template DEN: {at: 5 0 0, TagObject: {tagSO: DEN}}
            Template BODY: {WorldUnit: , WorldTarget: }
            Template POOL: {WorldUnitPoolManager: {template: BODY}}
            """;
        const string Goes = "WORLD_DespawnWorldUnit: ";
        Write(Friends);
        foreach (var part in new[] { "DEN", "POOL" })
            Content.Get<Template>(part)!.Create();
        // Level 2 gives 100 + 20 + 20 from the two levels of GROWTH, and the 7 is added on top and
        // doesn't replace it: 147. For level 9 it is 100 + 7 = 107.
        Begin($$"""
            [WORLD_SpawnWorldUnit: {unitSO: DOG, spawnPointTagSO: DEN, offsetPosition: 0 0 1, save: true}, WORLD_WorldUnitSettings: {setLevel: true, newLevel: {{level}}, setParameters: true, parameters: {HEALTH: 7}, setStorage: true, clearStorage: true, generatedItems: {BONE: 3} }, {{A}}, EVENTS_ExternalEvent: {questEventSO: BELL}, {{Goes}}, {{A}}, {{Goes}}, {{A}}]
            """, Friends);
        var dog = Scenes.FindAll<WorldUnit>().Single();
        // The dog stands at the DEN plus the offset. It came with 2 bones, which are cleared
        // before 3 are given, so 3 and not 5 are left.
        Assert.Equal((new(5, 0, 1), health, 3), (dog.Object.Position, dog.Unit!.Stats.GetBaseValue(Asset<BaseParameterSO>("HEALTH")), dog.Storage!.GetAmount(Asset<ItemSO>("BONE"))));
        Ring();
        Assert.Empty(Scenes.FindAll<WorldUnit>());
        Assert.Equal("aa", Said);
        // The first despawn also takes the unit out of the quest's data. The second one finds
        // nothing there, logs this and stops the quest, so the third "a" isn't printed.
        Assert.Contains(Log.Recent, line => line.Text.EndsWith("Q_Node_WORLD_DespawnWorldUnit: Data dont contain parameter: WORLD_UNIT_1"));
    }
}
