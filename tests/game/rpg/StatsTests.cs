/*
 * Checks the arithmetic, events, limits, copying and listing of Stats, which holds a base and a
 * current layer and a temporary layer beside each. A result is a layer plus its temporary one:
 * base with temporary base, current with temporary current. Fill writes the four layers and Layers
 * reads them back in the same order: base, current, temporary base, temporary current. The
 * constructor subscribes to the events of the shared _stats and notes them in _told, and Told runs
 * one action and returns just what that action raised.
 */
using GAME.CORE.RESOURCES;
using GAME.RPG.PARAMETERS;
using TESTS.CONTENT;
using static GAME.RPG.PARAMETERS.BaseParameterValueType;

namespace TESTS.GAME.RPG;

public class StatsTests : WorldTest
{
    readonly Stats _stats = new();
    readonly List<string> _told = [];

    public StatsTests()
    {
        Written.Load("""
            BaseParameterSO:
              HEALTH: {useMin: true, min: 0, useMax: true, max: 100, saveParameterFromTemp: true}
              ARMOR: {saveParameterFromTemp: true}
              PRICE:
              SECRET: {showHideType: HIDE}
            ParameterExchangerSO WORN: {parametersExchangerSO: ARMOR}
            """);
        _stats.OnStatsChangeEvent += _ => _told.Add("change");
        // The event carries the stored parameter after the write, so the text shows the new total
        // and not the amount added: 50 + 10 is told as "add 60".
        _stats.OnParameterAddEvent += parameter => _told.Add($"add {parameter.Value}");
        _stats.OnParameterSubtractEvent += parameter => _told.Add($"subtract {parameter.Value}");
        _stats.OnParameterRemoveEvent += parameter => _told.Add($"remove {parameter.Value}");
    }

    static BaseParameterSO Asset(string ID) => GameResources.GetData<BaseParameterSO>(ID)!;
    static BaseParameter New(float value, string ID = "PRICE") => new(Asset(ID), value);

    static Stats With(string ID, float baseValue, float current, float tempBase, float tempCurrent)
    {
        var stats = new Stats();
        Fill(stats, ID, baseValue, current, tempBase, tempCurrent);
        return stats;
    }

    static void Fill(Stats stats, string ID, float baseValue, float current, float tempBase, float tempCurrent)
    {
        stats.SetBase(New(baseValue, ID));
        stats.SetCurrent(New(current, ID));
        stats.SetTempBase(New(tempBase, ID));
        stats.SetTempCurrent(New(tempCurrent, ID));
    }

    static (float, float, float, float) Layers(Stats stats, string ID = "PRICE") =>
        (stats.GetBaseValue(Asset(ID)), stats.GetCurrentValue(Asset(ID)), stats.GetBaseTempValue(Asset(ID)), stats.GetCurrentTempValue(Asset(ID)));

    string Told(Action action)
    {
        // Clearing first drops what the setup or an earlier action has raised.
        _told.Clear();
        action();
        return string.Join(", ", _told);
    }

    [Fact]
    public void Each_operation_reaches_its_layers_and_tells_as_often_as_it_writes()
    {
        Fill(_stats, "PRICE", 100, 50, 7, 5);
        // A result type writes the full 10 to both layers, 50 to 60 and 5 to 15, and Add raises
        // one more change at the end. Subtract on the next line has no such closing change.
        Assert.Equal("add 60, change, add 15, change, change", Told(() => _stats.Add(New(10), CURRENT_RESULT)));
        Assert.Equal("subtract 99, change, subtract 6, change", Told(() => _stats.Subtract(New(1), BASE_RESULT)));
        Assert.Equal("add 3, change", Told(() => _stats.Operation(New(3), StatsOperationType.SET, BASE_TEMP)));
        // An undefined value type writes to no layer, yet Add still raises its closing change,
        // while Subtract stays silent.
        Assert.Equal("change", Told(() => _stats.Add(New(1), (BaseParameterValueType)9)));
        Assert.Equal("", Told(() => _stats.Subtract(New(1), (BaseParameterValueType)9)));
        Assert.Equal((99, 60, 3, 15), Layers(_stats));
        Assert.Equal((99 + 3, 60 + 15), (_stats.GetBaseResultValue(Asset("PRICE")), _stats.GetCurrentResultValue(BaseParameterType.PRICE)));
        // Adding a whole layer is silent but does take effect: base goes from 99 to 159, which is
        // why the next line tells 158.
        Assert.Equal("", Told(() => _stats.AddBase(_stats.Current)));
        Assert.Equal("subtract 158, change", Told(() => _stats.SubtractBase(Asset("PRICE"), 1)));
        // Remove finds the entry by its asset and not by its value: New(0) takes out the stored
        // 60.
        Assert.Equal("remove 60", Told(() => _stats.Current.Remove(New(0))));
        Assert.Equal("", Told(_stats.ClearTemp));
        Assert.Equal("change", Told(_stats.Clear));
        // Setting from a list fills base and current with 4 and leaves the temporary layers empty,
        // with one change for each of the two.
        Assert.Equal("change, change", Told(() => _stats.Set([new(Asset("PRICE"), new(4))])));
        Assert.Equal((4, 4, 0, 0), Layers(_stats));
    }

