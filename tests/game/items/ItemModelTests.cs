/*
 * Checks things and stacks by themselves, without anybody wearing them: how amounts are added and
 * taken, when two things count as equal, and what gems, sockets and durability do. Copies, saves
 * and serialized items must keep the same numbers. The last test follows a reward entry from the
 * content to the stack it generates.
 */
using GAME.CORE.SAVES;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.RPG.PARAMETERS;
using GAME.UTILS;

namespace TESTS.GAME.ITEMS;

public class ItemModelTests() : ItemTest("""
    ItemSO:
      AXE: {individualParameters: {SLASH_DAMAGE: 1..1000}}
      ARROWS: {itemStackSO: SIZES, maxStack: 7}
      STONES: {itemStackSO: SIZES, maxStack: 7}
    ItemStacksSO SIZES: {stackList: {ARROWS: 25}}
    GeneratedParametersSO IRON: {generatedParameters: {WEIGHT: 9}}
    ItemSO ANVIL: {globalParameters: IRON, individualParameters: {COUNT: 1}}
    ItemSO KNIFE: {individualParameters: {SLASH_DAMAGE: 4, WEIGHT: 1}}
    RewardSO FINDS:
      generatedItems:
      - {itemSO: KNIFE, amount: 2, parametersMathType: ADD, parameters: {SLASH_DAMAGE: 3}}
      - {itemSO: KNIFE, maxStack: 3, parametersMathType: SET, parameters: {SLASH_DAMAGE: 3}}
      - {itemSO: KNIFE, spawnChance: 0}
    """)
{
    /// <summary>
    /// The result value includes the gems in the sockets, the current value doesn't.
    /// </summary>
    static float Damage(Item item) => item.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE);

    [Theory]
    [InlineData(7, 3, 10, 0)]
    [InlineData(7, 5, 10, 2)]
    [InlineData(12, 5, 12, 5)]
    [InlineData(3, -2, 1, 0)]
    [InlineData(3, -5, 0, 2)]
    [InlineData(3, -2.9995f, 0, 0)]
    [InlineData(3, 0, 3, 0)]
    public void A_stack_takes_what_it_holds_and_gives_what_it_has(float held, float change, float after, float rest)
    {
        // Both calls return what was left over: 7 + 5 fills the pelts to 10 and returns 2, and
        // taking 5 from 3 returns the missing 2. A stack made with 12 isn't cut down to 10, it
        // just takes no more. A remnant such as 0.0005 counts as nothing.
        var stack = New("PELT", held);
        stack.OnAmountChange += amount => _told.Add($"{amount}");
        Assert.Equal(rest, change < 0 ? stack.Subtract(-change) : stack.Add(change));
        Assert.Equal(after, stack.Amount);
        // One event for a change that isn't 0, even where the full stack of 12 took nothing.
        Assert.Equal(change == 0 ? 0 : 1, _told.Count);
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    public void There_is_always_a_number_of_things(float amount)
    {
        var stack = New("PELT", 7);
        // Neither NaN nor infinity is taken over; the old amount stays.
        stack.Amount = amount;
        Assert.Equal(7, stack.Amount);
    }

    [Fact]
    public void Two_of_a_kind_differ_where_a_number_is_drawn()
    {
        // A fixed seed, so that the two draws from 1..1000 come out the same in each run and don't
        // match by chance.
        GameRandom.Init(1);
        Assert.False(New("AXE").isEqual(New("AXE")));
        Assert.True(New("SWORD").isEqual(New("SWORD")));
        // The parameters of globalParameters come first, then the thing's own.
        Assert.Equal("WEIGHT COUNT", string.Join(' ', new Item(Kind("ANVIL")).Stats.Base.Items.Select(parameter => parameter.SOID)));
        var (better, plain) = (New("PELT"), New("PELT"));
        better.Stats.SetBase(BaseParameterType.ARMOR, 1);
        // isEqual depends on the side it is asked from: the pelt with ARMOR passes for a plain
        // one, but not the other way round. IsTwin turns the pair down.
        Assert.Equal((true, false, false), (better.isEqual(plain), plain.isEqual(better), better.IsTwin(plain)));
    }

    [Fact]
    public void A_gem_raises_its_bearer_also_in_a_copy_and_after_a_load()
    {
        var sword = New("SWORD");
        sword.Item.Sockets.Items[0].Item = new(Kind("GEM"));
        // Putting a gem in doesn't change the sword's numbers until the sockets are recalculated.
        sword.Item.Sockets.Recalculate();
        var copy = sword.Copy();
        Assert.Equal((10, 8), (Damage(copy.Item), copy.Stats.GetCurrentValue(BaseParameterType.SLASH_DAMAGE)));
        Assert.True(copy.IsTwin(sword));
        // The stack, its item and the gem, each in both swords: the copies get IDs of their own,
        // and still IsTwin holds.
        Assert.Equal(6, new[] { sword.ID, copy.ID, sword.Item.ID, copy.Item.ID, sword.Item.Sockets.Items[0].Item!.ID, copy.Item.Sockets.Items[0].Item!.ID }.Distinct().Count());
        foreach (var item in new[] { copy.Item, BinarySerializator.DeserializeData<Item>(BinarySerializator.SerializeData(sword.Item))! })
        {
            item.Sockets.Items[0].Item = null;
            item.Sockets.Recalculate();
            // Without the gem 8 is left, so its 2 wasn't written into the sword by copying or
            // serializing.
            Assert.Equal(8, Damage(item));
        }
        Assert.Equal(10, Damage(sword.Item));
    }

    [Fact]
    public void Sockets_only_ever_come()
    {
        var item = new Item(Kind("SWORD"));
        // SOCKET_SLOT and the sockets expected after it, on the same sword: going from 3 to 1
        // takes none away.
        foreach (var (slots, sockets) in new[] { (3, 3), (1, 3), (4, 4) })
        {
            item.Stats.SetBase(BaseParameterType.SOCKET_SLOT, slots);
            item.Recalculate();
            Assert.Equal(sockets, item.Sockets.Items.Count);
        }
    }

    [Fact]
    public void What_is_worn_out_can_be_mended()
    {
        var (sword, pelt) = (new Item(Kind("SWORD")), new Item(Kind("PELT")));
        // 130 against 100 stops at 0 instead of going below. The pelt has no durability and stays
        // usable.
        Assert.True(sword.BrokeDurability(130));
        Assert.Equal((0, false, true), (sword.CurrentDurability, sword.isUsable(), pelt.isUsable()));
        Assert.True(sword.RepairDurability(70));
        Assert.Equal((0.7f, true), (sword.DurabiltyPercent, sword.isUsable()));
        sword.RepairDurability(70);
        Assert.Equal(100, sword.CurrentDurability);
        // All three must be false, as || goes on to the next only then.
        Assert.False(pelt.BrokeDurability(1) || pelt.RepairDurability(1) || pelt.HasDurability());
    }

    [Fact]
    public void The_save_decides_how_large_a_stack_is()
    {
        // The entry in SIZES goes before maxStack; STONES name the same list but aren't in it, so
        // their own 7 counts.
        Assert.Equal((25, 7), (Kind("ARROWS").MaxStack, Kind("STONES").MaxStack));
        // Changes the number in the save, not in the content: a fresh save says 25 again, and the
        // loaded one 40.
        ItemStacks.Get("SIZES")!.GetItem(Kind("ARROWS"))!.Value = 40;
        Assert.Equal(40, New("ARROWS").MaxStack);
        PlayerData.SaveData();
        PlayerData.ReinitSaveData(new());
        Assert.Equal(25, Kind("ARROWS").MaxStack);
        PlayerData.LoadData();
        Assert.Equal(40, Kind("ARROWS").MaxStack);
    }

    [Fact]
    public void Content_says_how_a_thing_differs_from_its_kind()
    {
        var found = Asset<RewardSO>("FINDS").GeneratedItems.ConvertAll(entry => entry.Copy().Generate());
        // ADD puts 3 on the knife's 4 and keeps its WEIGHT. SET leaves only the parameters given,
        // so WEIGHT is gone. A spawnChance of 0 generates null.
        Assert.Equal(["2 SLASH_DAMAGE 7 WEIGHT 1", "1 SLASH_DAMAGE 3", null],
            found.Select(stack => stack is null ? null : $"{stack.Amount} {NumbersOf(stack.Item)}"));
        Assert.Equal("SLASH_DAMAGE 3", NumbersOf(BinarySerializator.DeserializeData<Item>(BinarySerializator.SerializeData(found[1]!.Item))!));

        static string NumbersOf(Item item) => string.Join(' ', item.Stats.Current.Items.Select(static parameter => $"{parameter.SOID} {parameter.Value}"));
    }
}
