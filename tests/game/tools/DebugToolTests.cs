/*
 * Tries the developers' tools on a unit, a storage and a small scene. Tool puts a component on a
 * new object and can fill its private fields, as an editor would; the test then calls the methods
 * behind the tool's buttons and reads its Table, its events or the log. Most tools have to be
 * given their subject with Init before a button does anything.
 */
using ENGINE;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.RESOURCES;
using GAME.DEBUG;
using GAME.ITEMS.MODEL;
using GAME.META.DEBUG;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using TESTS.GAME.ITEMS;

namespace TESTS.GAME.TOOLS;

/// <summary>What developers look into while the game runs.</summary>
public class DebugToolTests : ItemTest
{
    readonly Unit _somebody;

    /// <summary>
    /// C# runs field initializers before the base constructor and this body after it, so here the
    /// lookup can rely on what the base class has set up.
    /// </summary>
    public DebugToolTests() => _somebody = new(GameResources.GetData<UnitSO>("WANDERER")!);

    static T Tool<T>() where T : SceneComponent, new() => SceneObject.Create("Tool").Add<T>();
    /// <summary>
    /// The call without arguments binds to the overload above, since C# prefers it to an empty
    /// params list. Fields are found by name, so renaming one in a tool breaks its test only at run
    /// time, with a null reference.
    /// </summary>
    static T Tool<T>(params (string Field, object Value)[] values) where T : SceneComponent, new()
    {
        var tool = Tool<T>();
        foreach (var (field, value) in values)
            typeof(T).GetField(field, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!.SetValue(tool, value);
        return tool;
    }

    static BaseParameterSO Parameter(string ID) => GameResources.GetData<BaseParameterSO>(ID)!;
    static string[] Said => [.. Log.Recent.Where(static line => line.Kind == LogKind.INFORMATION).Select(static line => line.Text)];

    [Fact]
    public void Numbers_are_shown_in_their_layers_and_changed()
    {
        var tool = Tool<DEBUG_StatsDebug>(("_baseParameterSO", Parameter("ARMOR")), ("_value", 2f));
        tool.AddBase();
        Assert.Empty(tool.Table);
        tool.Init(_somebody.Stats);
        Assert.Equal(1, tool.Get(Parameter("SLASH_DAMAGE"))!.currentValue);
        // Each press moves one layer by the _value of 2 and leaves the other three alone: base
        // +2+2-2 = 2, current +2-2-2 = -2, temporary base 6-2 = 4, temporary current 8-2 = 6.
        Action[] buttons = [tool.AddBase, tool.AddBase, tool.SubBase, tool.AddCurrent, tool.SubCurrent, tool.SubCurrent, tool.AddBaseTemp, tool.AddBaseTemp, tool.AddBaseTemp, tool.SubBaseTemp,
            tool.AddCurrentTemp, tool.AddCurrentTemp, tool.AddCurrentTemp, tool.AddCurrentTemp, tool.SubCurrentTemp];
        Array.ForEach(buttons, static press => press());
        var row = Assert.Single(tool.Table, static row => row.baseParameterSO.ID == "ARMOR");
        Assert.Equal((2, -2, 4, 6), (row.baseValue, row.currentValue, row.baseTempValue, row.currentTempValue));
        _somebody.Stats!.SetCurrent(Parameter("ARMOR"), 9);
        // A change made past the tool shows up in its table only with the next frame.
        World.Step();
        Assert.Equal(9, tool.Get(Parameter("ARMOR"))!.currentValue);
    }

    [Fact]
    public void Buffs_are_given_and_exactly_the_chosen_one_is_taken()
    {
        var (tool, fire) = (Tool<DEBUG_WorldBuffsDebuffs>(), new BuffDebuffSO { Name = "FIRE" });
        var chosen = new List<BuffDebuff>();
        tool.OnBuffDebuffRowSelectedEvent.Raised += chosen.Add;
        tool.Init(_somebody);
        tool.AddBuffDebuff(fire);
        tool.AddBuffDebuff(fire);
        // Both rows are picked up before the removal changes the table. The buffs come from the
        // same asset, so only the instance in the row tells which one to take.
        var (first, second) = (tool.Table[0], tool.Table[1]);
        second._callbackAction(second._buffDebuff, DEBUG_WorldBuffsDebuffs.BuffDebuffRowActionType.SELECT);
        second._callbackAction(second._buffDebuff, DEBUG_WorldBuffsDebuffs.BuffDebuffRowActionType.REMOVE);
        Assert.Same(second._buffDebuff, Assert.Single(chosen));
        Assert.Same(first._buffDebuff, Assert.Single(tool.Table)._buffDebuff);
        tool.RemoveBuffDebuff(fire);
        Assert.Empty(tool.Table);
    }

    [Fact]
    public void What_is_worn_and_what_lies_in_a_chest_is_listed()
    {
        var worn = Tool<DEBUG_WorldEquipment>();
        worn.Init(_somebody.Equipment!);
        // Slots are listed even when nothing is worn in them; the item of such a row is null.
        Assert.Equal(["HAND", "BACK", "WAIST", "SHEATH"], worn.Table.Select(static row => row.equipmentSlotSO!.ID));
        Assert.Null(worn.Table[0].itemSO);

        GameLog.Init(GameLogType.FULL);
        var chest = Tool<DEBUG_WorldStorage>(("_generatedItem", new GeneratedItemContainer(GameResources.GetData<ItemSO>("PELT")!, 3)));
        chest.Init("");
        chest.AddItem();
        Assert.Empty(chest.Table);
        Assert.Contains("DEBUG: WorldStorage:  - is not found in services!", Log.Recent.Select(static line => line.Text));
        // Registering lets the tool find the storage by its ID; with the empty ID above, AddItem
        // only wrote to the log. Each press moves 3 pelts, so two give 6 and taking once leaves 3.
        chest.Init(new Storage("CHEST", 4, register: true).ID);
        chest.AddItem();
        chest.AddItem();
        Assert.Equal(("Pelt", 6f), (chest.Table[0].name, chest.Table[0].amount));
        chest.SubtractItem();
        Assert.Equal(3, chest.Table[0].amount);
    }

    [Theory]
    [InlineData(0f, 1)]
    [InlineData(0.25f, 26)]
    [InlineData(-0.25f, 26)]
    [InlineData(1f, 100)]
    public void A_chance_is_rolled_many_times_over(float chance, int percent)
    {
        var tool = Tool<DEBUG_SpawnChanceDebug>(("_spawnChance", chance), ("_sequanceCount", 20000));
        tool.InitSeed();
        tool.InvokeSequance();
        // The bound itself counts as a hit, so with whole rolls from 0 a chance of 0.25 takes 0 to
        // 25, which is 26 in a hundred, and a chance of 0 still takes one. The sign is dropped,
        // and dividing by 200 turns hits out of 20000 into percent.
        var positive = tool.resultChances.Count(roll => Math.Abs(chance) * 100 >= roll);
        Assert.InRange(positive / 200f, percent - 1.5f, percent + 1.5f);
        Assert.Equal($"Chance: {chance} - Positive/Negative: {positive} ({100f * positive / 20000}%)/{20000 - positive} ({100 - 100f * positive / 20000}%)", Said[^1]);
    }

    [Fact]
    public void A_click_says_what_it_hits_and_how_that_lies()
    {
        Tool<DEBUG_RaycastClick>(("_layerMask", LayerMask.All));
        var eye = SceneObject.Create("Eye");
        eye.Position = new(0, 10, 0);
        // Turned to look straight down, so a click in the middle of the window meets the top of
        // the box at height 1.
        eye.Rotation = Maths.Euler(90, 0, 0);
        eye.Add<Camera>();
        SceneObject.Create("Ground").Add<BoxCollider>().Size = new(10, 2, 10);
        World.Step();
        Input.Click(Window.Size / 2);
        World.Run(0.1f);
        Assert.Matches(@"^HIT: Ground \(angle: .* angle v\.p\.: .*, angle b\.t\.p\.: -90, angle s\.:.*\) - rot: <0, 0, 0>$", Assert.Single(Said, static line => line.StartsWith("HIT")));
        Assert.Equal(2, DebugLines.Current.Count);
    }

    [Fact]
    public void The_strength_of_a_thing_is_told_unless_chance_gives_none()
    {
        var sword = GameResources.GetData<ItemSO>("SWORD")!;
        // The chance of 0 has to come first: both calls write to the same log, and the line from
        // the second would spoil the check that there is none.
        Tool<META_DEBUG_GameBalance>(("_generatedItemContainer", new GeneratedItemContainer(sword, 1, 0))).GetItemBalance();
        Assert.DoesNotContain(Said, static line => line.Contains("BALANCE"));
        Tool<META_DEBUG_GameBalance>(("_generatedItemContainer", new GeneratedItemContainer(sword, 1))).GetItemBalance();
        Assert.Contains(Said, static line => line.StartsWith("--------BALANCE"));
    }
}
