/*
 * Checks how a collection of buffs joins, counts, copies, removes and reuses them, how a spell
 * works out a buff's numbers, and which buffs are reported as useless on loading. The constructor
 * loads a small set of buffs and writes the collection's events into _told as text, so a test can
 * compare their order. The test framework makes a new instance for each case, so _buffs and _told
 * start empty.
 */
using System.Runtime.CompilerServices;
using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class BuffTests : WorldTest
{
    readonly BuffsDebuffs _buffs = new();
    readonly List<string> _told = [];

    public BuffTests()
    {
        // The three timed buffs begin with the same numbers and differ in how a second one is
        // taken: FIRE stands alone, EMBER sums up, FRESH is replaced. HARM names only FIRE_DAMAGE,
        // which keeps TIME out of EMBER's sum. IRON alone is set to count for its bearer.
        Written.Load("""
            BaseParameterSO: [HEALTH, FIRE_DAMAGE, ARMOR, POWER, TIME]
            ParameterExchangerSO HARM: {parametersExchangerSO: FIRE_DAMAGE}
            PropertySO: [BURNS]
            BuffDebuffSO _TIMED: {buffDebuffTimeType: TIMED, durationParameterSO: TIME, propertys: BURNS}
            BuffDebuffSO from _TIMED:
              FIRE: {parameters: {FIRE_DAMAGE: 5, TIME: 10}}
              EMBER: {buffDebuffType: SINGLE, parameterMathType: SUMMARIZE, parameterExchangerSO: HARM, parameters: {FIRE_DAMAGE: 5, TIME: 10}}
              FRESH: {buffDebuffType: SINGLE, parameters: {FIRE_DAMAGE: 5, TIME: 10}}
            BuffDebuffSO IRON: {parameteStatsAdderType: SUMMARIZE_TO_UNIT, parameters: {ARMOR: 4}}
            UnitSO SOMEBODY: {parameters: {POWER: 8}}
            SpellSO:
              FROM_SOURCE: {buff: {buffDebuffSO: FIRE, data: {newBaseParameterSO: TIME, getBaseParameterSO: POWER, mathOperationType: ADD}}}
              FROM_RESULT: {buff: {buffDebuffSO: FIRE, data: {newBaseParameterSO: TIME, type: RESULT, getBaseParameterSO: POWER, mathOperationType: SET}}}
              FROM_NOBODY: {buff: {buffDebuffSO: FIRE, data: {newBaseParameterSO: TIME, type: RECIEVER, getBaseParameterSO: POWER, value: 2, mathOperationType: ADD}}}
              NEW: {buff: {buffDebuffSO: IRON, data: {newBaseParameterSO: TIME, valueType: FROM_VALUE, value: 3, mathOperationType: ADD}}}
            """);
        _buffs.OnAddEvent += buff => _told.Add($"add {buff.SOID}");
        _buffs.OnRemoveEvent += buff => _told.Add($"remove {buff.SOID}");
        _buffs.OnChangeEvent += _ => _told.Add("change");
    }

    static BaseParameterSO Asset(string ID) => GameResources.GetData<BaseParameterSO>(ID)!;
    static BuffDebuffSO Buff(string ID) => GameResources.GetData<BuffDebuffSO>(ID)!;

    /// <summary>The same buff with 3 and 20 in place of 5 and 10.</summary>
    static BuffDebuff Stronger(string ID)
    {
        var buff = new BuffDebuff(Buff(ID));
        // Base and current values are separate layers, and the tests read from both, so both have
        // to change.
        foreach (var layer in new[] { buff.Stats.Base, buff.Stats.Current })
            (layer.Get("FIRE_DAMAGE")!.Value, layer.Get("TIME")!.Value) = (3, 20);
        return buff;
    }

    /// <summary>
    /// FIRE keeps its own 5 and 10 beside the second buff. EMBER becomes 5 + 3 = 8 with its time
    /// still 10, and FRESH takes over 3 and 20. A buff that goes into another raises only a change,
    /// not an add.
    /// </summary>
    [Theory]
    [InlineData("FIRE", 2, 5, 10, "add FIRE, change, add FIRE, change")]
    [InlineData("EMBER", 1, 8, 10, "add EMBER, change, change")]
    [InlineData("FRESH", 1, 3, 20, "add FRESH, change, change")]
    public void A_second_buff_stands_beside_the_first_or_goes_into_it(string ID, int count, float damage, float time, string told)
    {
        var first = _buffs.Add(Buff(ID));
        first.CurrentDuration = 4;
        var second = _buffs.Add(Stronger(ID));
        Assert.Equal((count, count == 1), (_buffs.Items.Count, first == second));
        Assert.Equal((damage, time), (first.Stats.GetBaseValue(Asset("FIRE_DAMAGE")), first.Stats.GetCurrentValue(Asset("TIME"))));
        // Time already spent is kept through the joining: 4 of 10 are left, so Percent is 0.4.
        // This holds for FRESH too, although its TIME value is now 20.
        Assert.Equal((10, 4, 0.4f), (first.Duration, first.CurrentDuration, first.Percent));
        Assert.Equal(told, string.Join(", ", _told));
    }

    [Fact]
    public void Only_some_count_for_who_has_them_and_all_hear_of_their_end()
    {
        var (iron, ended) = (_buffs.Add(Buff("IRON")), 0);
        _buffs.Add(Buff("FIRE"));
        _buffs.Add(Buff("IRON"));
        foreach (var buff in _buffs.Items)
            buff.OnRemoveEvent += () => ended++;
        // Two IRON give 4 + 4 = 8, while FIRE's damage doesn't count for the bearer.
        Assert.Equal((8, 0), (_buffs.Stats.GetCurrentResultValue(Asset("ARMOR")), _buffs.Stats.GetCurrentResultValue(Asset("FIRE_DAMAGE"))));
        _told.Clear();
        // A new buff of the same asset is not the one held, so nothing is removed and no event is
        // raised. Removing by asset, two lines on, takes the first IRON that was added.
        _buffs.Remove(new BuffDebuff(Buff("IRON")));
        Assert.Null(_buffs.Remove(Buff("EMBER")));
        Assert.Same(iron, _buffs.Remove(Buff("IRON")));
        Assert.Equal(4, _buffs.Stats.GetBaseValue(Asset("ARMOR")));
        _buffs.Clear();
        // Each of the three buffs heard of its end, one through Remove and two through Clear. The
        // collection itself tells of Clear only as a change.
        Assert.Equal((3, 0), (ended, _buffs.Stats.GetBaseValue(Asset("ARMOR"))));
        Assert.Equal(["remove IRON", "change", "change"], _told);
    }

    [Fact]
    public void A_copy_begins_anew_for_somebody_else()
    {
        var buff = _buffs.Add(Buff("FIRE"));
        buff.CurrentDuration = 1;
        var copy = _buffs.Copy().Items[0];
        // The copy has its full 10 again instead of the 1 that was left, and an ID of its own, but
        // keeps the properties.
        Assert.Equal((10, false, true), (copy.CurrentDuration, copy.ID == buff.ID, copy.Propertys.Has(GameResources.GetData<PropertySO>("BURNS"))));
    }

    [Fact]
    public void What_is_over_begins_anew_when_its_kind_comes_again()
    {
        // Leaves a finished buff with odd numbers behind: 3, 20 and a duration of 1. Whatever
        // AddCopy hands out next must show the numbers of the buff it was given, with nothing of
        // these left over.
        var first = _buffs.AddCopy(Stronger("FIRE"));
        first.CurrentDuration = 1;
        _buffs.Remove(first);
        var (second, third) = (_buffs.AddCopy(new(Buff("FIRE"))), _buffs.AddCopy(Stronger("FIRE")));
        Assert.Equal((5, 10), (second.Stats.GetBaseValue(Asset("FIRE_DAMAGE")), second.CurrentDuration));
        Assert.Equal((3, 20), (third.Stats.GetBaseValue(Asset("FIRE_DAMAGE")), third.CurrentDuration));

        // Puts a removed buff back in use. AddCopy must then not hand out that same object, or it
        // would stand in the collection twice.
        _buffs.Add(_buffs.Remove(second));
        Assert.NotSame(second, _buffs.AddCopy(third));
        Assert.Equal(3, _buffs.Items.Distinct().Count());
    }

    [Fact]
    public void What_was_given_itself_is_forgotten_when_it_is_over()
    {
        var gone = GiveAndTake();
        GC.Collect();
        Assert.False(gone.IsAlive);

        // Kept out of line so that no local or temporary of the test still refers to the buff when
        // the collector runs. The result is only a weak reference, and _told holds text, so
        // neither keeps it alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference GiveAndTake() => new(_buffs.Remove(_buffs.Add(Buff("FIRE"))));
    }

    /// <summary>
    /// The buff FIRE has a TIME of 10 and the source a POWER of 8, so adding gives 18. Setting it
    /// from the empty result stats gives 0. Without a receiver only the fixed 2 is added, which
    /// makes 12. IRON has no TIME, so it starts from nothing and gets 3.
    /// </summary>
    [Theory]
    [InlineData("FROM_SOURCE", 18)]
    [InlineData("FROM_RESULT", 0)]
    [InlineData("FROM_NOBODY", 12)]
    [InlineData("NEW", 3)]
    public void Its_numbers_can_be_worked_out_when_it_is_given(string spell, float time)
    {
        var source = new Unit(GameResources.GetData<UnitSO>("SOMEBODY")!);
        var buff = Content.Get<SpellSO>(spell)!.buff.CreateBuffDebuff(source, null, new Stats());
        Assert.Equal((time, time), (buff.Stats.GetBaseValue(Asset("TIME")), buff.Stats.GetCurrentValue(Asset("TIME"))));
        // IRON names no parameter for its duration, so its duration stays 0 although it now has a
        // TIME of 3.
        Assert.Equal(buff.BuffDebuffSO!.DurationParameterSO is null ? 0 : time, buff.CurrentDuration);
    }

    /// <summary>
    /// The first is timed but has no duration, the second sums up but names nothing to sum. Each
    /// must be reported as exactly one problem.
    /// </summary>
    [Theory]
    [InlineData("{buffDebuffTimeType: TIMED}", "over at once")]
    [InlineData("{buffDebuffType: SINGLE, parameterMathType: SUMMARIZE}", "adds nothing")]
    public void A_buff_that_does_nothing_is_found_before_the_fight(string buff, string problem) =>
        Assert.Contains(problem, Assert.Single(Written.Problems($"BuffDebuffSO FIRE: {buff}")));
}

/// <summary>Something that gives a buff.</summary>
public sealed class SpellSO : Asset
{
    /// <summary>
    /// Filled from the buff entries of the SpellSO content that BuffTests loads.
    /// </summary>
    public BuffDebuffCreator buff = new();
}
