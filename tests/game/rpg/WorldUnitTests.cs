/*
 * Checks units and the bodies they wear in the world: spawning through an event or a spawner,
 * reuse of pooled bodies, registration in the save, respawning, scattering over places, and the
 * player's own character. The constructor loads the content, adds the event bus, starts a fresh
 * save and creates the pool of bodies that the spawns draw on. A body and its unit have separate
 * lives: the body returns to the pool, while a registered unit can be found again by its ID, even
 * after saving and loading. Many checks therefore compare references, to tell a reused object from
 * a new one.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.RESOURCES;
using GAME.CORE.SAVES;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class WorldUnitTests : WorldTest
{
    readonly List<string> _told = [];

    public WorldUnitTests()
    {
        Written.Load("""
            BaseParameterSO: [LEVEL, EXPIRIENCE, HEALTH]
            ProgressionSO GROWTH: {progressionData: [{level: 1, parameters: {HEALTH: 1}}, {level: 2, parameters: {HEALTH: 10}}]}
            VisualObjectSO: {GREY: {template: GREY}, WHITE: {template: WHITE}}
            Template: {GREY: {VisualObject: }, WHITE: {VisualObject: }}
            UnitSO WOLF: {unlimitedStorageSlots: true, visuals: [GREY, WHITE], parameters: {HEALTH: 30, LEVEL: 0, EXPIRIENCE: 0}, progressionSO: GROWTH}
            UnitSO SHEEP: {unlimitedStorageSlots: true}
            Template BODY: {Visual: , WorldUnit: {visual: Visual, OnInitEvent: WorldUnitSettings.Init}, WorldUnitSettings: {setLevel: true, level: 2}}
            Template TALL: {WorldUnit: }
            Template POOL: {WorldUnitPoolManager: {template: BODY}}
            Template DEN:
              at: 3 0 4
              WorldUnitSpawner: {unitSO: WOLF, parentingType: SELF, OnDisposeEvent: WorldTimeRespawner.Invoke()}
              WorldTimeRespawner: {respawnCount: 2, respawnTime: 1, OnTimeCompleteEvent: WorldUnitSpawner.SpawnUnit()}
            Template PLACE: {WorldUnitSpawner: }
            Template MEADOW: {WorldUnitsSpawner: {template: PLACE, objectsSO: [WOLF, SHEEP], amount: 3}}
            Template EMPTY: {WorldUnitsSpawner: {template: PLACE}}
            Template ME: {WorldUnitsManager: {initUnitSO: WOLF, template: PLACE}}
            ItemSO APPLE:
            TeamSO: {PACK: {relations: {PEOPLE: -1}}, PEOPLE: {relations: {PACK: -1}}}
            UnitSO FOX from WOLF: {teamSO: PACK, items: {APPLE: 1}}
            UnitSO HUNTER from WOLF: {teamSO: PEOPLE}
            BuffDebuffSO WET:
            Template UNSEEN: {WorldUnitsManager: {initUnitSO: WOLF, unitInitializationType: ONLY_INIT}}
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        Create<WorldUnitPoolManager>("POOL");
    }

    static T Create<T>(string template) where T : SceneComponent => Content.Get<Template>(template)!.Create<T>();
    static UnitSO Kind(string ID) => GameResources.GetData<UnitSO>(ID)!;
    /// <summary>
    /// Bodies waiting in the pool are not out and do not count.
    /// </summary>
    static int Alive => Scenes.FindAll<WorldUnit>().Count(body => body.IsOut);

    /// <summary>
    /// Spawns through the event bus and hands back the body. This relies on the callback being run
    /// before Trigger returns; if nobody answered, the result would be null despite its type. An
    /// empty ID asks for a nameless unit.
    /// </summary>
    static WorldUnit Ask(string kind, string ID = "", bool register = false)
    {
        WorldUnit? body = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Kind(kind), ID, register, Vector3.One, made => body = made));
        return body!;
    }

    [Fact]
    public void A_registered_unit_comes_again_and_a_nameless_one_never()
    {
        var rex = Ask("WOLF", "REX", register: true);
        var unit = rex.Unit!;
        // 41 is the WOLF's own 30 plus 1 and 10 from GROWTH for levels 1 and 2, since the body's
        // settings raise it to level 2. GREY is the first of its visuals.
        Assert.Equal(("UNIT_WOLF_REX", "GREY", 41), (rex.Object.Name, rex.Visual!.GO!.Object.Name, unit.Stats.GetBaseValue(BaseParameterType.HEALTH)));
        rex.Dispose();
        Assert.Null(unit.WorldUnit);
        // The nameless wolf gets the body that REX has just left, but a unit of its own. REX gets
        // another body and his old unit.
        var (stranger, again) = (Ask("WOLF"), Ask("WOLF", "REX"));
        Assert.Same(rex, stranger);
        Assert.Same(unit, again.Unit);
        Assert.NotSame(unit, stranger.Unit);
        // A second Init must not raise the level again, or the 11 from GROWTH would be added
        // twice.
        again.Init();
        Assert.Equal(41, unit.Stats.GetBaseValue(BaseParameterType.HEALTH));

        PlayerData.SaveData();
        PlayerData.LoadData();
        // After loading, REX is a new object with the same numbers: the level is not applied once
        // more on top of the saved 41.
        var loaded = Ask("WOLF", "REX");
        Assert.Equal((false, 41), (loaded.Unit == unit, loaded.Stats!.GetBaseValue(BaseParameterType.HEALTH)));

        Ask("SHEEP").Dispose();
        // A known ID wins over the kind asked for, so REX stays a WOLF. The nameless request gets
        // a SHEEP, though the pooled body may have served another kind before.
        Assert.Equal(("WOLF", "SHEEP"), (Ask("SHEEP", "REX").UnitSO!.ID, Ask("SHEEP").UnitSO!.ID));

        again.OnVisualChangeEvent.Raised += _ => _told.Add(again.Visual!.GO!.Object.Name);
        // There are two visuals, so 1 is WHITE and is told, 2 is out of range and changes nothing,
        // and 0 is set silently. One entry remains.
        again.SetVisual(1);
        again.SetVisual(2);
        again.SetVisual(0, silent: true);
        Assert.Equal(["WHITE"], _told);
    }

    [Fact]
    public void Whoever_fell_under_a_name_is_paid_for_once()
    {
        // The player is of the PEOPLE, to whom the FOX's PACK is hostile and the HUNTER is not.
        // That decides what happens to the fallen below.
        Units.Instance.CurrentUnit = new Unit(Kind("HUNTER"), "PLAYER", register: true);
        foreach (var (kind, isAnother) in new[] { ("FOX", true), ("HUNTER", false) })
        {
            var body = Ask(kind, kind, register: true);
            var unit = body.Unit!;
            // The emptied bag shows which unit comes back: a new FOX brings its APPLE again, while
            // the HUNTER returns as the same unit, alive and with nothing in the bag.
            unit.Storage.Clear();
            unit.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
            body.Dispose();
            var again = Ask(kind, kind, register: true).Unit!;
            Assert.Equal((isAnother, true, isAnother ? 1 : 0), (again != unit, again.Stats.GetCurrentValue(BaseParameterType.HEALTH) > 0, again.Storage.Count));
            // The name must lead to the unit now in play, not to the one that fell.
            Assert.Same(again, Unit.Get(kind));
        }
    }

    [Fact]
    public void A_registered_unit_without_a_name_leaves_the_save_with_its_life_or_its_scene()
    {
        var (first, second) = (Ask("WOLF", register: true), Ask("WOLF", register: true));
        Ask("WOLF", register: true);
        // Without a name each registered unit still gets an ID of its own; otherwise this lookup
        // could find one of the other two.
        Assert.Same(first.Unit, Unit.Get(first.Unit!.ID));
        first.Dispose();
        // The second way to end: the object is destroyed without Dispose, and a step of the world
        // follows before the save is counted. Of three units one is left.
        second.Object.Destroy();
        World.Step();
        Assert.Single(PlayerData.Data.ServiceLocator.GetList<Unit>()!);
        PlayerData.SaveData();      // whoever quits in the middle of a fight
        PlayerData.LoadData();
        // The third unit was still standing when the game was saved. Renew must clear it from the
        // loaded save, and its storage with it.
        Units.Renew();
        Assert.Empty(PlayerData.Data.ServiceLocator.GetList<Unit>()!);
        Assert.Empty(PlayerData.Data.ServiceLocator.GetList<Storage>()!);
    }

    [Fact]
    public void Only_the_body_that_is_meant_ends_and_only_in_its_own_life()
    {
        var den = Create<WorldUnitSpawner>("DEN");
        den.SpawnUnit();
        var first = den.WorldUnit!;
        Assert.Equal((den.Object, den.Object.Position), (first.Object.Parent, first.Object.Position));
        // The spawner now points to the second body, while the first lives on without being its
        // current one.
        den.SpawnUnit();
        var second = den.WorldUnit!;
        first.OnDisposeEvent.Raised += _ => _told.Add("ended");
        // A delayed end, then two immediate ones: the event is told once, and the second body is
        // not touched.
        first.Dispose(2);
        first.Dispose();
        first.Dispose();
        Assert.Equal(("ended", false, true), (string.Concat(_told), first.IsOut, second.IsOut));
        var stranger = Ask("WOLF");
        Assert.Same(first, stranger);
        // The body has begun a new life as a stranger. The 2 s delay from its last life runs out
        // in this time and must not end it, nor may it still belong to the den.
        World.Run(2.5f);
        Assert.True(stranger.IsOut);
        Assert.Null(stranger.Spawner);
    }

    [Fact]
    public void Somebody_comes_again_so_often_and_after_so_long()
    {
        var den = Create<WorldUnitSpawner>("DEN");
        den.SpawnUnit();
        // The den allows two returns, each after 1 s: nobody is there after 0.9 s, and somebody
        // after 1.1 s. The third death is final, so the count is 0 after the loop.
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(1, Alive);
            den.DisposeUnit();
            World.Run(0.9f);
            Assert.Equal(0, Alive);
            World.Run(0.2f);
        }
        Assert.Equal(0, Alive);
        var respawner = den.Object.Get<WorldTimeRespawner>()!;
        // Init sets a new allowance of one return, so the second Invoke brings nobody.
        respawner.Init(1, 0.1f);
        respawner.Invoke();
        respawner.Invoke();
        World.Run(1);
        Assert.Equal(1, Alive);
        // A count of -1 sets no limit: all five calls bring somebody, and with the one already
        // there that makes 6.
        respawner.Init(-1, 0);
        for (var i = 0; i < 5; i++)
            respawner.Invoke();
        World.Run(0.1f);
        Assert.Equal(6, Alive);
    }

    [Fact]
    public void Units_are_scattered_where_there_are_places_and_kinds()
    {
        // Three units are wanted but there is one place, so all of them share it.
        Create<WorldUnitsSpawner>("MEADOW").Init([new(1, 0, 2)]);
        Assert.Equal(3, Scenes.FindAll<WorldUnit>().Count(body => body.Object.Position == new Vector3(1, 0, 2)));
        // No places here and no kinds in the next line: each case reports one error and spawns
        // nobody, so 3 units and 2 errors remain.
        Create<WorldUnitsSpawner>("MEADOW").Init([]);
        Create<WorldUnitsSpawner>("EMPTY").Init([Vector3.Zero]);
        Assert.Equal((3, 2), (Alive, Errors.Length));
        Assert.Equal(3, Scenes.FindAll<WorldUnitSpawner>().Count(place => place.SpawnPosition == new Vector3(1, 0, 2)));
    }

    /// <summary>
    /// Each row is content that loads but would fail silently in play, and it must give exactly one
    /// problem. In the last row a tree that wakes its unit does exist, but LOG uses SIT, which has
    /// no such step.
    /// </summary>
    [Theory]
    [InlineData("Template BODY: {WorldUnitEquipment: }", "put on later never counts")]
    [InlineData("Template RUN: {WorldSkill: }\nSkillSO BURN: {prefab: RUN, rootNode: [SKILL_End: ]}\nBuffDebuffSO FIRE: {skillSO: BURN}\nTemplate BODY: {WorldBuffsDebuffs: }", "buffs like FIRE do nothing")]
    [InlineData("BaseParameterSO: [HEALTH]\nBehaviourTreeSO SIT: {rootNode: [Empty: ]}\nBehaviourTreeSO WAKE: {rootNode: [PLAYER_SetIsAlive: {value: true}]}\nUnitSO LOG: {AI: SIT, parameters: {HEALTH: 1}}", "nobody can strike it")]
    public void A_body_that_lacks_a_wire_or_never_wakes_is_found_beforehand(string content, string problem) =>
        Assert.Contains(problem, Assert.Single(Written.Problems(content)));

    [Fact]
    public void The_player_comes_into_the_scene_once_for_each_save()
    {
        var me = Create<WorldUnitsManager>("ME");
        me.OnWorldUnitSpawnEvent.Raised += body => _told.Add(body.Unit!.ID);
        me.Init();
        World.Run(0.1f);
        // The second Init tells the listeners about the player again, but must not put a second
        // body into the scene.
        me.Init();
        World.Run(0.1f);
        var first = Units.Instance.CurrentUnit;
        Assert.Equal(("PLAYER PLAYER", 1), (string.Join(' ', _told), Alive));
        first!.BuffsDebuffs.Add(GameResources.GetData<BuffDebuffSO>("WET")!);
        // A new save is enough, without another Init: the manager replaces the character, the old
        // one loses its buffs, and the single body out belongs to the new one.
        PlayerData.ReinitSaveData(new());
        World.Run(0.1f);
        Assert.Equal((1, 0), (Alive, first.BuffsDebuffs.Items.Count));
        Assert.NotSame(first, Units.Instance.CurrentUnit);
        Assert.Same(Units.Instance.CurrentUnit, Scenes.FindAll<WorldUnit>().Single(body => body.IsOut).Unit);
        me.Clear();
        Assert.Equal(0, Alive);
    }

    /// <summary>A window must not go on with somebody of the save before.</summary>
    [Fact]
    public void Another_save_brings_another_character_also_where_nobody_is_seen()
    {
        var (manager, shown) = (Create<WorldUnitsManager>("UNSEEN"), new List<Unit?>());
        manager.OnUnitInitEvent.Raised += shown.Add;
        PlayerData.ReinitSaveData(new());
        // Before Init the manager does not react to a change of save.
        Assert.Empty(shown);
        manager.Init();
        PlayerData.ReinitSaveData(new());
        // Distinct allows the same unit to be told more than once. What counts is that two
        // different characters came, that the last is the current one, and that no body was made.
        Assert.Equal((2, Units.Instance.CurrentUnit, 0), (shown.Distinct().Count(), shown[^1], Alive));
    }

    [Fact]
    public void Whoever_is_known_stays_though_the_save_names_a_kind_that_is_no_more()
    {
        var rex = new Unit(Kind("WOLF"), "REX", register: true);
        // DODO names no loaded kind. CurrentID is set afterwards, and the registered REX it names
        // must win over that broken entry.
        Units.Instance.CurrentUnit = new Unit(Kind("SHEEP")) { SOID = "DODO" };
        Units.Instance.CurrentID = "REX";
        Create<WorldUnitsManager>("ME").Init();
        Assert.Equal((rex, rex.UnitSO), (Units.Instance.CurrentUnit, Units.Instance.CurrentUnitSO));
    }

    [Fact]
    public void Whoever_is_of_a_kind_that_is_no_more_leaves_their_things_to_the_next()
    {
        var gone = new Unit(Kind("SHEEP"), "PLAYER", register: true);
        gone.Storage.Add(new ItemContainer(GameResources.GetData<ItemSO>("APPLE")!, 3), 0);
        // Changed only after creation, because a unit needs an existing kind to be made. Saving
        // and loading then leaves a registered PLAYER whose kind cannot be found.
        gone.SOID = "DODO";
        Units.Instance.CurrentUnit = gone;
        PlayerData.SaveData();
        PlayerData.LoadData();
        Create<WorldUnitsManager>("ME").Init();
        // The manager falls back to its own initUnitSO, WOLF, and the 3 apples pass to the new
        // character.
        Assert.Equal("WOLF", Units.Instance.CurrentUnit!.SOID);
        Assert.Equal(3, Units.Instance.CurrentUnit.Storage.GetAmount(GameResources.GetData<ItemSO>("APPLE")!));
    }
}
