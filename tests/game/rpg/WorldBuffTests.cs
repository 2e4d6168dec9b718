/*
 * Exercises timed buffs on a unit together with the body that shows them in the world. The
 * constructor loads the content, creates the pool of shown buffs, registers one unit and binds a
 * body to it, in that order because each step looks up what the earlier ones made. The tests then
 * add buffs to the unit, let world time run, and compare the unit's items, the body's children and
 * the log of started skills.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.RESOURCES;
using GAME.CORE.SAVES;
using GAME.RPG.COMBAT;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class WorldBuffTests : WorldTest
{
    readonly Unit _unit;
    readonly SceneObject _body;
    readonly List<string> _used = [];

    public WorldBuffTests()
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        Written.Load("""
            BaseParameterSO: [TIME]
            Template RUN: {WorldSkill: }
            SkillSO BURN: {prefab: RUN, rootNode: [SKILL_End: ]}
            BuffDebuffSO _TIMED: {buffDebuffTimeType: TIMED, durationParameterSO: TIME}
            BuffDebuffSO from _TIMED:
              FIRE: {skillSO: BURN, parameters: {TIME: 2}}
              EMBER: {buffDebuffType: SINGLE, parameters: {TIME: 2}}
              FLASH:
            BuffDebuffSO: [IRON]
            UnitSO SOMEBODY:
            Template BODY:
              WorldUnit:
              WorldBuffDebuffSkillInitializer:
              WorldBuffsDebuffs: {OnBuffDebuffAddEvent: WorldBuffDebuffSkillInitializer.InvokeStart}
            Template SHOWN: {WorldBuffDebuff: }
            Template POOL: {WorldBuffDebuffPoolManager: {template: SHOWN}}
            Template WELL: {WorldBuffDebuffHandler: {buffDebuffSO: FIRE, isDirectBuffDebuff: true, unitSO: SOMEBODY}}
            """);
        Create("POOL");
        _unit = new Unit(GameResources.GetData<UnitSO>("SOMEBODY")!, "SOMEBODY", register: true);
        // Yields entries such as "BURN FIRE", so the log shows how often a buff has started its
        // skill, and not just that it did.
        _unit.Skills.OnSkillUseEvent += (skill, data) => _used.Add($"{skill.SOID} {data.Get<BuffDebuff>("BUFFDEBUFF")!.SOID}");
        _body = Embody();
    }

    static SceneObject Create(string template) => Content.Get<Template>(template)!.Create();
    static BuffDebuffSO Buff(string ID) => GameResources.GetData<BuffDebuffSO>(ID)!;

    SceneObject Embody()
    {
        // The body gets its unit first, because the buff display is then initialised from that
        // WorldUnit.
        var body = Create("BODY");
        body.Get<WorldUnit>()!.Init(null, _unit);
        body.Get<WorldBuffsDebuffs>()!.Init(body.Get<WorldUnit>());
        return body;
    }

    [Fact]
    public void Time_is_counted_on_the_body_and_ends_the_buff()
    {
        foreach (var ID in new[] { "FIRE", "EMBER", "FLASH", "IRON" })
            _unit.BuffsDebuffs.Add(Buff(ID));
        Assert.Equal(4, _body.Children.Count);
        World.Run(1);
        // EMBER is SINGLE: the second one neither adds an item nor prolongs the first. FLASH,
        // timed but without a TIME, is already gone by now.
        _unit.BuffsDebuffs.Add(Buff("EMBER"));
        Assert.Equal(["FIRE", "EMBER", "IRON"], _body.Children.Select(shown => shown.Name));
        World.Run(0.95f);
        Assert.Equal(3, _unit.BuffsDebuffs.Items.Count);
        // 1 + 0.95 + 0.1 = 2.05 s, just past the 2 s of FIRE and EMBER. Only IRON, which has no
        // time type, is left.
        World.Run(0.1f);
        Assert.Equal("IRON", Assert.Single(_unit.BuffsDebuffs.Items).SOID);
        _unit.BuffsDebuffs.Clear();
        Assert.Empty(_body.Children);
        Assert.Equal(["BURN FIRE"], _used);
    }

    [Fact]
    public void No_body_no_countdown_and_another_body_counts_on()
    {
        var fire = _unit.BuffsDebuffs.Add(Buff("FIRE"));
        World.Run(0.5f);
        _body.SetActive(false);
        World.Run(5);
        // The 5 s without an active body cost nothing: 2 - 0.5 = 1.5.
        Assert.Equal(1.5f, fire.CurrentDuration, 0.05f);
        _body.SetActive(true);
        World.Run(0.5f);
        Assert.Equal(1, fire.CurrentDuration, 0.05f);
        var other = Embody();
        World.Run(0.5f);
        // With two bodies for one unit only the newer counts: 1 - 0.5 = 0.5. If both counted,
        // nothing would be left.
        Assert.Equal(0.5f, fire.CurrentDuration, 0.05f);
        Assert.Equal((0, 1), (_body.Children.Count, other.Children.Count));
        Assert.Equal(["BURN FIRE"], _used);

        // A body that comes back from its pool in the same frame shows the buff anew, and only once.
        other.SetActive(false);
        other.EndUse();
        other.SetActive(true);
        other.Get<WorldBuffsDebuffs>()!.Init(other.Get<WorldUnit>());
        World.Run(0.1f);
        other.Get<WorldBuffsDebuffs>()!.Init(other.Get<WorldUnit>());
        Assert.Equal(["BURN FIRE", "BURN FIRE"], _used);
        // Disposing the body's display also takes the buffs from the unit itself.
        other.Get<WorldBuffsDebuffs>()!.Dispose();
        Assert.Empty(_unit.BuffsDebuffs.Items);
    }

    [Fact]
    public void The_scene_gives_takes_and_asks()
    {
        var (well, told) = (Create("WELL").Get<WorldBuffDebuffHandler>()!, new List<string>());
        well.OnHasBuffDebufFalseEvent.Raised += () => told.Add("none");
        well.OnBuffDebufTimeLeftEvent.Raised += seconds => told.Add($"{seconds}");
        // No time runs here, so the second question hears the full 2 s. Two additions less one
        // removal leave one FIRE.
        well.Has();
        well.Add();
        well.Add();
        well.Has();
        well.Remove();
        Assert.Single(_unit.BuffsDebuffs.Items);
        Assert.Equal(["none", "2"], told);
    }
}
