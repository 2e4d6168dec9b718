using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.USE;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.SKILLS;
using GAME.RPG.UNIT;

namespace TESTS.GAME.ITEMS;

/// <summary>The power fails ten seconds after something that nobody would like to do again: it is there at the next start.</summary>
public class WorthSavingTests : ItemTest
{
    public WorthSavingTests() : base("""
        Template SAVES: {SaveSystemManager: }
        PropertySO SET:
        ProgressionSO GROWTH: {progressionData: [{level: 1, expirience: 10}, {level: 2, expirience: 20}]}
        StatisticsSO: [BLOWS]
        SkillSO WEARS from _SKILL: {rootNode: [EQUIPMENT_EquipmentItemParameterChange: {equipmentSlotSO: HAND, statsChanger: {baseParameterValueType: CURRENT, source_baseParameterSO: DURABILITY, mathAction: SUBTRACT, recieverValueType: VALUE, recieverValue: 1}}, SKILL_End: ]}
        UnitSO HERO from _SOMEBODY: {progressionSO: GROWTH, parameters+: {LEVEL: 0, EXPIRIENCE: 0}}
        """)
    {
        Content.Get<Template>("SAVES")!.Create();
        Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("HERO"), "PLAYER", register: true);
        Slot.Set(New("SWORD"), silent: false);
        Me.Storage.Add(New("GEM"));
        World.Run(6);
    }

    static EquipmentSlot Slot => Me.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!;

    public static readonly TheoryData<string, Action, Func<bool>> Deeds = new()
    {
        { "a thing found", () => Me.Storage.Add(New("PELT", 3)), () => Me.Storage.GetAmount(Kind("PELT")) == 3 },
        { "gear taken off", () => Slot.Unset(silent: false), () => Slot.IsEmpty },
        { "a gem set", SetGem, () => !Slot.Worn!.Item.Sockets.Items[0].IsEmpty },
        { "a level gained", () => ProgressionSystem.AddExpirience(Me, 12, withBonuses: false), () => Me.Stats.GetBaseValue(BaseParameterType.LEVEL) == 1 },
        { "some experience", () => ProgressionSystem.AddExpirience(Me, 3, withBonuses: false), () => Me.Stats.GetCurrentValue(BaseParameterType.EXPIRIENCE) == 3 },
        { "a deed", () => Asset<StatisticsSO>("BLOWS").AddValue(1), () => Asset<StatisticsSO>("BLOWS").Get()?.Value == 1 },
        { "wear", Strike, () => Slot.Worn!.Item.CurrentDurability == 99 },
        { "a skill learned", () => Me.Skills.Add(Asset<SkillSO>("SLASH")), () => Me.Skills.Get(Asset<SkillSO>("SLASH")) is not null },
    };

    [Theory, MemberData(nameof(Deeds), DisableDiscoveryEnumeration = true)]
    public void Ten_seconds_later_it_lies_on_the_disk(string deed, Action happens, Func<bool> isKept)
    {
        happens();
        World.Run(10);
        PlayerData.LoadData();
        Assert.True(isKept(), deed);
        Assert.Empty(Errors);
    }

    static void Strike()
    {
        var data = new Structure();
        data.Set(StructureKey.SOURCE, Me);
        SceneObject.Create("Stroke").Add<WorldSkill>().Init(new(Asset<SkillSO>("WEARS")), data);
    }

    static void SetGem()
    {
        var (gem, set) = (Me.Storage.GetByType(Kind("GEM"))[0], Asset<PropertySO>("SET"));
        gem.Item.Propertys.Add(set);
        gem.Item.Propertys.Add(Asset<PropertySO>("BLESSED"));
        Slot.Worn!.Item.Propertys.Add(Asset<PropertySO>("BLESSED"));
        Assert.True(new Attachments(Asset<PropertySO>("STEEL"), set, null, null, [Asset<PropertySO>("BLESSED")]).Put(gem, Slot.Worn!, Slot.Worn!.Item.Sockets.Items[0]));
    }
}
