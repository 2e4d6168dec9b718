/*
 * Checks the map and the card of a level against a small land written as text. The map is built
 * from one template whose panels are wired by events: showing a level feeds the lists of enemies,
 * finds, quests and roads, and enemies and finds pass their results on to later lists. Tests set
 * the current level, quests or energy, call a panel, and compare its rows or the words that event
 * handlers leave in a shared list. The quests come from the helpers of the base class.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using GAME.WINDOWS;

namespace TESTS.GAME.WINDOWS;

public class MapTests : QuestTest
{
    readonly SceneObject _map;
    /// <summary>
    /// Shared by the handlers of a test. It is emptied only by the Told helper, so handlers may be
    /// attached and panels prepared beforehand without disturbing a result.
    /// </summary>
    readonly List<string> _told = [];

    public MapTests()
    {
        // FORT is the only level with a graph to read. Its group and its first object each name a
        // second entry, OTHER, which would add a GIVER, so reading beyond the first graph shows up
        // in the rows. FORT costs 35 ENERGY and its scene sets place level 4. CAMP has no location
        // in LAND, and each level has a different state.
        Write("""
            BaseParameterSO: [LEVEL, ENERGY, METERS, STORAGE_SLOT]
            ItemSO: [PELT, HERB, ORE]
            TagSO: [GATE]
            UnitSO:
              WANDERER: {parameters: {ENERGY: 100, STORAGE_SLOT: 5}}
              FRIEND: {unlimitedStorageSlots: true, items: ORE}
              WOLF: {unlimitedStorageSlots: true, items: [{itemSO: PELT, spawnChance: 0.1}]}
              BANDIT: {unlimitedStorageSlots: true, items: [{itemSO: PELT, spawnChance: 0.5}, {itemSO: HERB, spawnChance: 0.25}]}
            Scene: {CAMP: , FORT: {/Enemies: {PlaceLevel: {level: 4}}}}
            SceneSO: {CAMP: {sceneReference: CAMP}, FORT: {sceneReference: FORT}}
            LevelSO:
              CAMP: {sceneSO: CAMP, defaultState: OPENED}
              FORT: {sceneSO: FORT, defaultState: COMPLETE, levelObjectsGroup: FORT, parameters: {ENERGY: 35, METERS: 50}}
              CAVE: {defaultState: HIDDEN}
              LAKE: {defaultState: READY_TO_COMPLETE}
            LevelObjectGroupSO FORT: {group: [FORT, OTHER]}
            LevelObjectSO: {FORT: {gameBehavioursSO: [FORT, OTHER]}, OTHER: {gameBehavioursSO: OTHER}}
            GameBehaviourSO OTHER: {rootNode: [SPAWN_WorldUnit: {unitSO: GIVER, spawnPointTagSO: GATE}]}
            GameBehaviourSO WAVE:
              rootNode:
              - SPAWN_WorldUnit: {unitSO: WOLF, spawnPointTagSO: GATE}
              - UNITS_WorldUnitSettings: {newLevel: 3}
              - SPAWN_WorldUnit: {unitSO: WOLF, spawnPointTagSO: GATE}
              - LOGIC_Wait: {time: 1}
              - UNITS_WorldUnitSettings: {newLevel: 5, generatedItems: ORE}
              - UNITS_WorldUnitSettings: {setLevel: NONE}
              - LOGIC_Wait: {time: 1}
            GameBehaviourSO FORT:
              rootNode:
                waves: [COMMON_SubTree: {treeSO: WAVE}]
                others:
                - SPAWN_WorldUnit: {unitSO: BANDIT, spawnPointTagSO: GATE}
                - SPAWN_WorldUnit: {unitSO: BANDIT, spawnPointTagSO: GATE}
                - SPAWN_WorldUnit: {unitSO: FRIEND, spawnPointTagSO: GATE}
                roads:
                - LEVELS_SetLevelSOToData: {levelSO: CAMP}
                - LEVELS_SetLevelSOToData: {levelSO: LAKE}
                - LEVELS_SetLevelSOToData: {levelSO: CAMP}
            QuestSO from _Q:
              VISIT: {rootNode: [LEVELS_IsLevel: {levelSO: FORT, await: true}, PLAYER_KillEnemy: {generatedUnit: {SOID: WOLF, Amount: 2}}]}
              HUNT: {rootNode: [PLAYER_KillEnemy: {generatedUnit: {SOID: BANDIT, Amount: 2}}]}
              BRING: {rootNode: [PLAYER_HasItemInInventory: {generatedItemList: {HERB: 2}}]}
              HELP: {rootNode: [PLAYER_KillEnemy: {generatedUnit: {SOID: FRIEND, Amount: 1}}]}
            MapLocationsSO LAND: {locations: {FORT: 10 20, CAVE: -30 5, LAKE: 0 7}}
            Template PIN: {UI_META_NODE_MapPin: , Image: }
            Template ROW: {UI_SCROLLNODE_CommonNodeUI: }
            Template _LIST: {ScrollView: {container: this, templateNode: ROW}}
            Template _PLACE: {UI_META_NODE_MapWorldLevel: {playerPosition: this}}
            Template MAP:
              Canvas:
              /Land:
                UI_META_PANEL_MapWorld: {playerPosition: /You, questsSOList: [LOG, BOOK]}
                /Camp from _PLACE: {at: 100 0, UI_META_NODE_MapWorldLevel: {levelSO: CAMP}}
                /Fort from _PLACE: {at: 0 50, UI_META_NODE_MapWorldLevel: {levelSO: FORT}}
                /Cave from _PLACE: {UI_META_NODE_MapWorldLevel: {levelSO: CAVE}}
                /Lake from _PLACE: {UI_META_NODE_MapWorldLevel: {levelSO: LAKE}}
                /You:
              /Pins: {UI_META_PANEL_Region: {mapLocationsSO: LAND, mapPinParent: this, pinPrefab: PIN}}
              /Card:
                UI_META_PANEL_MapLevel: {OnShowEvent: [/Finds.UI_META_PANEL_MapLevel_Loot.Init(Level), /Enemies.UI_META_PANEL_MapLevel_Enemys.Init, /Quests.UI_META_PANEL_MapLevel_Quests.Init(Level), /Roads.UI_META_PANEL_MapLevel_Roads.Init]}
                /Enemies from _LIST: {UI_META_PANEL_MapLevel_Enemys+: {scrollView: ScrollView, exludeUnitSO: FRIEND, OnInitEvent: UI_META_PANEL_MapLevel_Enemys.UpdateInfo(), OnUnitsEvent: [/Quests.UI_META_PANEL_MapLevel_Quests.Init, /Finds.UI_META_PANEL_MapLevel_Loot.Init]}}
                /Finds from _LIST: {UI_META_PANEL_MapLevel_Loot+: {scrollView: ScrollView, OnInitEvent: UI_META_PANEL_MapLevel_Loot.UpdateInfo(), OnItemsEvent: /Quests.UI_META_PANEL_MapLevel_Quests.Init}}
                /Quests from _LIST: {UI_META_PANEL_MapLevel_Quests+: {scrollView: ScrollView, questsSO: LOG}}
                /Roads from _LIST: {UI_META_PANEL_MapLevel_Roads+: {scrollView: ScrollView}}
            """);
        Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("WANDERER"), "PLAYER", register: true);
        Manage();
        // Created last, once the content, the current unit and the quests its panels refer to are
        // in place.
        _map = Content.Get<Template>("MAP")!.Create();
    }

    static Stats Mine => Units.Instance.CurrentUnit!.Stats;
    static Level Of(string level) => Levels.Get(Asset<LevelSO>(level))!;
    static string In(List<Structure> rows, Func<Structure, object?> text) => string.Join(", ", rows.Select(text));

    T Panel<T>() where T : class => _map.GetBelow<T>()!;
    /// <summary>
    /// Finds a place by the ID of its level and not by its name in the template.
    /// </summary>
    UI_META_NODE_MapWorldLevel Place(string level) => _map.GetAllBelow<UI_META_NODE_MapWorldLevel>().Find(place => place.LevelSO.ID == level)!;

    /// <summary>
    /// Returns only what was told during the action: the list is emptied first and read right
    /// after, so an event that comes in a later frame isn't included.
    /// </summary>
    string Told(Action action)
    {
        _told.Clear();
        action();
        return string.Join(" ", _told);
    }

    [Fact]
    public void The_card_reads_the_first_graph_of_a_level_and_what_quests_want()
    {
        foreach (var quest in new[] { "HELP", "BRING", "VISIT", "HUNT" })
            List.Add(New(quest));
        Panel<UI_META_PANEL_MapLevel>().Show(Of("FORT"));

        // A setting applies to the unit spawned last before it, even across a wait: the first wolf
        // gets 3, the second 5, and the setting with NONE leaves that 5 alone. The bandits have no
        // setting and take 4 from the place in the scene. FRIEND is excluded by the panel.
        Assert.Equal("WOLF 3, WOLF 5, BANDIT 4, BANDIT 4", In(Panel<UI_META_PANEL_MapLevel_Enemys>().GetInfoData(), row => $"{((UnitSO)row.Get(StructureKey.UNITSO)!).ID} {row.Get(StructureKey.LEVEL)}"));
        // Each kind is listed once with the chance met first: PELT keeps 0.1 from the wolf, not
        // 0.5 from the bandit. ORE has no chance of its own and counts as 1.
        Assert.Equal("PELT 0.1, HERB 0.25, ORE 1", In(Panel<UI_META_PANEL_MapLevel_Loot>().GetInfoData(), row => row.Get(StructureKey.GENERATED_ITEM) is GeneratedItemContainer item ? FormattableString.Invariant($"{item.ItemSO.ID} {item.SpawnChance}") : ""));
        // The three feeds of this list show in the result: BRING wants a HERB from the finds,
        // VISIT names the level and a wolf, HUNT names a bandit. HELP is after the excluded FRIEND
        // and must be missing.
        Assert.Equal("BRING, VISIT, HUNT", In(Panel<UI_META_PANEL_MapLevel_Quests>().GetInfoData(), row => ((Quest)row.Get(StructureKey.QUEST)!).SOID));
        // The graph names CAMP twice, but a road is listed once.
        Assert.Equal("CAMP, LAKE", In(Panel<UI_META_PANEL_MapLevel_Roads>().GetInfoData(), row => ((LevelSO)row.Get(StructureKey.LEVELSO)!).ID));

        // LAKE has no objects, so the rows left from FORT have to be gone.
        Panel<UI_META_PANEL_MapLevel>().Show(Of("LAKE"));
        Assert.Empty(Panel<UI_META_PANEL_MapLevel_Enemys>().GetInfoData());
        Assert.Empty(Panel<UI_META_PANEL_MapLevel_Quests>().GetInfoData());
        Assert.Empty(Errors);
    }

    [Fact]
    public void One_mark_shows_the_player_and_quests_mark_where_they_lead()
    {
        var land = Panel<UI_META_PANEL_MapWorld>();
        var you = _map.Find("Land/You")!;
        foreach (var level in new[] { "CAMP", "FORT" })
            Place(level).OnActivateQuestEvent.Raised += () => _told.Add(level);
        // With no current level and no quest nothing is marked, and the sign for the player is
        // hidden.
        Assert.Equal("", Told(land.Init));
        Assert.False(you.IsActive);

        Levels.Instance.Current = Of("FORT");
        List.Add(New("VISIT"));
        // A second quest to the same level, from another of the lists the panel reads. FORT must
        // still be told only once.
        Quests.Get(Asset<QuestsSO>("BOOK")).Add(New("VISIT", "OTHER"));
        Assert.Equal("FORT", Told(land.Init));
        Assert.Equal(Place("FORT").Object.Position, you.Position);
        // Looks again after some frames, as the mark must stay where Init put it.
        World.Run(0.1f);
        Assert.Equal(Place("FORT").Object.Position, you.Position);
    }

    /// <summary>
    /// The three texts are the level, what its place on the land tells, and what its pin tells. A
    /// level that is READY_TO_COMPLETE is open for the pin while its place tells nothing, and only
    /// a COMPLETE one can be travelled to. CAMP has no pin, hence the empty text.
    /// </summary>
    [Theory]
    [InlineData("CAVE", "", "closed on foot")]
    [InlineData("LAKE", "", "open on foot")]
    [InlineData("CAMP", "known", "")]
    [InlineData("FORT", "to travel to", "open to travel to here")]
    public void Places_and_pins_tell_the_state_of_their_level(string level, string place, string pin)
    {
        Levels.Instance.Current = Of("FORT");
        Panel<UI_META_PANEL_MapWorld>().Init();
        var node = Place(level);
        node.OnOpenedEvent.Raised += () => _told.Add("known");
        node.OnCompleteEvent.Raised += () => _told.Add("to travel to");
        Assert.Equal(place, Told(node.UpdateInfo));

        Level? chosen = null;
        // The second Init must replace the pins of the first: the positions below allow for three,
        // not six.
        for (var i = 0; i < 2; i++)
            Panel<UI_META_PANEL_Region>().Init(level => chosen = level);
        World.Run(0.1f);
        var pins = _map.GetAllBelow<UI_META_NODE_MapPin>();
        Assert.Equal([new(10, 20), new(-30, 5), new(0, 7)], pins.Select(static pin => pin.Object.Rect.AnchoredPosition));
        // Pins stand in the order of the locations, so the index of one finds the other. For CAMP
        // the index is -1, which gives null here and ends the test early.
        var shown = pins.ElementAtOrDefault(Asset<MapLocationsSO>("LAND").Locations.FindIndex(location => location.LevelSO.ID == level));
        if (shown is null)
            return;
        shown.OnOpenedTrueEvent.Raised += () => _told.Add("open");
        shown.OnOpenedFalseEvent.Raised += () => _told.Add("closed");
        shown.OnFastTravelTrueEvent.Raised += () => _told.Add("to travel to");
        shown.OnFastTravelFalseEvent.Raised += () => _told.Add("on foot");
        shown.OnPlayerPositionTrueEvent.Raised += () => _told.Add("here");
        Assert.Equal(pin, Told(shown.UpdateInfo));
        shown.OnSelectButtonClick();
        Assert.Equal(Of(level), chosen);
    }

    [Fact]
    public void A_pin_chooses_its_place()
    {
        var land = Panel<UI_META_PANEL_MapWorld>();
        land.Init();
        Panel<UI_META_PANEL_Region>().Init(land.Select);
        Place("FORT").OnSelectEvent.Raised += level => _told.Add(level!.ID);
        // The first pin belongs to FORT, the first location of LAND. Its click runs through the
        // callback given to Init into the panel of the land, which lets the place itself raise the
        // event.
        Assert.Equal("FORT", Told(_map.GetBelow<UI_META_NODE_MapPin>()!.OnSelectButtonClick));
    }

    [Fact]
    public void Travelling_takes_energy_once_and_only_from_who_has_it()
    {
        var card = Panel<UI_META_PANEL_MapLevel>();
        card.OnSelectEvent.Raised += level => _told.Add(level.ID);
        card.OnNotEnoughEnergyEvent.Raised += () => _told.Add("tired");
        card.OnCanTravelTrueEvent.Raised += () => _told.Add("rested");
        Mine.SetCurrent(BaseParameterType.ENERGY, 34);
        card.Show(Of("FORT"));
        Assert.Equal("tired", Told(card.OnSelectButtonClick));
        // The card is still showing FORT, so reaching exactly 35 must be reported without showing
        // it again.
        Assert.Equal("rested", Told(() => Mine.SetCurrent(BaseParameterType.ENERGY, 35)));

        // A new event drops the handler, which keeps the word out of the results that follow.
        card.OnCanTravelTrueEvent = new();
        // The second click must neither choose again nor complain: FORT is told once, and the
        // energy falls once, from 35 to 0.
        Assert.Equal("FORT", Told(() => { card.OnSelectButtonClick(); card.OnSelectButtonClick(); }));
        Assert.Equal(0, Mine.GetCurrentValue(BaseParameterType.ENERGY));

        // CAMP has no ENERGY cost, so it can be chosen with 0 left. LAKE, though free as well,
        // isn't open for travel yet, and its button stays silent.
        card.Show(Of("CAMP"));
        Assert.Equal("CAMP", Told(card.OnSelectButtonClick));
        card.Show(Of("LAKE"));
        Assert.Equal("", Told(card.OnSelectButtonClick));
    }
}
