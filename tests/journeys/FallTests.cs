using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.META;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class FallTests : Journey
{
    static Unit Unit => Units.Instance.CurrentUnit!;

    static float Breath => Unit.Stats.GetCurrentValue(BaseParameterType.POWER);

    static float Sword => Unit.Equipment.Slots.First(slot => slot.SOID == "WEAPON").ItemContainer!.Item.DurabiltyPercent;

    static bool Shows(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));

    static void Fall()
    {
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        WaitFor("the window", () => Shows("You have fallen"));
    }

    static void Stands(Vector3 place)
    {
        WaitFor("the player on their feet", () => Unit.WorldUnit?.Object.Get<WorldTarget>()!.isAlive == true);
        Assert.Equal(100, Unit.Stats.GetCurrentValue(BaseParameterType.HEALTH));
        Assert.True((Player.Position - place).Length() < 0.5f, $"{Player.Position} is not {place}");
    }

    [Fact]
    public void Whoever_falls_pays_and_begins_anew_or_gets_up_where_they_lie()
    {
        Open("CAMP");
        PlayerDeathLogic.SetLogic(PlayerInventoryDeathLogic.FULL_DROP, PlayerEquipmentDeathLogic.BROKE_HALF);
        Unit.Storage.Clear();
        Unit.Storage.Add(new ItemContainer(Content.Get<ItemSO>("SWORD")!, 1));
        var start = Player.Position;
        Walk(-2, -7);
        var place = Player.Position;
        Fall();
        Click("x1");
        Stands(place);
        Assert.Equal(1, Unit.Storage.Count);
        var worn = Sword;
        Fall();
        Assert.True(Shows("all that is in your bag is lost"));
        Click("Try again");
        Assert.True(Shows("Sword"));
        Click("Go on");
        Stands(start);
        Assert.Equal((0, worn / 2), (Unit.Storage.Count, Sword));
    }

    [Fact]
    public void Four_rolls_in_a_row_leave_one_out_of_breath()
    {
        Open("CAMP");
        var start = Player.Position;
        for (var roll = 1; roll <= 5; roll++)
        {
            var before = Breath;
            Tap(Key.SPACE);
            World.Run(0.5f);
            Assert.Equal(roll < 5, Breath < before);
        }
        Assert.True((Player.Position - start).Length() > 2);
        WaitFor("new strength", static () => Breath == 100, 10);
    }

    [Fact]
    public void New_levels_fill_the_health_and_say_what_has_grown()
    {
        Open("CAMP");
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 30);
        ProgressionSystem.AddExpirience(Unit, 210, withBonuses: true, withMulti: true);
        WaitFor("all health", () => Unit.Stats.GetCurrentValue(BaseParameterType.HEALTH) == 120);
        Assert.True(Shows("Health <color=green>+20</color> \r\nDamage <color=green>+10%</color>") && Shows("+210"));
        Assert.True(Shows("120 / 120"));
        WaitFor("the end of it", () => !Shows("+20</color>"));
    }

    [Fact]
    public void What_a_ring_teaches_is_told_once_and_so_is_the_level_that_comes_of_it()
    {
        Open("CAMP");
        Unit.Equipment.Get(EquipmentSlotSO.Get("RING"))!.Set(new(Content.Get<ItemSO>("RING")!, 1), silent: false);
        World.Run(0.5f);
        Unit.Stats.SetBase(BaseParameterType.EXPIRIENCE, 2);
        Unit.Stats.SetCurrent(BaseParameterType.HEALTH, 15);
        WaitFor("the level", static () => Shows("Health <color=green>+20</color>"));
        Assert.True(Shows("+5"));
    }

    [Fact]
    public void Whoever_leaves_the_game_fallen_finds_the_same_choice_again()
    {
        Open("CAMP");
        Unit.BuffsDebuffs.Add(Content.Get<BuffDebuffSO>("WELL_WATER")!);
        Fall();
        World.Run(2);
        App.NoticeQuit();
        World.Reset();
        Open("CAMP");
        WaitFor("the window", () => Shows("You have fallen"));
        Click("Try again");
        WaitFor("the player on their feet", () => Unit.WorldUnit?.Object.Get<WorldTarget>()!.isAlive == true);
        Assert.Equal(100, Unit.Stats.GetCurrentValue(BaseParameterType.HEALTH));
    }
}
