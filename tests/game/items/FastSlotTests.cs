/*
 * Checks the fast slots, which point at stacks in the bearer's storage instead of holding things
 * themselves. A slot has to find its stack again after a load, and notices that the stack is gone
 * only when it is asked for it. Fill and Fit then set the slots by a list of wanted things and by
 * what the equipment allows.
 */
using GAME.CORE.SAVES;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;

namespace TESTS.GAME.ITEMS;

public class FastSlotTests() : ItemTest("FastSlotsSO: [QUICK]")
{
    static FastSlots Quick => FastSlots.Get(Asset<FastSlotsSO>("QUICK"));

    void Listen(FastSlot slot)
    {
        slot.OnSetEvent += _ => _told.Add("set");
        slot.OnUnsetEvent += _ => _told.Add("unset");
        slot.OnChangeEvent += _ => _told.Add("change");
        slot.OnUseEvent += _ => _told.Add("use");
    }

    [Fact]
    public void A_slot_finds_its_stack_again_and_is_empty_once_that_is_used_up()
    {
        Quick.AddSlots(2);
        // 9 potions make a stack of 5 and one of 4.
        InBag("POTION", 9);
        Quick.Items[0].Set(Me.Storage.Items[0]);
        Quick.Items[1].Set(Me.Storage.Items[1]);
        PlayerData.SaveData();
        PlayerData.LoadData();
        var (first, second) = (Quick.Items[0], Quick.Items[1]);
        Assert.Same(Me.Storage.Items[1], second.ItemContainer);
        Listen(first);
        Assert.Equal("use, change", Told(first.Use));
        Me.Storage.Subtract(Me.Storage.Items[0], 5);
        // The stack is gone, but the slot learns of it only when ItemContainer is read on the next
        // line; that read empties it and tells so.
        Assert.False(first.IsEmpty);
        Assert.Equal("unset, change", Told(() => Assert.Null(first.ItemContainer)));
        Assert.True(first.IsEmpty);

        // The stack of 4 has moved up to index 0, and the slot still points at it.
        Assert.Same(Me.Storage.Items[0], second.ItemContainer);
        Me.Storage.RemoveExactItemContainer(Me.Storage.Items[0]);
        Assert.Null(second.ItemContainer);
        // A stack that isn't in the storage is refused.
        Assert.False(second.Set(New("POTION")));
    }

    [Fact]
    public void What_is_wanted_at_hand_finds_a_free_slot_once()
    {
        var wanted = new List<ItemSO> { Asset<ItemSO>("POTION") };
        Quick.AddSlots(2);
        Quick.Fill(wanted, Me.Storage);
        Assert.All(Quick.Items, slot => Assert.True(slot.IsEmpty));
        InBag("POTION", 9);
        Quick.Fill(wanted, Me.Storage);
        // Once more changes nothing: the stack of 4 doesn't go into the second slot, as potions
        // are at hand already.
        Quick.Fill(wanted, Me.Storage);
        Assert.Same(Me.Storage.Items[0], Quick.Items[0].ItemContainer);
        Assert.True(Quick.Items[1].IsEmpty);
        Me.Storage.Subtract(Me.Storage.Items[0], 5);
        Quick.Fill(wanted, Me.Storage);
        Assert.Same(Me.Storage.Items[0], Quick.Items[0].ItemContainer);
    }

    [Fact]
    public void A_belt_has_room_for_so_many()
    {
        Quick.OnAddSlotEvent += _ => _told.Add("slot");
        Quick.OnChangeEvent += _ => _told.Add("change");
        Quick.OnClearEvent += _ => _told.Add("clear");
        Assert.Equal("slot, slot, slot, change", Told(() => Quick.AddSlots(3)));
        Me.Equipment.Get(Asset<EquipmentSlotSO>("WAIST"))!.Set(New("BELT"), silent: false);
        // The belt's FAST_SLOT of 2 differs from the 3 slots there are, so all are cleared and two
        // are made. The next call finds the number right and tells nothing.
        Assert.Equal("clear, change, slot, slot, change", Told(() => Quick.Fit(Me.Equipment)));
        Assert.Equal("", Told(() => Quick.Fit(Me.Equipment)));
    }
}
