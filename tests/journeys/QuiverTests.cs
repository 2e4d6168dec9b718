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
    public void A_bow_without_arrows_says_so()
    {
        Open("CAMP");
        Wear("AMMO", "ARROWS");
        Wear("WEAPON", "BOW");
        World.Run(1);
        Assert.False(Says());
        Units.Instance.CurrentUnit!.Equipment.Get(EquipmentSlotSO.Get("AMMO"))!.Unset(silent: false);
        WaitFor("the advice", Says, 1);

        static void Wear(string slot, string thing) =>
            Units.Instance.CurrentUnit!.Equipment.Get(EquipmentSlotSO.Get(slot))!.Set(new(Content.Get<ItemSO>(thing)!, 1), silent: false);

        static bool Says() => Scenes.FindAll<Label>().Any(static label => label.Text.Contains("wants arrows"));
    }
}
