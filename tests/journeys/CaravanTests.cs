using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.PREMIUM;
using GAME.PRESENTATION.UI;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class CaravanTests : Journey
{
    static void Own(float coins) => Asset<SavedValueSO>("COINS").SavedValue.Value = coins;
    static float Has(string thing) => Units.Instance.CurrentUnit!.Storage.GetAmount(Asset<ItemSO>(thing));
    static bool IsShown(string text) => Scenes.FindAll<Label>().Exists(label => label.IsLive && (label.Text == text || label.Text.EndsWith($">{text}</color>")));

    static void Press(string text, int times)
    {
        var button = Scenes.FindAll<Label>().First(label => label.IsLive && label.Text == text).Object.GetAbove<Button>()!;
        for (var i = 0; i < times; i++)
            button.Click();
        World.Run(0.2f);
    }

    [Fact]
    public void Whoever_comes_with_a_full_purse_is_offered_a_chest_and_gets_it_once()
    {
        Open("CAMP");
        Player.Get<RigidBody>()!.Teleport(new(6.4f, 0, -0.2f));
        Player.LocalAngles = new(0, 130, 0);
        World.Run(0.5f);
        Tap(Key.E);
        Assert.True(IsShown("From the caravan") && !IsShown("The traders' chest"));
        Tap(Key.ESCAPE);
        Asset<KeyPointSO>("FULL_PURSE").SaveKeyPoint();
        Tap(Key.E);
        Assert.True(IsShown("The traders' chest") && PremiumOffers.Instance.HasActive);
        Own(150);
        Units.Instance.CurrentUnit!.Storage.Clear();
        Press("60", 2);
        Assert.Equal((90f, 3f, 3f, 2f, false), (Coins, Has("FIRE_BOMB"), Has("HEALING_POTION"), Asset<SavedValueSO>("SMELLING_SALTS").Value, PremiumOffers.Instance.HasActive));
        Tap(Key.ESCAPE);
        Press("Help yourself", 2);
        Assert.Equal(1, Has("BREAD"));
        Tap(Key.ESCAPE);
        Tap(Key.E);
        Assert.True(IsShown("My best customer! Has it all held?") && !IsShown("The traders' chest"));
        Player.Get<RigidBody>()!.Teleport(new(0, 0, 0));
        World.Run(0.5f);
        Assert.False(IsShown("From the caravan"));
    }

    [Fact]
    public void An_offer_that_runs_out_before_ones_eyes_is_over()
    {
        Open("CAMP");
        var data = new Structure();
        data.Set(StructureKey.PREMIUM_ITEM, Asset<PremiumShopItemSO>("TRADERS_CHEST"));
        Asset<UISO>("OFFER").ShowUI(data);
        World.Run(0.3f);
        Assert.True(IsShown("60"));
        var clock = Time.DeviceClock;
        Time.DeviceClock = () => clock().AddDays(1);
        World.Run(0.3f);
        Assert.True(IsShown("Too late") && !IsShown("60"));
    }

    [Fact]
    public void Somebody_who_has_fallen_can_buy_what_brings_them_back()
    {
        Open("CAMP");
        Asset<SavedValueSO>("SMELLING_SALTS").SavedValue.Value = 0;
        Asset<UISO>("FALLEN").ShowUI();
        World.Run(0.5f);
        Press("Buy", 1);
        Assert.True(IsShown("For whoever has fallen: on your feet again, but too weak to travel until you have eaten."));
        Own(25);
        Press("25", 2);
        Assert.Equal((0f, 1f), (Coins, Asset<SavedValueSO>("SMELLING_SALTS").Value));
        Tap(Key.ESCAPE);
        Assert.True(IsShown("You have fallen") && !IsShown("Buy"));
    }
}
