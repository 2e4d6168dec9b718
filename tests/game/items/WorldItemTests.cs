using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.WORLD;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;
using GAME.UTILS;

namespace TESTS.GAME.ITEMS;

public class WorldItemTests() : ItemTest("""
    VisualObjectSO: {BROWN: {template: BROWN}}
    Template BROWN: {VisualObject: }
    ItemSO from PELT: {HIDE: {prefabs: BROWN}}
    StorageSO CHEST: {maxStack: 3, register: true}
    Template LYING: {Visual: , WorldItem: {visual: Visual}}
    Template POOL: {WorldItemPoolManager: {prefab: LYING}}
    RewardSO PAY: {rewardBonusType: SAVED_VALUE, amount: 5, savedValuesSO: COINS}
    WorldBonusSO COIN: {executableSO: {GiveRewardsSO: {rewards: PAY}}}
    Template BONUS: {WorldBonus: }
    Template FOUND_ONCE: {WorldItemHandler: {generatedItem: HIDE, onlyOne: true, OnAddItemEvent: WorldStorage.AddItem}, WorldStorage: {ID: ROCK}}
    Template BODY: {WorldUnit: {unitSO: MULE, initializeType: ON_AWAKE}}
    Template CHEST: {at: 2 0 0, WorldStorage: {storageSO: CHEST, initializeType: ON_AWAKE}, UI_ItemAmountUpdater: {itemSO: HIDE}}
    """)
{
    static WorldStorage Chest() => Content.Get<Template>("CHEST")!.Create<WorldStorage>();
    static List<WorldItem> Lying => Scenes.FindAll<WorldItem>().FindAll(item => item.IsOut);

    [Fact]
    public void What_is_taken_ends_its_life_in_the_world_once()
    {
        Content.Get<Template>("POOL")!.Create();
        var chest = Chest();
        chest.DropItem(New("HIDE", 10), 3);
        var item = Lying.Single();
        Assert.Equal(("BROWN", 3, chest.Object.Position), (item.Object.GetBelow<Visual>()!.GO!.Object.Name, item.ItemContainer!.Amount, item.Object.Position));
        item.Interact(chest.Object, taken => Me.Storage.Add(taken.ItemContainer!));
        item.Dispose();
        item.Dispose();
        chest.DropItem(New("HIDE", 1));
        Assert.Same(item, Lying.Single());
        item.Dispose();
        Assert.Equal("HIDE 3", In(Me.Storage));
    }

    [Fact]
    public void What_flies_to_somebody_who_leaves_arrives_all_the_same()
    {
        var (item, bonus) = (SceneObject.Create("item").Add<WorldItem>(), SceneObject.Create("bonus").Add<WorldBonus>());
        item.Init(New("HIDE", 3));
        item.Interact(item.Object, taken => Me.Storage.Add(taken.ItemContainer!));
        bonus.Init(Asset<WorldBonusSO>("COIN"), null);
        bonus.Interact(Content.Get<Template>("BODY")!.Create<WorldUnit>());
        Scenes.Load("elsewhere", () => []);
        World.Step();
        Assert.Equal(("HIDE 3", 5), (In(Me.Storage), Asset<SavedValueSO>("COINS").Value));
    }

    [Fact]
    public void What_is_found_only_once_comes_again_when_it_is_nowhere_else()
    {
        var rock = Content.Get<Template>("FOUND_ONCE")!.Create<WorldItemHandler>();
        rock.Object.Get<WorldStorage>()!.Init(new Storage("ROCK", 9, register: false));
        Me.Storage.Add(New("HIDE"));
        rock.AddItemInvoke();
        Assert.Equal("", In(rock.Object.Get<WorldStorage>()!.Storage!));
        Me.Storage.Clear();
        rock.AddItemInvoke();
        Assert.Equal("HIDE 1", In(rock.Object.Get<WorldStorage>()!.Storage!));
    }

    [Fact]
    public void A_chest_pours_out_only_what_finds_a_place()
    {
        var chest = Chest();
        var counter = chest.Object.Get<UI_ItemAmountUpdater>()!;
        counter.OnValueFloatUpdateEvent.Raised += amount => _told.Add($"{amount}");
        counter.Init(chest);
        chest.AddItem(New("HIDE", 14), -1);
        Assert.Equal(["0", "14"], _told);
        chest.DropItems();
        Assert.Equal("HIDE 10, HIDE 4", In(chest.Storage!));
        Content.Get<Template>("POOL")!.Create();
        chest.Storage!.SetMaxStack(-2);
        Assert.Equal(("HIDE 10", "4"), (In(chest.Storage), string.Join(' ', Lying.Select(item => item.ItemContainer!.Amount))));
        chest.DropItems();
        Assert.Equal(("", 2), (In(chest.Storage), Lying.Count));
    }

    [Fact]
    public void A_chest_belongs_to_the_save()
    {
        Chest().AddItem(Kind("PELT"), 4);
        PlayerData.SaveData();
        var chest = Chest();
        chest.AddItem(Kind("PELT"), 1);
        PlayerData.LoadData();
        Assert.Equal("PELT 4", In(chest.Storage!));
        Assert.Same(Storage.Get("CHEST"), chest.Storage);
        PlayerData.ReinitSaveData(new());
        Assert.Equal("", In(chest.Storage!));
    }
}
