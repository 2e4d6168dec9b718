using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.STATE;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.WINDOWS;
using TESTS.GAME.ITEMS;

namespace TESTS.GAME.RPG;

public class HealingTests() : ItemTest("""
    BaseParameterSO: {HEALTH: , TIME: }
    BuffDebuffSO SALVE: {title: Salve, buffDebuffType: SINGLE, buffDebuffTimeType: TIMED, durationParameterSO: TIME, parameters: {TIME: 60}}
    Template BENCH: {META_UI_MedicWindow: }
    Template HEAL: {META_UI_NODE_MedicAction_Heal: {savedValueSO: COINS}}
    Template BUFF: {META_UI_NODE_MedicAction_Buff: {savedValueSO: COINS, buffDebuffCreator: {buffDebuffSO: SALVE}}}
    Template HALF: {META_UI_NODE_MedicHealNode: {healPercent: 0.5}}
    """)
{
    static SavedValueSO Coins => Asset<SavedValueSO>("COINS");
    static float Health => Me.Stats.GetCurrentValue(BaseParameterType.HEALTH);

    static void Be(float level, float health, float coins)
    {
        Me.Stats.SetCurrent(BaseParameterType.LEVEL, level);
        Me.Stats.SetBase(BaseParameterType.HEALTH, 100);
        Me.Stats.SetCurrent(BaseParameterType.HEALTH, health);
        Coins.SavedValue.Value = coins;
    }

    static T Row<T>(string template) where T : SceneComponent => Content.Get<Template>(template)!.Create().Get<T>()!;

    [Theory]
    [InlineData(4, 70, 300, 100, 0)]
    [InlineData(4, 70, 299, 70, 299)]
    [InlineData(0, 100, 5, 100, 5)]
    [InlineData(4, 120, 5, 120, 5)]       // more than there should be pays nobody
    public void All_health_comes_back_for_a_price_that_grows_with_the_level(float level, float health, float coins, float after, float left)
    {
        Be(level, health, coins);
        var row = Row<META_UI_NODE_MedicAction_Heal>("HEAL");
        row.Init(Me);
        row.UpdateInfo();
        row.OnButtonClick();
        Assert.Equal((after, left), (Health, Coins.Value));
    }

    [Fact]
    public void A_potion_drunk_meanwhile_is_not_paid_for()
    {
        Be(0, 50, 100);
        var row = Row<META_UI_NODE_MedicAction_Heal>("HEAL");
        row.Init(Me);
        row.UpdateInfo();
        Me.Stats.SetCurrent(BaseParameterType.HEALTH, 90);
        row.OnButtonClick();
        Assert.Equal((100, 80), (Health, Coins.Value));
    }

    [Fact]
    public void Offers_follow_the_health()
    {
        Be(0, 50, 0);
        var window = Row<META_UI_MedicWindow>("BENCH");
        window.OnInitEvent.Raised += unit => _told.Add($"{Healing.MissingHealth(unit!)}");
        window.Init(null);
        World.Step();
        Me.Stats.SetCurrent(BaseParameterType.HEALTH, 90);
        World.Step();
        World.Step();
        Assert.Equal(["50", "10"], _told);
    }

    [Theory]
    [InlineData(0, 2)]
    [InlineData(9, 20)]
    public void A_buff_is_sold_to_whoever_can_pay(float level, float price)
    {
        Be(level, 100, price - 1);
        var row = Row<META_UI_NODE_MedicAction_Buff>("BUFF");
        row.OnCanBuffEvent.Raised += () => _told.Add("can");
        row.OnCanNotBuffEvent.Raised += () => _told.Add("has");
        row.OnNoMoneyEvent.Raised += () => _told.Add("poor");
        row.OnActionEvent.Raised += row.UpdateInfo;
        row.Init(Me);
        row.UpdateInfo();
        row.OnButtonClick();
        Coins.SavedValue.Value++;
        row.OnButtonClick();
        Assert.Equal(("can poor can has", 0, true), (string.Join(" ", _told), Coins.Value, Me.BuffsDebuffs.Has(Asset<BuffDebuffSO>("SALVE"))));
    }

    [Theory]
    [InlineData(75, 12, 24)]        // a half goes to the even number
    [InlineData(99, 1, 2)]
    [InlineData(100, 0, 0)]
    public void A_part_of_it_has_its_own_price(float health, float expected, float price)
    {
        Be(0, health, 0);
        var row = Row<META_UI_NODE_MedicHealNode>("HALF");
        row.OnHealEvent.Raised += (healed, asked) => _told.Add($"{healed} for {asked}");
        row.Init(Me, 2);
        row.OnHealButtonClick();
        Assert.Equal([$"{expected} for {price}"], _told);
    }
}
