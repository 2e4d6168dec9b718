/*
 * Tests three crafting panels: the one that starts work, the one that hands over what was made,
 * and the one that shows a number as two digit sprites. The first two need BeSmith, which makes a
 * unit with the MAKING specialization the current one; its parameters reduce time and cost, and
 * its experience grows with the items made. Spoken results reach _told through the panels' events
 * and are read with Told, both inherited from ItemTest.
 */
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.META.UI.CRAFT_WINDOW;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;
using TESTS.GAME.ITEMS;

namespace TESTS.GAME.WINDOWS;

/// <summary>
/// The text goes to ItemTest as content. Names used but not declared in it, such as GEM, PELT,
/// COINS, GROUND and _SOMEBODY, have to come from the base class.
/// </summary>
public class CraftWindowTests() : ItemTest("""
    BaseParameterSO: [EXPIRIENCE_POINTS, PRODUCTION_TIME, PRODUCTION_COST, PRODUCTION_TIME_REDUCE, PRODUCTION_COST_REDUCE]
    SpecializationSO MAKING:
      parameters: {LEVEL: 0, EXPIRIENCE: 0, PRODUCTION_TIME_REDUCE: 0, PRODUCTION_COST_REDUCE: 0}
      levels: {1: {expirience: 1000}}
    UnitSO SMITH from _SOMEBODY: {specializations: MAKING}
    GroupSO: [REMEDIES]
    CraftSO FORGE: {craftAutomationType: MANUAL}
    CraftSchemeSO POTION:
      craftSO: FORGE
      groupSO: REMEDIES
      inputItems: {GEM: 1, PELT: 2}
      outputItems: {POTION: 2}
      parameters: {PRODUCTION_TIME: 5, PRODUCTION_COST: 30, EXPIRIENCE_POINTS: 10}
    Template BENCH:
      META_UI_PANEL_Craft:
        icon: /Icon
        text_Name: /Name
        materialsScrollView: /Materials
        softMoneySO: COINS
        specializationSO: MAKING
        missing: "{1} {0} short"
        OnReduceTimeSetEvent: META_UI_PANEL_CraftAmountPanel.InitReduceTime
      META_UI_PANEL_CraftAmountPanel:
      /Icon: {Image: }
      /Name: {Label: , LocalizationText: {text: "{0}"}}
      /Materials: {ScrollView: {container: this, templateNode: MATERIAL}}
    Template MATERIAL: {UI_SCROLLNODE_CommonNodeUI: }
    Template MADE: {META_UI_PANEL_CraftItem: {groundStorageSO: GROUND, specializationSO: MAKING, onStorageText: bag, onGroundText: ground}}
    Model DOT: {shapes: [Box: {size: 1 1 1}]}
    Sprite: {ZERO: {model: DOT}, ONE: {model: DOT}, TWO: {model: DOT}}
    Template DIGITS:
      META_UI_PANEL_CraftNumberShow: {icon_number_1: /Tens, icon_number_2: /Ones, mapList: {"0": ZERO, "1": ONE, "2": TWO}}
      /Tens: {Image: }
      /Ones: {Image: }
    """)
{
    // Needs BeSmith first, because MAKING belongs to the SMITH unit.
    static Specialization Calling => Me.Specializations.Get(Asset<SpecializationSO>("MAKING"))!;

    static void BeSmith() => Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("SMITH"), "SMITH", register: true);

    /// <summary>Three batches, each of 5 seconds and 30 coins for whoever has learned nothing.</summary>
    [Theory]
    [InlineData(0, 0, 80, 7, "", 80, 0)]
    [InlineData(0, 0, 90, 7, "", 0, 15)]
    [InlineData(5, 20, 90, 7, "", 18, 3)]
    [InlineData(2, 150, 0, 7, "", 0, 9)]
    [InlineData(0, 0, 90, 5, "1 Pelt short", 90, 0)]
    public void Work_begins_when_all_is_there_and_only_then_it_is_paid(
        float seconds, float percent, float coins, float pelts, string told, float left, double duration)
    {
        BeSmith();
        foreach (var (type, value) in new[] { (BaseParameterType.PRODUCTION_TIME_REDUCE, seconds), (BaseParameterType.PRODUCTION_COST_REDUCE, percent) })
        {
            // Base and current value are set alike, so the reduction is the row's number whichever
            // of them is read.
            Calling.Stats.SetBase(type, value);
            Calling.Stats.SetCurrent(type, value);
        }
        Asset<SavedValueSO>("COINS").SavedValue.Value = coins;
        for (var i = 0; i < 3; i++)
            InBag("GEM");
        InBag("PELT", pelts);

        // A scheme is chosen only after both panels know the craft, because the amount buttons
        // change the main line of that same craft.
        var craft = new Craft(Asset<CraftSO>("FORGE"), "FORGE", register: false);
        var bench = Asset<Template>("BENCH").Create<META_UI_PANEL_Craft>();
        var amount = bench.Object.Get<META_UI_PANEL_CraftAmountPanel>()!;
        bench.OnMissingEvent.Raised += _told.Add;
        bench.Init(craft);
        amount.Init(craft);
        bench.SelectScheme(new CraftScheme(Asset<CraftSchemeSO>("POTION")));
        for (var i = 0; i < 9; i++)
            amount.OnMoreButtonClick();
        Assert.Equal(5, craft.MainLine!.ProductionAmount);    // as many as one slot holds
        // Two clicks down from 5 give the three batches that the rows count with, needing 3 GEM
        // and 6 PELT.
        amount.OnLessButtonClick();
        amount.OnLessButtonClick();
        // Undiminished, three batches take 3 * 5 = 15 seconds and 90 coins. With 5 seconds and 20
        // percent off, each batch still lasts 1 second and costs 24, so 90 - 72 = 18 coins are
        // left. 150 percent off makes the work free and pays nothing back. Too few coins stop it
        // without a message; a missing PELT is named.
        Assert.Equal(told, Told(bench.OnStartCraftButtonClick));
        // A duration of 0 in a row means that work must not begin.
        var works = duration > 0;
        if (works)
            Assert.Equal("", Told(bench.OnStartCraftButtonClick));    // clicked twice
        // Started work leaves 7 - 6 = 1 PELT and no GEM, even after the second click. Refused work
        // leaves coins and materials untouched.
        Assert.Equal((left, works ? 1 : pelts, works ? 0 : 3), (Asset<SavedValueSO>("COINS").Value, Me.Storage.GetAmount(Kind("PELT")), Me.Storage.GetAmount(Kind("GEM"))));
        // The world is not stepped after the start, so TimeLeft is still the whole duration.
        Assert.Equal((works, duration), (craft.MainLine.State == ProductionLineState.WORKING, works ? craft.MainLine.TimeLeft.TotalSeconds : 0));
    }

    [Fact]
    public void What_is_made_teaches_by_the_batch_and_lies_on_the_ground_if_the_bag_is_full()
    {
        BeSmith();
        var made = Asset<Template>("MADE").Create<META_UI_PANEL_CraftItem>();
        made.OnTextEvent.Raised += _told.Add;
        // Nine separate stacks crowd the bag, so that only part of the potions fits.
        for (var i = 0; i < 9; i++)
            Me.Storage.AddSeparate(New("GEM"));
        Assert.Equal("Potion: ground", Told(() => made.Init(New("POTION", 6))));
        // The recipe yields 2 potions a batch, so 6 potions are 3 batches of 10 experience, 30 in
        // all. Five potions fit into the bag and the sixth lies on the ground, which is enough for
        // the message to say "ground".
        Assert.Equal((30, 5, "POTION 1"), (Calling.Expirience, Me.Storage.GetAmount(Kind("POTION")), In(Ground)));
        // Removing one lone GEM makes room, so the pelts go into the bag whole.
        Me.Storage.Subtract(Me.Storage.Items[0], 1);
        Assert.Equal("Pelt: bag", Told(() => made.Init(New("PELT", 6))));
        Assert.Equal(31, Calling.Expirience);    // found by no recipe
    }

    // A single digit goes to the second place with ZERO before it, the minus sign is not shown,
    // and digits after the second place are dropped.
    [Theory]
    [InlineData("", "ZERO ZERO")]
    [InlineData("2", "ZERO TWO")]
    [InlineData("-1", "ZERO ONE")]
    [InlineData("1,200", "ONE ")]
    [InlineData("210", "TWO ONE")]
    public void Two_places_show_the_first_two_digits(string text, string shown)
    {
        var digits = Asset<Template>("DIGITS").Create<META_UI_PANEL_CraftNumberShow>();
        digits.Invoke(text);
        Assert.Equal(shown, $"{NameIn("Tens")} {NameIn("Ones")}");

        // Gives null when the image holds none of the three sprites. That happens to the second
        // place for "1,200" and prints as nothing, hence the space at the end of "ONE ".
        string? NameIn(string place) => new[] { "ZERO", "ONE", "TWO" }.FirstOrDefault(ID => Asset<Sprite>(ID) == digits.Object.Find(place)!.Get<Image>()!.Sprite);
    }
}
