/*
 * Checks that parts of the HUD show the right numbers and follow them: buffs, lockpick tries, trap
 * time, a notification badge, a level-up window, chances and prices. The constructor loads the
 * content and registers the unit WANDERER as PLAYER. A test gets a part from Open, binds it with
 * Init, and then reads rows, fill amounts and texts, often after changing the unit or letting time
 * pass. What is shown depends on the YAML templates as much as on the classes, because handlers
 * such as OnInitEvent are wired there.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.WINDOWS;

public class BattleHudTests : WorldTest
{
    readonly Unit _unit;

    public BattleHudTests()
    {
        // Some values are edge cases on purpose: 2.9 tries, a HEALTH of 0 in HASTE, TIME without a
        // title, ARMOR as the range 2..4. The strip of buffs has clearNodesType: INACTIVE, so a
        // row no longer needed is hidden and not removed.
        Written.Load("""
            BaseParameterSO: [LOCKPICK_ATTEMPS, TRAP_TIME, LEVEL, EXPIRIENCE, TIME]
            BaseParameterSO HEALTH: {title: Health}
            BaseParameterSO ARMOR: {title: Armour}
            BuffDebuffSO:
              HASTE: {title: Haste, buffDebuffTimeType: TIMED, durationParameterSO: TIME, parameters: {HEALTH: 0, ARMOR: 5, TIME: 8}}
              OATH: {title: Oath}
            SpecializationSO: {SMITH: {parameters: {LEVEL: 0}}, COOK: {parameters: {LEVEL: 0}}}
            UnitSO WANDERER: {parameters: {LOCKPICK_ATTEMPS: 2.9, TRAP_TIME: 10}, specializations: [SMITH, COOK]}
            ProgressionSO GROWTH: {progressionData: {2: {parameters: {HEALTH: 50, ARMOR: 2..4}}}}
            SavedValueSO GOLD: {title: Gold}
            ItemSO HORN: {title: Horn, priceStruct: {currency: {GOLD: 1500}, items: {HORN: 2}}}
            Template BUFF:
              UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_PANEL_BuffDebuffNode.Init, OnShowEvent: this.SetActive(true), OnHideEvent: this.SetActive(false)}
              META_UI_PANEL_BuffDebuffNode: {image_Icon: Image, bar: BarFill}
              Image:
              BarFill: {fill: Image}
            Template INFO:
              UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_NODE_BuffDebuffInfoNode.Init}
              META_UI_NODE_BuffDebuffInfoNode: {icon: Image, text: /Text, text_Timer: /Timer, valueColor: ff0000}
              Image:
              /Text: {LocalizationText: {text: "{0}"}, Label: }
              /Timer: {LocalizationText: {text: "{0}"}, Label: }
            Template TRY: {UI_SCROLLNODE_CommonNodeUI: }
            Template COST:
              UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: UI_NODE_CommonPriceNode.Init}
              UI_NODE_CommonPriceNode: {text_PriceValueText: LocalizationText}
              LocalizationText: {text: "{0}"}
              Label:
            Template HUD:
              /Buffs:
                META_UI_PANEL_BuffsDebuffs: {scrollView: ScrollView, OnInitEvent: META_UI_PANEL_BuffsDebuffs.UpdateInfo(), OnBuffDebuffShowInfoEvent: /Infos.META_UI_PANEL_BuffDebuffInfo.Init}
                ScrollView: {container: this, templateNode: BUFF, clearNodesType: INACTIVE}
              /Infos: {META_UI_PANEL_BuffDebuffInfo: {scrollView: ScrollView}, ScrollView: {container: this, templateNode: INFO}}
              /Tries:
                META_UI_PANEL_LockpickAttemps: {scrollView: ScrollView, OnInitEvent: META_UI_PANEL_LockpickAttemps.UpdateInfo()}
                ScrollView: {container: this, templateNode: TRY}
              /Trap: {META_UI_PANEL_TrapTime: {bar: BarFill}, BarFill: {fill: Image}, Image: }
              /Badge: {META_UI_SpecializationNotificationHandler: {OnShowEvent: /Mark.SetActive(true), OnHideEvent: /Mark.SetActive(false)}, /Mark: }
              /Level:
                META_UI_NewLevelWindow: {text_LevelNumber: /Number, text_NewParameters: /Grown}
                /Number: {LocalizationText: {text: "{0}"}, Label: }
                /Grown: {LocalizationText: {text: "{0}"}, Label: }
              /May: {META_UI_NODE_DropItemNode: {image_Icon: Image, text_Text: LocalizationText}, Image: , LocalizationText: {text: "{0} %"}, Label: }
              /Price:
                UI_PANEL_CommonPriceView: {scrollView: ScrollView, OnInitEvent: UI_PANEL_CommonPriceView.UpdateInfo()}
                ScrollView: {container: this, templateNode: COST}
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        _unit = Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("WANDERER"), "PLAYER", register: true);
    }

    /// <summary>
    /// Each call creates a whole new HUD, so a second part of the same one has to be found through
    /// Object.Parent.
    /// </summary>
    static T Open<T>() where T : class => Content.Get<Template>("HUD")!.Create().GetBelow<T>()!;
    static string Text(SceneObject part) => part.Get<Label>()!.Text;

    /// <summary>
    /// 0.3f times 100 can come out as 30.000002 in float arithmetic, which must not reach the text;
    /// a real fraction such as 12.5 has to stay.
    /// </summary>
    [Theory]
    [InlineData(0.3f, "30 %")]
    [InlineData(0.125f, "12.5 %")]
    public void A_chance_is_a_plain_number(float chance, string text)
    {
        var row = Open<META_UI_NODE_DropItemNode>();
        row.Init(new GeneratedItemContainer(Asset<ItemSO>("HORN"), 1, chance));
        Assert.Equal(text, Text(row.Object));
    }

    [Fact]
    public void Buffs_run_out_without_new_rows()
    {
        var strip = Open<META_UI_PANEL_BuffsDebuffs>();
        strip.Init(_unit);
        strip.OnShowInfoButtonClick();
        _unit.BuffsDebuffs.Add(Asset<BuffDebuffSO>("OATH"));
        var haste = _unit.BuffsDebuffs.Add(Asset<BuffDebuffSO>("HASTE"));
        strip.OnShowInfoButtonClick();
        // A copy of the rows as they are now, to prove below that the countdown reuses these very
        // objects.
        var rows = strip.Object.Children.ToArray();
        haste.CurrentDuration = 2;
        World.Step();
        // OATH has no duration and shows 0; HASTE has 2 of 8 left, which is 0.25.
        Assert.Equal([0, 0.25f], rows.Select(row => row.Get<Image>()!.FillAmount));
        Assert.Equal(rows, strip.Object.Children);
        var infos = strip.Object.Parent!.Find("Infos")!.Children;
        // HEALTH is left out because it is 0, and TIME has no title, so its line begins with the
        // colon.
        Assert.Equal("<color=#FFFFFFFF>Haste</color> \r\n Armour:  <color=#FF0000FF>5</color> \r\n:  <color=#FF0000FF>8</color> \r\n", Text(infos[1].Find("Text")!));
        Assert.Equal([" ", "2"], infos.Select(row => Text(row.Find("Timer")!)));
        // The buff ends while the strip is hidden. Shown again, the strip must catch up, with the
        // row of HASTE inactive but still there.
        strip.Object.SetActive(false);
        _unit.BuffsDebuffs.Remove(haste);
        strip.Object.SetActive(true);
        Assert.Equal([true, false], strip.Object.Children.Select(row => row.ActiveSelf));
    }

    [Fact]
    public void Tries_and_time_follow_the_numbers_of_the_unit()
    {
        var tries = Open<META_UI_PANEL_LockpickAttemps>();
        tries.Init(_unit);
        // 2.9 is cut down to 2, not rounded to 3.
        Assert.Equal(2, tries.Object.Children.Count);
        _unit.Stats.GetCurrent(BaseParameterType.LOCKPICK_ATTEMPS)!.Value = 3;
        // The rows follow the new value at once, with no World.Step in between.
        Assert.Equal(3, tries.Object.Children.Count);
        var trap = tries.Object.Parent!.GetBelow<META_UI_PANEL_TrapTime>()!;
        trap.Init(_unit);
        World.Run(2.5f);
        // 2.5 of 10 have run off, which leaves a fill of 7.5 / 10. The tolerances allow for time
        // that advances in steps.
        Assert.Equal(7.5f, _unit.Stats.GetCurrentValue(BaseParameterType.TRAP_TIME), 0.05f);
        Assert.Equal(0.75f, trap.Object.Get<Image>()!.FillAmount, 0.01f);
    }

    [Fact]
    public void The_badge_stays_until_all_that_is_new_was_seen()
    {
        var (smith, cook) = (_unit.Specializations.Items[0].Notification, _unit.Specializations.Items[1].Notification);
        smith.Flag = true;
        var badge = Open<META_UI_SpecializationNotificationHandler>();
        var mark = badge.Object.Find("Mark")!;
        // The flag of smith was raised before the badge existed, so Init has to look at the
        // present state and not wait for a change.
        badge.Init();
        Assert.True(mark.ActiveSelf);
        cook.Flag = true;
        // cook is raised before smith is lowered, so at no moment are both down and the mark must
        // stay.
        smith.Flag = false;
        Assert.True(mark.ActiveSelf);
        cook.Flag = false;
        Assert.False(mark.ActiveSelf);
    }

    [Fact]
    public void A_new_level_says_what_has_grown_and_a_price_what_it_takes()
    {
        var window = Open<META_UI_NewLevelWindow>();
        var data = new Structure();
        // The window takes the level-up event from the DATA entry. GROWTH has a row for level 2
        // alone, hence that level.
        data.Set(StructureKey.DATA, new EVENT_OnUnitLevelUp(_unit, Asset<ProgressionSO>("GROWTH").GetByLevel(2)!, 2));
        window.Init(data);
        Assert.Equal("2", Text(window.Object.Find("Number")!));
        // A range in the content, 2..4, is shown as +2-4, and a single value as +50.
        Assert.Equal("Health <color=green>+50</color> \r\nArmour <color=green>+2-4</color> \r\n", Text(window.Object.Find("Grown")!));
        var price = window.Object.Parent!.GetBelow<UI_PANEL_CommonPriceView>()!;
        price.Init(Asset<ItemSO>("HORN").PriceStruct);
        // Currency comes before items. 1500 is shortened to 1.5K, while the 2 horns stay a plain
        // count.
        Assert.Equal(["1.5K", "2"], price.Object.Children.Select(Text));
    }
}
