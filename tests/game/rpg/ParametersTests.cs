using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;
using GAME.CORE.SAVES;
using GAME.RPG.PARAMETERS;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class ParametersTests : WorldTest
{
    public ParametersTests() => Written.Load("""
        BaseParameterSO:
          HEALTH: {useMin: true, min: 0, useMax: true, max: 100}
          SLOTS: {parameterType: INT}
          STUNNED: {parameterType: BOOL}
          PRICE: {digits: 2, prefix: "+", postfix: "%"}
          BONUS: {digits: 0, prefix: "+", postfix: "%", stringValueModificator: 100}
          POWER: {type: ARMOR}
        ParameterExchangerSO TWICE: {parametersExchangerSO: [PRICE, SLOTS, PRICE]}
        GeneratedParametersSO SWORD: {generatedParameters: {PRICE: 8..12, SLOTS: 3}}
        ParametersPercentCalculatorSO SHARE: {parameters: {BONUS: HEALTH, SLOTS: PRICE}}
        """);

    static BaseParameterSO Asset(string ID) => GameResources.GetData<BaseParameterSO>(ID)!;
    static BaseParameter New(string ID, float value) => new(Asset(ID), value);

    static Parameters Set(params (string ID, float Value)[] values)
    {
        var set = new Parameters();
        foreach (var (ID, value) in values)
            set.Add(New(ID, value));
        return set;
    }

    static string Text(Parameters set) => string.Join(" ", set.Select(parameter => $"{parameter.SOID}:{parameter.Value}"));

    [Theory]
    [InlineData("SLOTS", 2.5f, 2)]
    [InlineData("SLOTS", 3.5f, 4)]
    [InlineData("SLOTS", -1.5f, -2)]
    [InlineData("SLOTS", 1e20f, 2147483647f)]
    [InlineData("STUNNED", 0.3f, 1)]
    [InlineData("STUNNED", 0, 0)]
    [InlineData("HEALTH", -5, 0)]
    [InlineData("HEALTH", 250, 100)]
    [InlineData("PRICE", -250.25f, -250.25f)]
    [InlineData("PRICE", float.NaN, 7)]
    [InlineData("PRICE", float.PositiveInfinity, 7)]
    public void A_value_is_rounded_and_bounded_as_its_asset_says_and_always_stays_a_number(string ID, float set, float stored)
    {
        var parameter = New(ID, 7);
        parameter.SetValue(set);
        Assert.Equal(stored, parameter.Value);
    }

    [Fact]
    public void Every_setting_is_told()
    {
        var (health, told) = (New("HEALTH", 50), 0);
        health.OnChangeEvent += _ => told++;
        health.Value = 50;
        health.Value = 50;
        Assert.Equal(2, told);
    }

    [Fact]
    public void A_parameter_that_the_content_has_lost_keeps_its_number()
    {
        var (lost, told) = (new BaseParameter(BaseParameterType.MANA, 2.5f), 0);
        lost.OnChangeEvent += _ => told++;
        lost.Value -= 4;
        var set = Set(("SLOTS", 3));
        set.Add(lost);
        Assert.Equal((-1.5f, 1, null), (lost.Value, told, set.Get(BaseParameterType.MANA)));
        Assert.Equal("SLOTS:3", Text(set.Copy()));
    }

    [Fact]
    public void An_asset_is_of_the_type_that_it_is_named_after_unless_it_says_another()
    {
        Assert.Equal(BaseParameterType.HEALTH, Asset("HEALTH").Type);
        Assert.Equal(BaseParameterType.NONE, Asset("SLOTS").Type);
        Assert.Same(Asset("POWER"), BaseParameterSO.GetByType(BaseParameterType.ARMOR));
        Assert.Equal(4, Set(("SLOTS", 1), ("POWER", 4)).Get(BaseParameterType.ARMOR)!.Value);
    }

    [Theory]
    [InlineData("PRICE", "+0.46%")]
    [InlineData("BONUS", "+46%")]
    [InlineData("HEALTH", "0.456")]
    public void A_value_is_shown_with_its_digits_and_signs(string ID, string shown) => Assert.Equal(shown, Asset(ID).GetFormatedValue(0.456f));

    [Fact]
    public void What_is_there_is_added_to_and_only_what_is_there_is_lowered_or_set()
    {
        var (set, told, price) = (Set(("SLOTS", 3)), new List<string>(), New("PRICE", 5));
        set.OnParameterAdd += parameter => told.Add($"+{parameter.SOID}");
        set.OnParameterSubtract += parameter => told.Add($"-{parameter.SOID}");
        set.OnParameterRemove += parameter => told.Add($"x{parameter.SOID}");
        set.Add(price);
        price.Value = 100;
        set.Add(New("PRICE", 2));
        set.Subtract(New("PRICE", 1));
        set.Set(New("SLOTS", 9));
        Assert.Null(set.Subtract(New("POWER", 1)));
        Assert.Null(set.Set(New("POWER", 1)));
        Assert.Equal("SLOTS:9 PRICE:6", Text(set));
        set.Remove(New("SLOTS", 0));
        Assert.Equal(["+PRICE", "-PRICE", "-SLOTS", "xSLOTS"], told);
        Assert.True(Set(("PRICE", 6), ("SLOTS", 1)).IsEqual(set));
        Assert.False(set.IsEqual(Set(("PRICE", 6), ("SLOTS", 1))));
    }

    [Fact]
    public void An_exchanger_lets_pass_what_it_lists_in_its_own_order()
    {
        var set = new Parameters();
        set.Add(Set(("SLOTS", 3), ("POWER", 1), ("PRICE", 5)), GameResources.GetData<ParameterExchangerSO>("TWICE"));
        Assert.Equal("PRICE:10 SLOTS:3", Text(set));
    }

    [Fact]
    public void A_set_can_be_walked_inside_its_own_walk_and_changed_meanwhile()
    {
        var (set, steps) = (Set(("SLOTS", 1), ("PRICE", 2), ("POWER", 3)), 0);
        foreach (var outer in set)
            foreach (var _ in set)
            {
                set.Remove(outer);
                steps++;
            }
        Assert.Equal(3 + 2 + 1, steps);
    }

    [Fact]
    public void Sums_made_anew_leave_no_garbage_and_tell_nobody_who_listened_before()
    {
        var (sums, worn, told) = (new Stats(), new Stats(), 0);
        worn.AddBase(Asset("PRICE"), 8);
        worn.AddTempCurrent(Asset("SLOTS"), 3);
        sums.Add(worn);
        sums.GetBase(Asset("PRICE"))!.OnChangeEvent += _ => told++;
        Assert.Equal(0, GarbageOf(() =>
        {
            sums.Clear();
            sums.Add(worn);
            sums.AddBase(Asset("PRICE"), 1);
        }));
        Assert.Equal(("PRICE:9", "SLOTS:3", 0), (Text(sums.Base), Text(sums.TempCurrent), told));
    }

    [Fact]
    public void Content_draws_values_from_their_ranges()
    {
        var drawn = Enumerable.Range(0, 200).Select(_ => new Stats(GameResources.GetData<GeneratedParametersSO>("SWORD")!)).ToList();
        Assert.Equal([8, 9, 10, 11, 12], drawn.Select(stats => stats.GetBaseValue(Asset("PRICE"))).Distinct().Order());
        Assert.All(drawn, stats => Assert.True(stats.Base.IsEqual(stats.Current) && stats.GetCurrentValue(Asset("SLOTS")) == 3));
    }

    [Theory]
    [InlineData(50, 3, 2)]
    [InlineData(50, 1, 0)]
    [InlineData(60, 1, 1)]
    public void A_share_is_rounded_to_the_even_neighbour(float percent, float whole, float share)
    {
        var (source, reciever) = (new Stats(), new Stats());
        source.AddBase(Asset("BONUS"), percent);
        source.AddBase(Asset("POWER"), 5);
        reciever.AddTempBase(Asset("HEALTH"), whole);
        var stats = GameResources.GetData<ParametersPercentCalculatorSO>("SHARE")!.GetStats(source, reciever);
        Assert.Equal(($"HEALTH:{share}", $"HEALTH:{share}"), (Text(stats.Base), Text(stats.Current)));
    }

    [Fact]
    public void Every_parameter_has_its_asset_and_its_number()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        var types = Enum.GetValues<BaseParameterType>();
        Assert.Equal(273, types.Length);
        Assert.Equal([50, 200, 500, 503, 1303, 9000, 53105], new[]
        {
            BaseParameterType.PROJECTILESPEED, BaseParameterType.STUNNED, BaseParameterType.UNSTANNABLE, BaseParameterType.HEALTH,
            BaseParameterType.PHYSICAL_DRILL_PERCENT, BaseParameterType.DURABILITY, BaseParameterType.BLEEDING_RESISTANCE_PERSENT,
        }.Select(type => (int)type));
        Assert.All(types, type => Assert.Equal(type, BaseParameterSO.GetByID(type.ToString())?.Type));
    }

    [Fact]
    public void Numbers_are_saved_without_who_listens_to_them()
    {
        var stats = new Stats();
        stats.SetTempCurrent(Asset("SLOTS"), 3);
        stats.OnStatsChangeEvent += _ => { };
        var loaded = BinarySerializator.DeserializeData<Stats>(BinarySerializator.SerializeData(stats))!;
        loaded.AddTempCurrent(Asset("SLOTS"), 1);
        Assert.Equal(4, loaded.GetCurrentResultValue(Asset("SLOTS")));
    }
}
