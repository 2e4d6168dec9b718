/*
 * Tries out what the camp offers: mending, healing, a salve and gems in sockets. The player walks
 * to somebody and presses E, or a window is opened directly, and Choose then finds a button by its
 * text with Tab and presses it with Enter. Results are read from the unit itself, through Me and
 * Weapon, which look it up afresh each time. IsOpen tells whether a window is showing, and should
 * be asked after a step or two of the world.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

/// <summary>What the people of the camp do for one's things and for oneself, by keys alone.</summary>
public class ServicesTests : Journey
{
    static Unit Me => Units.Instance.CurrentUnit!;
    static ItemContainer Weapon => Me.Equipment.Get(Content.Get<EquipmentSlotSO>("WEAPON")!)!.Worn!;

    /// <summary>
    /// The pattern is also false when there is no such window at all.
    /// </summary>
    static bool IsOpen(string window) => Scenes.Find<UISO_Manager>()!.GetUI(Content.Get<UISO>(window)!, false) is { showHideType: ShowHideType.SHOW };

    /// <summary>Tab leads there, and Enter presses it.</summary>
    static void Choose(string text)
    {
        // Up to 80 places are tried. The text must match as a whole but not in its case, and a
        // label anywhere below the focused control will do.
        for (var i = 0; i < 80; i++)
        {
            if (Focus.Current is { } control && control.Object.GetAllBelow<Label>().Any(label => label.Text.Equals(text, StringComparison.OrdinalIgnoreCase)))
            {
                Tap(Key.ENTER);
                // Gives the window time to act on the press before the caller looks at the result.
                World.Run(0.2f);
                return;
            }
            Tap(Key.TAB);
        }
        Assert.Fail($"the keys don't lead to \"{text}\"");
    }

    [Fact]
    public void A_dull_sword_and_a_bitten_wanderer_are_mended_and_the_salve_helps_out_in_the_quarry()
    {
        Open("CAMP");
        Content.Get<SavedValueSO>("COINS")!.SavedValue.Value = 200;
        // Sets up the price below: mending 150 points takes 15 of the 200 coins and leaves 185,
        // with the sword at 200.
        Weapon.Item.BrokeDurability(150);
        Walk(0.6f, 12);
        Walk(5, 14.4f);
        Tap(Key.E);
        Assert.True(IsOpen("REPAIR"));
        Choose("Mend everything");
        Assert.Equal((200, 185), (Weapon.Item.CurrentDurability, Coins));
        Tap(Key.ESCAPE);
        Assert.False(IsOpen("REPAIR"));

        Walk(0.6f, 12);
        Walk(-3.2f, 0.4f);
        Walk(0, -6);
        Walk(1.8f, -8.2f);
        // The health is lowered on arrival, just before the talk, so the 100 after "Heal" must
        // come from the healing.
        Me.Stats.SetCurrent(BaseParameterType.HEALTH, 40);
        Tap(Key.E);
        Assert.True(IsOpen("MEDIC"));
        Choose("Heal");
        Assert.Equal(100, Me.Stats.GetCurrentValue(BaseParameterType.HEALTH));
        Choose("Take");
        var salve = Content.Get<BuffDebuffSO>("SALVED")!;
        Assert.True(Me.BuffsDebuffs.Has(salve));
        Tap(Key.ESCAPE);

        // Loads the quarry within the same running game, without a restart, as the salve has to
        // come along.
        Scenes.Load(Content.Get<ENGINE.CONTENT.Scene>("QUARRY")!);
        World.Run(3);
        // After about three seconds nearly all of its time must be left. The armour is read from
        // the stats of the buffs alone, so worn armour can't make up the 2.
        Assert.True(Me.BuffsDebuffs.Get(salve) is { CurrentDuration: > 500 and < 600 } && Me.BuffsDebuffs.Stats.GetCurrentResultValue(BaseParameterType.ARMOR) == 2);
    }

    [Theory]
    [InlineData("CHARACTER")]
    [InlineData("REPAIR")]
    [InlineData("MEDIC")]
    [InlineData("INVENTORY")]
    public void Windows_of_one_game_close_when_another_is_loaded(string window)
    {
        Open("CAMP");
        Content.Get<UISO>(window)!.ShowUI();
        World.Step();
        Assert.True(IsOpen(window));
        // Puts a fresh save in place of the running one, which must close whatever was opened for
        // the old one.
        PlayerData.ReinitSaveData(new());
        World.Run(0.3f);
        Assert.False(IsOpen(window));
    }

    [Fact]
    public void A_gem_goes_into_the_sword_in_the_hand_and_into_the_bag_again()
    {
        Open("CAMP");
        Me.Storage.Add(Content.Get<ItemSO>("GEM")!, 2);
        // Taken with the sword's socket still empty, as the measure for both the gem going in and
        // its coming out.
        var before = Me.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE);
        Tap(Key.B);
        var worn = Scenes.FindAll<GAME.WINDOWS.META_UI_NODE_EquipmentSlot>().Find(static slot => slot.Object.Name == "Weapon")!;
        Input.Click(Canvas.ScreenPointOf(worn.Object));
        World.Run(0.3f);
        Choose("Sockets");
        Assert.True(IsOpen("SOCKETS"));
        Choose("+");
        Assert.True(IsOpen("ITEM_SELECT"));
        // The gem is found by the label with its amount. Two were put in the bag, so the button
        // reads "2".
        Choose("2");
        // One gem in the socket gives 5 more slash damage and leaves one in the bag. "Clear" must
        // undo both.
        Assert.Equal((before + 5, 1), (Me.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE), Me.Storage.GetAmount(Content.Get<ItemSO>("GEM")!)));
        var place = Scenes.FindAll<GAME.WINDOWS.META_UI_NODE_SocketNode>()[0].Object;
        Input.Click(Canvas.ScreenPointOf(place.Find("Clear")!));
        World.Run(0.3f);
        Assert.Equal((before, 2), (Me.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE), Me.Storage.GetAmount(Content.Get<ItemSO>("GEM")!)));
    }
}
