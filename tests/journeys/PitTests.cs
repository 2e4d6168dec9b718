using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.ITEMS.EQUIPMENT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class PitTests : Journey
{
    [Fact]
    public void The_pit_has_a_champion_who_fights_wolves_and_tells_of_it()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("PIT")!);
        WaitFor("the champion in a helmet", static () => Bodies("PIT_CHAMPION").Any(static body => !body.Equipment!.Get(EquipmentSlotSO.Get("HEAD"))!.IsEmpty));
        WaitFor("a wolf", static () => Bodies("WOLF").Any());
        WaitFor("a wolf that falls", static () => Bodies("WOLF").Any(static wolf => wolf.Stats!.GetCurrentResultValue(BaseParameterType.HEALTH) <= 0), 40);
        WaitFor("the news", static () => Scenes.FindAll<Label>().Any(static label => label.Text.Contains("wolves came")), 60);
        WaitFor("the next champion", static () => Bodies("PIT_CHAMPION").Any());
    }

    static IEnumerable<WorldUnit> Bodies(string kind) => Scenes.FindAll<WorldUnit>().Where(body => body.IsOut && body.UnitSO?.ID == kind);
}
