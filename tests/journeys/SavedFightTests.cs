using System.IO.Compression;
using ENGINE;
using ENGINE.CONTENT;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class SavedFightTests : Journey
{
    static Unit Unit => Units.Instance.CurrentUnit!;

    [Fact]
    public void A_fight_goes_on_where_it_was_left()
    {
        Open("QUARRY");
        Item sword = Slot("WEAPON").ItemContainer!.Item;
        sword.Sockets.Items[0].Item = new ItemContainer(Kind("GEM"), 1).Item;
        sword.Sockets.Recalculate();
        Slot("BAG").Set(new(Kind("RUCKSACK"), 1), silent: false);
        Unit.Storage.Add(new ItemContainer(Kind("HEALING_POTION"), 3), 0);
        Unit.Stats.Operation(Health, 37, StatsOperationType.SUBTRACT, BaseParameterValueType.CURRENT);
        Unit.BuffsDebuffs.Add(Content.Get<BuffDebuffSO>("BLEEDING")!);
        World.Run(1);
        var (before, bleeding) = (Said(), Unit.BuffsDebuffs.Items[0].CurrentDuration);
        App.NoticeQuit();
        World.Reset();
        Open("QUARRY");
        Assert.Equal(before, Said());
        // The scene has been open for a second.
        Assert.Equal(bleeding - 1, Unit.BuffsDebuffs.Items[0].CurrentDuration, 0.2f);
    }

    /// <summary>The same fight, as the first version saved it. What is renamed needs [FormerName].</summary>
    [Fact]
    public void A_fight_of_the_first_version_goes_on()
    {
        ZipFile.ExtractToDirectory(Path.Combine(Content.FindFolder(), "..", "tests", "game", "core", "saves", "0.1.0-fight.zip"), Path.Combine(App.DataFolder, "saves"));
        Open("QUARRY");
        Assert.Equal("GEM", Slot("WEAPON").ItemContainer!.Item.Sockets.Items[0].Item!.SOID);
        Assert.Equal("RUCKSACK", Slot("BAG").ItemContainer!.SOID);
        Assert.Equal(5, Unit.Storage.GetAmount(Kind("HEALING_POTION")));
        Assert.Equal("BLEEDING", Unit.BuffsDebuffs.Items.Single().SOID);
        Assert.InRange(Unit.Stats.GetCurrentResultValue(BaseParameterType.HEALTH), 1, 63);
    }

    static BaseParameterSO Health => Content.Get<BaseParameterSO>("HEALTH")!;
    static ItemSO Kind(string ID) => Content.Get<ItemSO>(ID)!;
    static EquipmentSlot Slot(string ID) => Unit.Equipment.Get(Content.Get<EquipmentSlotSO>(ID))!;

    /// <summary>All that one could tell of the character.</summary>
    static string Said()
    {
        var slots = new[] { "WEAPON", "BAG" }.Select(ID => Of(Slot(ID).ItemContainer!));
        var numbers = Enum.GetValues<BaseParameterType>().Select(type => Unit.Stats.GetCurrentResultValue(type));
        return string.Join("\n", [.. slots, .. Unit.Storage.Items.Select(Of), string.Join(" ", numbers), .. Unit.BuffsDebuffs.Items.Select(static buff => buff.SOID)]);

        static string Of(ItemContainer stack) =>
            $"{stack.SOID} {stack.Amount} {string.Join(" ", stack.Stats.Current.Select(number => $"{number.SOID} {number.Value}"))} {string.Join(" ", stack.Item.Sockets.Select(socket => socket.Item?.SOID))}";
    }
}
