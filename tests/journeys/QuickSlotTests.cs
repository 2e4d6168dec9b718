using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.WINDOWS;

namespace TESTS.JOURNEYS;

public class QuickSlotTests : Journey
{
    static float Health => Units.Instance.CurrentUnit!.Stats.GetCurrentValue(BaseParameterType.HEALTH);

    [Fact]
    public void A_potion_is_dragged_into_a_slot_and_drunk_by_its_number()
    {
        Open("CAMP");
        Tap(Key.B);
        World.Run(0.5f);
        var slots = Scenes.FindAll<META_UI_FastSlotNode>().ToList();
        Assert.Equal("2", AmountIn(slots[0]));          // what one sets out with is at hand
        Drag(Scenes.Find<META_UI_NODE_StorageSlot>()!.Object, slots[1].Object);
        Tap(Key.B);
        Assert.Equal("2", AmountIn(slots[1]));

        Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 30);
        Tap(Key.DIGIT_2);
        WaitFor("the last gulp", () => Health >= 70);
        Assert.Equal("1", AmountIn(slots[1]));
        Units.Instance.CurrentUnit.Storage.Add(Content.Get<ItemSO>("HEALING_POTION")!, 7);
        World.Run(0.2f);
        Assert.Equal("5", AmountIn(slots[1]));          // the others lie in a stack of their own

        static string AmountIn(META_UI_FastSlotNode slot) => slot.Object.Find("Amount")!.Get<Label>()!.Text;
    }

    [Fact]
    public void A_number_counts_while_the_keys_are_in_the_bag()
    {
        Open("CAMP");
        Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 30);
        Tap(Key.B);
        Tap(Key.DOWN);
        Assert.NotNull(Focus.Current);
        Tap(Key.DIGIT_1);
        WaitFor("the last gulp", static () => Health >= 70);
    }

    [Fact]
    public void A_slot_that_was_cleared_is_filled_only_by_more_of_what_lay_in_it()
    {
        Open("CAMP");
        var (slot, bag) = (FastSlots.Get(Content.Get<FastSlotsSO>("PLAYER")!).Items[0], Units.Instance.CurrentUnit!.Storage);
        slot.Unset();
        bag.Add(Content.Get<ItemSO>("HERB")!, 1);
        Assert.True(slot.IsEmpty);
        bag.Add(Content.Get<ItemSO>("HEALING_POTION")!, 1);
        Assert.Equal("HEALING_POTION", slot.ItemContainer?.SOID);
    }

    [Fact]
    public void Where_nothing_is_to_be_seen_a_click_is_for_whatever_lies_behind()
    {
        Open("CAMP");
        Units.Instance.CurrentUnit!.BuffsDebuffs.Add(Asset<BuffDebuffSO>("SALVED"));
        World.Run(0.5f);
        var pointer = new PointerEvent();
        for (var x = 4; x < Window.Size.X; x += 16)
            for (var y = 4; y < Window.Size.Y; y += 16)
            {
                pointer.MoveTo(new Vector2(x, y));
                Assert.True(!pointer.IsOverInterface || pointer.Under.Any(static part => part.Get<Image>() is { BlocksPointer: true }), $"{pointer.Top?.Name} at {x} {y}");
            }
    }
}
