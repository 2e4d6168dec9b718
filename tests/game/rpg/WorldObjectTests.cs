/*
 * Checks things that stand in the world: how spawners take them from a pool, what health, bag and
 * bonuses they begin with, and what is left when their life ends. The constructor loads the
 * content, adds the event bus, starts a fresh save and creates the pools for things and bonuses,
 * which the spawners in the tests then draw on. Counts go through Standing and Lying, which keep
 * only what is out, so bodies resting in a pool do not disturb them.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class WorldObjectTests : WorldTest
{
    public WorldObjectTests()
    {
        Written.Load("""
            BaseParameterSO: [HEALTH, STORAGE_SLOT]
            ItemSO ORE:
            SavedValueSO COINS:
            RewardSO COIN: {rewardBonusType: SAVED_VALUE, savedValuesSO: COINS, amount: 1}
            WorldBonusSO:
              COIN: {executableSO: {GiveRewardsSO: {rewards: COIN}}}
              PEBBLE: {executableSO: {GiveRewardsSO: {}}}
            UnitSO WALKER:
            WorldObjectSO CRATE: {parameters: {HEALTH: 6}, items: {ORE: 2}, bonuses: [COIN, COIN, PEBBLE]}
            WorldObjectSO BARREL:
            WorldObjectGroupSO PAIR: {groups: [{worldObjectSO: CRATE}, {worldObjectSO: BARREL, localPosition: 1 0 0}]}
            Template:
              THING: {WorldObject: {OnInitEvent: WorldBonusStorage.Init}, WorldBonusStorage: }
              FIND: {WorldBonus: {OnInteractEvent: WorldBonus.OnNeedInteract(), OnInteractTrueEvent: WorldBonus.Dispose()}}
              BODY: {WorldUnit: }
              THINGS: {WorldObjectPoolManager: {template: THING}, WorldBonusPoolManager: {template: FIND}}
              PLACE: {WorldObjectSpawner: {worldObjectSO: CRATE}}
              BUBBLE: {WorldObject: {OnInitEvent: WorldObject.Dispose()}}
              POOL: {WorldObjectSpawner: {worldObjectSO: BARREL, overrideWorldObject: BUBBLE}}
              CAMP: {at: 5 0 5, WorldObjectGroupSpawner: {templateSpawner: PLACE, groupsSO: {PAIR: 2}}}
              HEAP: {WorldObjectsSpawner: {template: PLACE, objectsSO: [CRATE, BARREL]}}
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        Content.Get<Template>("THINGS")!.Create();
    }

    static List<WorldObject> Standing => Scenes.FindAll<WorldObject>().FindAll(thing => thing.IsOut);
    static List<WorldBonus> Lying => Scenes.FindAll<WorldBonus>().FindAll(bonus => bonus.IsOut);
    static float Coins => Content.Get<SavedValueSO>("COINS")!.Value;
    static T Create<T>(string template) where T : SceneComponent => Content.Get<Template>(template)!.Create<T>();

    [Fact]
    public void A_thing_begins_each_life_whole_and_leaves_nothing_in_the_save()
    {
        var place = Create<WorldObjectSpawner>("PLACE");
        place.SpawnObject(Content.Get<WorldObjectSO>("CRATE"), "BOX", true);
        var crate = place.WorldObject!;
        // A second crate under the same ID shares the bag BOX. Its end must not take the bag from
        // the first crate, and the 2 ORE must not have become 4.
        place.SpawnObject(Content.Get<WorldObjectSO>("CRATE"), "BOX", true);
        place.DisposeObject();
        Assert.Equal(2, Storage.Get("BOX")!.Items.Single().Amount);
        crate.Stats!.Operation(Content.Get<BaseParameterSO>("HEALTH")!, 6, StatsOperationType.SUBTRACT, BaseParameterValueType.CURRENT);
        crate.Storage!.Clear();
        // Starts an end delayed by 2 s, which the immediate Dispose below overtakes. The delay
        // must not outlive this life of the body.
        crate.Dispose(2);
        crate.Dispose();
        Assert.Null(Storage.Get("BOX"));

        // The same body comes back from the pool. Health was brought to 0 and the bag emptied
        // before, so 6 and 2 show that both are set up anew.
        place.SpawnObject();
        Assert.Same(crate, place.WorldObject);
        Assert.Equal((6, 2), (crate.Stats!.GetCurrentResultValue(BaseParameterType.HEALTH), crate.Storage!.Items.Single().Amount));
        // 2.5 s is longer than the 2 s asked for in the previous life, so a leftover delay would
        // strike here.
        World.Run(2.5f);
        Assert.True(crate.IsOut, "the end of its last life is not that of this one");
    }

    [Fact]
    public void Its_bag_leaves_the_save_also_with_the_scene()
    {
        var place = Create<WorldObjectSpawner>("PLACE");
        place.SpawnObject(Content.Get<WorldObjectSO>("CRATE"), "BOX", true);
        Assert.NotNull(Storage.Get("BOX"));
        // Nothing is disposed by hand: the change of scene and one step must be enough to drop BOX
        // from the save.
        Scenes.Load("elsewhere", () => []);
        World.Step();
        Assert.Null(Storage.Get("BOX"));
    }

    [Fact]
    public void What_breaks_as_it_comes_is_nobodys()
    {
        var pool = Create<WorldObjectSpawner>("POOL");
        // BUBBLE disposes itself in its own OnInitEvent, that is, while SpawnObject is still
        // running. The spawner must not be left holding a body that has already ended.
        pool.SpawnObject();
        Assert.Null(pool.WorldObject);
        // A world object with a team but without HEALTH is reported once, when the content is
        // checked.
        Assert.Contains("add HEALTH", Assert.Single(Written.Problems("TeamSO: [THINGS]\nWorldObjectSO VASE: {teamSO: THINGS}")));
    }

    [Fact]
    public void A_group_comes_so_often_and_lies_along_the_axes_of_the_world()
    {
        Vector3[] places = [new(1, 0, 2), new(10, 0, 2), new(20, 0, 2)];
        var camp = Create<WorldObjectGroupSpawner>("CAMP");
        // PAIR is wanted twice, so two of the three places are used. Each gets a CRATE on the spot
        // and a BARREL 1 m along the world's X axis; the camp's own position of 5 0 5 adds
        // nothing.
        camp.Init([.. places]);
        Assert.Equal([places[0], places[0] + Vector3.UnitX, places[1], places[1] + Vector3.UnitX], Standing.Select(thing => thing.Object.Position));
        // Spawning again adds a further 2 x 2 things to those that stand: 4 + 4 = 8.
        camp.Spawn();
        Assert.Equal(8, Standing.Count);
        // This spawner puts one thing on each of the three places: 8 + 3 = 11.
        Create<WorldObjectsSpawner>("HEAP").Init([.. places]);
        Assert.Equal(11, Standing.Count);
    }

    [Fact]
    public void What_falls_out_is_for_whoever_takes_it_and_lies_there_if_it_does_nothing()
    {
        var place = Create<WorldObjectSpawner>("PLACE");
        place.SpawnObject();
        place.WorldObject!.Object.Get<WorldBonusStorage>()!.SpawnBonuses();
        Assert.Equal(3, Lying.Count);
        var (before, somebody) = (Coins, Create<WorldUnit>("BODY"));
        // Lying builds a new list when it is read, so bonuses may leave the world during the loop.
        foreach (var bonus in Lying)
            bonus.Interact(somebody);
        // Both COIN bonuses pay 1 each and go. PEBBLE has no rewards, so its interaction does not
        // succeed, OnInteractTrueEvent stays silent and nothing disposes it.
        Assert.Equal((before + 2, "PEBBLE"), (Coins, Lying.Single().WorldBonusSO!.ID));
    }
}