    [Fact]
    public void Whole_stats_lower_and_set_only_what_is_there()
    {
        var other = With("PRICE", 3, 3, 0, 0);
        other.SetBase(New(8, "ARMOR"));
        Fill(_stats, "PRICE", 10, 9, 1, 1);
        // Layer by layer, 10 - 3 = 7 and 9 - 3 = 6, with a single change for the whole. ARMOR is
        // only in the other stats, and neither Subtract nor Set may create it here.
        Assert.Equal("change", Told(() => _stats.Subtract(other)));
        Assert.Equal((7, 6, 1, 1), Layers(_stats));
        Assert.Equal("change", Told(() => _stats.Set(other)));
        Assert.Equal((3, 3, 0, 0), Layers(_stats));
        Assert.Null(_stats.GetBase(Asset("ARMOR")));
        // Unlike whole stats, a single parameter is created when missing, so subtracting 5 from
        // nothing leaves -5.
        _stats.Subtract(New(5, "ARMOR"), CURRENT);
        _stats.SetBase(BaseParameterType.ARMOR, 2);
        Assert.Equal((2, -5, 0, 0), Layers(_stats, "ARMOR"));
        Assert.Equal("change", Told(() => _stats.Add(other)));
        // Adding whole stats does reach ARMOR: 2 + 8 = 10.
        Assert.Equal((10, -5, 0, 0), Layers(_stats, "ARMOR"));
    }

    [Fact]
    public void What_is_worn_counts_only_for_a_time_and_only_if_the_exchanger_lets_it()
    {
        var armour = With("ARMOR", 30, 20, 3, 2);
        armour.SetBase(New(500, "PRICE"));
        _stats.Add(armour, GameResources.GetData<ParameterExchangerSO>("WORN"), addAll: false);
        // Without addAll, the armour's own layers are folded into the temporary ones: 30 + 3 = 33
        // and 20 + 2 = 22. PRICE is not listed in the exchanger, so its 500 stays out.
        Assert.Equal(((0, 0, 33, 22), (0, 0, 0, 0)), (Layers(_stats, "ARMOR"), Layers(_stats)));
        _stats.Add(armour, GameResources.GetData<ParameterExchangerSO>("WORN"), addAll: true);
        // With addAll, each layer goes to its like on top of what is there: 30 and 20 to the
        // lasting layers, 33 + 3 = 36 and 22 + 2 = 24 to the temporary ones.
        Assert.Equal(((30, 20, 36, 24), (0, 0, 0, 0)), (Layers(_stats, "ARMOR"), Layers(_stats)));
    }

