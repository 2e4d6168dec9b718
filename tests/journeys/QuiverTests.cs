using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class QuiverTests : Journey
{
    [Fact]
    public void A_bow_without_arrows_says_so_and_takes_those_from_the_bag()
    {
        Open("CAMP");
        Wear("AMMO", "ARROWS");
        Wear("BOW", "BOW");
        World.Run(1);
        Assert.False(Says());
        Units.Instance.CurrentUnit!.Equipment.Get(EquipmentSlotSO.Get("AMMO"))!.Unset(silent: false);
        WaitFor("the advice", Says, 1);

        Units.Instance.CurrentUnit.Storage.Add(new ItemContainer(Content.Get<ItemSO>("ARROWS")!, 22));
        World.Run(0.5f);
        Wear("BOW", "BOW");
        WaitFor("the arrows from the bag", static () => Units.Instance.CurrentUnit.Equipment.Get(EquipmentSlotSO.Get("AMMO"))!.Worn?.Amount == 22, 1);

        static void Wear(string slot, string thing) =>
            Units.Instance.CurrentUnit!.Equipment.Get(EquipmentSlotSO.Get(slot))!.Set(new(Content.Get<ItemSO>(thing)!, 1), silent: false);

        static bool Says() => Scenes.FindAll<Label>().Any(static label => label.Text.Contains("wants arrows"));
    }
}
