/*
 * Tests how a Storage spreads amounts over stacks, what it returns and which events it raises in
 * which order. The constructor writes the events of one storage with three slots into the log, and
 * Told hands back what an action logged. Fill prepares stacks and Amounts reads them back in slot
 * order. Tests on saved copies and on very large limits make storages of their own.
 */
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;

namespace TESTS.GAME.ITEMS;

public class StorageTests : ItemTest
{
    readonly Storage _storage = new(null, 3, register: false);

    public StorageTests()
    {
        _storage.OnItemAdd += (stack, amount) => _told.Add($"+{amount}");
        _storage.OnItemSubtract += (stack, amount) => _told.Add($"-{amount}");
        _storage.OnStorageStackCountChange += () => _told.Add("stacks");
        _storage.OnItemDropFromInventory += stack => _told.Add($"out {stack.Amount}");
        _storage.OnStorageUpdate += () => _told.Add("update");
    }

    /// <summary>Stacks of pelts as they are written, each in a slot of its own.</summary>
    void Fill(string amounts)
    {
        foreach (var amount in amounts.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            _storage.AddSeparate(New("PELT", float.Parse(amount)));
    }

    string Amounts => string.Join(' ', _storage.Items.Select(stack => stack.Amount));

    /// <summary>
    /// Add returns what found no room, Subtract what could not be taken. Adding 5 to "4 8" first
    /// fills 8 to 10 and then lifts 4 to 7. Taking 6.5 empties the 4 and leaves 5.5 of the 8. A
    /// tiny or negative amount moves nothing, yet the update is still raised.
    /// </summary>
    [Theory]
    [InlineData("", 25, "10 10 5", 0, "+10, stacks, +10, stacks, +5, stacks, update")]
    [InlineData("", 35, "10 10 10", 5, "+10, stacks, +10, stacks, +10, stacks, update")]
    [InlineData("4 8", 5, "7 10", 0, "+2, +3, update")]
    [InlineData("9 9 9", 5, "10 10 10", 2, "+1, +1, +1, update")]
    [InlineData("3", 0.2f, "3.2", 0, "+0.2, update")]
    [InlineData("", 0.0004f, "", 0, "update")]
    [InlineData("5", -2, "5", 0, "update")]
    [InlineData("4 8", -6.5f, "5.5", 0, "-4, -2.5, stacks, update", true)]
    [InlineData("8 4", -20, "", 8, "-4, -8, stacks, stacks, update", true)]
    [InlineData("5", 2, "5", 0, "update", true)]
    public void What_comes_fills_the_fullest_first_and_what_goes_empties_the_smallest(
        string before, float amount, string after, float rest, string told, bool isTaken = false)
    {
        Fill(before);
        var left = 0f;
        // Rows marked isTaken carry the amount with its sign turned, so -6.5 asks Subtract for 6.5
        // and a plain 2 asks it for -2.
        Assert.Equal(told, Told(() => left = isTaken ? _storage.Subtract(Kind("PELT"), -amount) : _storage.Add(Kind("PELT"), amount)));
        Assert.Equal((after, rest), (Amounts, left));
    }

    [Fact]
    public void What_differs_shares_no_stack_and_is_not_taken_for_the_other()
    {
        // The three fill every slot, so plain pelts could go nowhere but onto the blessed stack,
        // and all 3 come back.
        var (worn, blessed, set) = (New("SWORD"), New("PELT", 2), New("SWORD"));
        worn.Item.BrokeDurability(40);
        blessed.Item.Propertys.Add(Asset<PropertySO>("BLESSED"));
        set.Item.Sockets.Items[0].Item = new(Kind("GEM"));
        _storage.Add([worn, set, blessed]);
        Assert.Equal(3, _storage.Add(Kind("PELT"), 3));
        // Neither sword matches a plain one: one is worn, the other has a gem. Passing the stack
        // itself does take the sword with the gem.
        Assert.Equal(1, _storage.Subtract(Kind("SWORD"), 1));
        Assert.Equal(1, _storage.Subtract(New("SWORD")));
        Assert.Equal(0, _storage.Subtract(_storage.Items[1]));
        Assert.Equal(("SWORD 1, PELT 2", 60), (In(_storage), _storage.Items[0].Item.CurrentDurability));
        // GetAmount goes by kind alone and counts the worn sword, which Subtract by kind would not
        // take.
        Assert.Equal((1, true), (_storage.GetAmount(Kind("SWORD")), _storage.HasItem(blessed)));
    }

    [Fact]
    public void The_stack_that_is_meant_goes_before_its_twins()
    {
        Fill("4 9 6");
        _storage.Subtract(_storage.Items[1], 7);
        Assert.Equal("4 2 6", Amounts);
        // The chosen stack has just 2 of the 5, so it goes empty and the other 3 come from the
        // smallest one left, 4 to 1.
        _storage.Subtract(_storage.Items[1], 5);
        Assert.Equal("1 6", Amounts);
    }

    /// <summary>
    /// With all slots taken, "8 9 10" has room for 2 + 1 + 0 = 3 pelts. One free slot is enough for
    /// a yes even to 100, which would not fit, so the answer is no promise.
    /// </summary>
    [Theory]
    [InlineData("8 9 10", "PELT", 3, true)]
    [InlineData("8 9 10", "PELT", 4, false)]
    [InlineData("8 9", "PELT", 100, true)]
    [InlineData("8 9 10", "SWORD", 1, false)]
    public void An_estimate_counts_free_slots_and_open_stacks(string before, string kind, float amount, bool fits)
    {
        Fill(before);
        Assert.Equal(fits, _storage.CanAdd(Kind(kind), amount));
    }

    /// <summary>Quests take what they have waited for in the moment it comes.</summary>
    [Fact]
    public void What_is_taken_while_more_comes_in_takes_nothing_of_that_along()
    {
        Fill("9 8");
        void TakeAll(ItemContainer stack, float amount)
        {
            // Unsubscribes first, so that the storage is cleared once. The first pelt tops up the
            // 9 and goes with the clearing; the remaining 5 must still arrive, in a new stack.
            _storage.OnItemAdd -= TakeAll;
            _storage.Clear();
        }
        _storage.OnItemAdd += TakeAll;
        _storage.Add(Kind("PELT"), 6);
        Assert.Equal("5", Amounts);
    }

    [Fact]
    public void A_lowered_limit_names_what_lies_beyond_it_and_keeps_it()
    {
        Fill("1 2 3");
        Assert.Equal("", Told(() => _storage.SetMaxStack(2)));
        // The argument is added to the base of 3 and replaces the earlier one: -2 gives a limit of
        // 1, not 3. Three stacks against one slot make EmptyStack -2.
        Assert.Equal("out 2, out 3, update", Told(() => _storage.SetMaxStack(-2)));
        Assert.Equal(("1 2 3", -2, 1), (Amounts, _storage.EmptyStack, _storage.GetFullStackItems().Count));
        Assert.Equal("", Told(() => Assert.False(_storage.AddSeparate(New("PELT")))));
        // Stacks beyond the limit still fill up: 9 + 8 + 7 = 24 find room and 4 of 28 come back.
        Assert.Equal(4, _storage.Add(Kind("PELT"), 28));
        Assert.Equal("stacks, update", Told(_storage.Clear));
        // Adding to int.MaxValue must not overflow into a negative limit.
        var endless = new Storage(null, int.MaxValue, register: false);
        endless.SetMaxStack(4);
        Assert.Equal(int.MaxValue, endless.MaxStack);
    }

    [Fact]
    public void A_copy_is_a_stranger_to_the_save()
    {
        var known = new Storage("KNOWN", 5, register: true);
        known.Add(Kind("PELT"), 3);
        var copy = known.Copy();
        copy.Add(Kind("PELT"), 1);
        Assert.Equal((3, 4), (known.GetAmount(Kind("PELT")), copy.GetAmount(Kind("PELT"))));
        Assert.Same(known, Storage.Get("KNOWN"));
        // The copy has an ID of its own but is not registered under it, so a lookup finds nothing.
        // Its stacks get new IDs too.
        Assert.Null(Storage.Get(copy.ID));
        Assert.NotEqual(known.Items[0].ID, copy.Items[0].ID);
    }

    [Fact]
    public void A_stack_without_a_size_holds_nothing()
    {
        // A negative MaxStack must end in a full refusal, with all 5 returned and no stack made.
        Assert.Equal(5, _storage.Add(new ItemContainer(New("PELT", 5), 5) { MaxStack = -1 }));
        Assert.Equal("", Amounts);
    }
}
