/*
 * Checks the windows in which one stack, the means, is used up to better another thing. Open makes
 * a window from its template, hands it the means and keeps the filter by which it offers things. A
 * test then picks a thing with SetItem and calls EvaluateItem, as often as it likes. What counts
 * is the numbers of the thing, how much of the means is left and whether the window told that it
 * was done.
 */
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.WINDOWS;

namespace TESTS.GAME.ITEMS;

/// <summary>One thing makes another better, and is used up by it.</summary>
public class ImprovementTests() : ItemTest("""
    BaseParameterSO: [TIER, EVALUTION_COUNT, DEATH_DEFENCE]
    PropertySO: [GROWS, CURSED]
    ItemSO:
      MARK: {maxStack: 5, individualParameters: {TIER: 3, EVALUTION_COUNT: 2, ARMOR: 5}}
      SALT: {maxStack: 5, individualParameters: {TIER: 3, WEIGHT: 1, SLASH_DAMAGE: 5}}
      THREAD: {maxStack: 5}
      RING: {maxStack: 1, individualParameters: {DEATH_DEFENCE: 100}}
      GRIM_RING: {maxStack: 1, individualParameters: {DEATH_DEFENCE: 100}, propertys: CURSED}
    Template RESTORE: {META_UI_EvaluateRestoreWindow: {baseFilterParameterSO: DEATH_DEFENCE, filteringPropertySO: CURSED}}
    Template ADD: {META_UI_EvaluateAdderWindow: {evolutionPropertySO: GROWS, filteringPropertySO: GROWS, mustHavePropertySO: STEEL}}
    Template NUMBER:
      META_UI_PANEL_EvaluateItemParameterInfoPanel: {text_CurrentValue: /Now, text_NewValue: /Then}
      /Now: {Label: , LocalizationText: {text: "{0}"}}
      /Then: {Label: , LocalizationText: {text: "{0}"}}
    Template CHANGE: {META_UI_EvaluateChangeWindow: {evolutionParameterSO: EVALUTION_COUNT, filteringPropertySO: GROWS}}
    """)
{
    /// <summary>
    /// Comes from the window opened last and is null before that, so Offer can be read only after
    /// Open.
    /// </summary>
    Predicate<ItemContainer> _fits = null!;

    EvaluateWindow Open(string window, ItemContainer means)
    {
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, means);
        var opened = Content.Get<Template>(window)!.Create().Get<EvaluateWindow>()!;
        // The listeners must be there before Init, which raises the event that carries the filter.
        opened.OnInitEvent.Raised += fits => _fits = fits;
        opened.OnCompleteEvent.Raised += () => _told.Add("done");
        opened.Init(data);
        return opened;
    }

    string Offer => string.Join(" ", Me.Storage.GetByFilter(_fits).Select(stack => stack.SOID));
    /// <summary>
    /// The base value, then the current one. They differ when something was lost, or when steps are
    /// still to be taken.
    /// </summary>
    static (float, float) Number(ItemContainer stack, BaseParameterType type) => (stack.Stats.GetBaseValue(type), stack.Stats.GetCurrentValue(type));

    [Fact]
    public void What_was_lost_comes_back_once()
    {
        var (ring, threads) = (InBag("RING"), InBag("THREAD", 3));
        InBag("GRIM_RING");
        ring.Stats.SetCurrent(BaseParameterType.DEATH_DEFENCE, 40);
        var window = (META_UI_EvaluateRestoreWindow)Open("RESTORE", threads);
        window.OnFailEvent.Raised += () => _told.Add("whole");
        Assert.Equal("RING", Offer);
        // No thing is chosen yet, so nothing happens and no thread is spent. Of the next two calls
        // the first mends the ring from 40 to 100 for one thread; the second finds it whole and
        // only says so, which leaves 2 of 3.
        window.EvaluateItem();
        window.SetItem(ring);
        window.EvaluateItem();
        window.EvaluateItem();
        Assert.Equal(("done whole", (100, 100), 2), (string.Join(" ", _told), Number(ring, BaseParameterType.DEATH_DEFENCE), threads.Amount));
    }

    [Fact]
    public void A_marked_weapon_takes_as_many_steps_as_its_mark_allows()
    {
        var (sword, marks, salts) = (InBag("SWORD"), InBag("MARK", 2), InBag("SALT", 5));
        var adder = Open("ADD", marks);
        Assert.Equal("SWORD", Offer);
        adder.SetItem(sword);
        adder.EvaluateItem();
        // The first mark made the sword one that GROWS, which this window filters out. The second
        // call therefore does nothing, and one mark is left.
        adder.EvaluateItem();
        Assert.Equal(("", 1), (Offer, marks.Amount));
        // Of the two steps allowed none is taken yet. The mark's COUNT and ARMOR went into the
        // base values only, and its TIER isn't handed over.
        Assert.Equal(((2, 0), (5, 0), (0, 0)), (Number(sword, BaseParameterType.EVALUTION_COUNT), Number(sword, BaseParameterType.ARMOR), Number(sword, BaseParameterType.TIER)));

        var change = Open("CHANGE", salts);
        Assert.Equal("SWORD", Offer);
        change.SetItem(sword);
        // Four tries, but only two steps are allowed: 8 + 5 + 5 = 18, and 3 of 5 salts remain.
        // With both steps taken the sword is no longer offered.
        for (var i = 0; i < 4; i++)
            change.EvaluateItem();
        Assert.Equal(((18, 18), (2, 2), "", 3), (Number(sword, BaseParameterType.SLASH_DAMAGE), Number(sword, BaseParameterType.EVALUTION_COUNT), Offer, salts.Amount));
    }

    [Fact]
    public void What_one_holds_grows_in_the_hand()
    {
        var (hand, salt) = (Me.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!, InBag("SALT"));
        hand.Set(New("SWORD"), silent: false);
        // The slot wears a copy, so the sword to better is the one it gives out, not the one
        // handed in.
        var sword = hand.Worn!;
        // Gives the sword by hand what a mark would: one step and the property that lets it grow.
        sword.Stats.AddBase(new BaseParameter(BaseParameterType.EVALUTION_COUNT, 1));
        sword.Item.Propertys.Add(Asset<PropertySO>("GROWS"));
        var window = Open("CHANGE", salt);
        window.SetItem(sword);
        window.EvaluateItem();
        // 8 + 5 is in the sum of the equipment already, without a call to recalculate it.
        Assert.Equal((13, "done"), (Me.Equipment.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE), string.Join(" ", _told)));
    }

    [Fact]
    public void One_sees_what_the_thing_is_good_at()
    {
        var number = Asset<Template>("NUMBER").Create<META_UI_PANEL_EvaluateItemParameterInfoPanel>();
        number.Init(New("SALT"));
        number.SelectItemToEvaluate(New("SWORD"));
        // The sword's 8 now and 13 with the salt's 5.
        Assert.Equal(["8", "13"], number.Object.GetAllBelow<Label>().Select(static label => label.Text));
    }

    [Fact]
    public void Nothing_gets_better_for_nothing()
    {
        var (sword, mark) = (InBag("SWORD"), InBag("MARK"));
        var window = Open("ADD", mark);
        window.SetItem(sword);
        // The mark is gone after the window was opened with it, so the call must not better the
        // sword.
        Me.Storage.Subtract(mark);
        window.EvaluateItem();
        Me.Storage.Add(New("MARK"));
        // The first window still refers to the stack that is gone, so another is opened for the
        // new mark. This time the sword leaves the bag before the call, and the mark must not be
        // spent.
        window = Open("ADD", Me.Storage.GetByType(Kind("MARK"))[0]);
        window.SetItem(sword);
        Me.Storage.Subtract(sword);
        window.EvaluateItem();
        Assert.Equal((0, 1, 0), (_told.Count, Me.Storage.GetAmount(Kind("MARK")), sword.Stats.GetBaseValue(BaseParameterType.EVALUTION_COUNT)));
    }
}