    [Fact]
    public void A_parameter_of_a_layer_is_the_one_that_is_stored_and_one_of_a_result_is_bounded()
    {
        Fill(_stats, "HEALTH", 100, 90, 0, 30);
        // 90 + 30 is 120. The parameter made for a result is held to the asset's max of 100, but
        // the plain value is not.
        Assert.Equal((100, 120), (_stats.Get(Asset("HEALTH"), CURRENT_RESULT)!.Value, _stats.GetCurrentResultValue(Asset("HEALTH"))));
        // A single layer gives out its stored parameter, so this write changes the stats
        // themselves.
        _stats.Get(Asset("HEALTH"), CURRENT)!.Value = 40;
        Assert.Equal(40, _stats.GetResultValue(BaseParameterType.HEALTH, CURRENT));
        // An infinite amount is ignored and leaves the 40 as it was.
        _stats.Operation(Asset("HEALTH"), float.PositiveInfinity, StatsOperationType.ADD, CURRENT);
        Assert.Equal(40, _stats.GetCurrentValue(Asset("HEALTH")));
        Assert.Null(_stats.Get(Asset("PRICE"), BASE));
        Assert.Equal(0, _stats.GetBaseResultValue(null));
    }

    /// <summary>
    /// What is carried over is the loss, temporary base minus temporary current. HEALTH loses 30,
    /// so a new 50 becomes 20, and a new 20 stops at the min of 0. ARMOR has no min and may end at
    /// -5, but a surplus (120 of 100) is not carried. PRICE does not set saveParameterFromTemp, so
    /// its loss is forgotten.
    /// </summary>
    [Theory]
    [InlineData("HEALTH", 100, 70, 100, 70)]
    [InlineData("HEALTH", 100, 70, 50, 20)]
    [InlineData("HEALTH", 100, 70, 20, 0)]
    [InlineData("ARMOR", 100, -5, 100, -5)]
    [InlineData("ARMOR", 100, 120, 100, 100)]
    [InlineData("ARMOR", 100, 100, 80, 80)]
    [InlineData("PRICE", 100, 70, 100, 100)]
    public void Damage_to_what_is_worn_outlives_a_change_of_clothes(string ID, float tempBase, float tempCurrent, float newBase, float left)
    {
        Fill(_stats, ID, 0, 0, tempBase, tempCurrent);
        // The losses must be taken before ClearTemp wipes the layers they are worked out from, and
        // given back only once the new values are in.
        var losses = _stats.GetCurrentTempSavedParameters();
        _stats.ClearTemp();
        _stats.SetTempBase(New(newBase, ID));
        _stats.SetTempCurrent(New(newBase, ID));
        _stats.SetCurrentTempSavedParameters(losses);
        Assert.Equal(left, _stats.GetCurrentTempValue(Asset(ID)));
    }

    [Fact]
    public void Lists_show_a_row_for_each_parameter_and_another_for_what_only_counts_for_a_time()
    {
        Fill(_stats, "PRICE", 0, 1, 2, 3);
        Fill(_stats, "SECRET", 5, 5, 0, 0);
        _stats.AddTempBase(Asset("ARMOR"), 4);
        _stats.AddBase(new BaseParameter(BaseParameterType.MANA, 1));       // the content has no such asset
        // PRICE has lasting and temporary values and gets two rows, the second with current at 0.
        // ARMOR has only a temporary value and gets one. SECRET is hidden unless showAll is set,
        // and MANA gets no row.
        Assert.Equal(["PRICE 0 2 1 3", "PRICE 0 2 0 3", "ARMOR 0 4 0 0"], Rows(showAll: false));
        Assert.Equal("SECRET 5 0 5 0", Rows(showAll: true).ElementAt(1));
        Assert.Contains(" - ARMOR =  (0 - 4) -  (0 -0)\r\n", _stats.ToString());

        IEnumerable<string> Rows(bool showAll) => _stats.ToStructure(showAll).Select(row =>
            $"{row.Get<BaseParameter>("BASE")!.SOID} {row.Get<BaseParameter>("BASE")!.Value} {row["BASE_TEMP"]} {row["CURRENT"]} {row["CURRENT_TEMP"]}");
    }

    [Fact]
    public void A_copy_is_equal_and_goes_its_own_way()
    {
        Fill(_stats, "PRICE", 4, 3, 2, 1);
        var copy = _stats.Copy();
        copy.ClearTemp();
        // Equality looks at the lasting layers only: the copy has lost its temporary 2 and 1 and
        // still counts as equal.
        Assert.True(copy.isEqual(_stats));
        copy.AddBase(New(1));
        Assert.False(copy.isEqual(_stats));
        Assert.Equal((4, 3, 2, 1), Layers(_stats));
    }
}
