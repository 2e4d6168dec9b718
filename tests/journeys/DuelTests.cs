using ENGINE;
using ENGINE.INPUT;
using GAME.CORE.EVENTS;
using GAME.ITEMS.EQUIPMENT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class DuelTests : Journey
{
    [Fact]
    public void Whoever_beats_their_own_likeness_is_paid_once_and_has_no_more_than_they_had()
    {
        Open("DUEL");
        var (me, coins) = (Units.Instance.CurrentUnit!, Coins);
        var things = me.Storage.Sum(static stack => stack.Amount);
        me.Stats.SetCurrent(BaseParameterType.HEALTH, 60);
        Click("Yourself");
        var other = Foes.Single().Object.Get<WorldUnit>()!.Unit!;
        GameEventsSystem.Listen<EVENT_OnUnitSpecializationExpirience>(World.Life, gain => Assert.Contains(gain.source, me.Specializations.Items));
        var learned = 0f;
        GameEventsSystem.Listen<EVENT_OnUnitExpirience>(World.Life, gain => learned += gain.expirience);
        Assert.InRange(other.Stats.GetCurrentValue(BaseParameterType.HEALTH), 60, 62);
        World.Run(1);
        Assert.Equal(coins, Coins);
        me.Stats.SetCurrent(BaseParameterType.HEALTH, 1000);
        Fight("the other", static () => Foes.Count == 0, 40);
        WaitFor("the pay", () => Coins == coins + 10);
        World.Run(3);
        Assert.Equal((coins + 10, things, 15, me), (Coins, me.Storage.Sum(static stack => stack.Amount), learned, Units.Instance.CurrentUnit));
        Assert.NotNull(me.Equipment.Get(Asset<EquipmentSlotSO>("WEAPON"))!.ItemContainer);
    }

    [Fact]
    public void A_friends_likeness_is_called_out_and_fought_in_the_ring()
    {
        Open("VIEWER_PAGE");
        Click("Fight their likeness");
        WaitFor("the ring", static () => Scenes.CurrentName == "RING" && Units.Instance.CurrentUnit?.WorldUnit is not null && Foes.Count == 1);
        var coins = Coins;
        Assert.Equal("Ada", Foes.Single().Object.Get<WorldUnit>()!.Unit!.Info.Name);
        Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 1000);
        Fight("the likeness", static () => Foes.Count == 0, 40);
        WaitFor("the pay", () => Coins == coins + 10);
        Walk(0, -9);
        Input.Press(Key.S);
        WaitFor("the camp", static () => Scenes.CurrentName == "CAMP", 10);
    }
}
