/*
 * Drives the panels that show a unit's specializations and sell their parameter steps, on content
 * written out in the constructor. xUnit builds the class anew for each test, so that set-up runs
 * before every one of them. Two tests fill the panels through Init, act through ProgressionSystem
 * or the buy button, and read back labels, fill amounts, the GOLD value and the storage. The last
 * one leaves the window alone and checks what Unit.Renew puts back into a unit whose
 * specializations, levels and experience have been damaged by hand.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.WINDOWS;

public class CharacterWindowTests : WorldTest
{
    /// <summary>
    /// The same object as Units.Instance.CurrentUnit. The purchase panel is never handed a unit,
    /// yet the scroll it takes comes out of this one's storage.
    /// </summary>
    readonly Unit _unit;
    readonly SceneObject _window;

    public CharacterWindowTests()
    {
        // Content comes first because the unit and the window are both built from it. FENCER
        // starts at LEVEL 2 of three, and the steps of its first level differ in price on purpose:
        // the first needs gold and a SCROLL, the second gold alone, and the third far more gold
        // than the 6000 at hand.
        Written.Load("""
            BaseParameterSO: [LEVEL, EXPIRIENCE, STORAGE_SLOT]
            BaseParameterSO DAMAGE: {title: Damage}
            SavedValueSO GOLD: {title: Gold, initValue: 6000}
            ItemSO SCROLL: {title: Scroll}
            SpecializationSO:
              FIRST: {sortingIndex: 1, parameters: {LEVEL: 0, EXPIRIENCE: 0}}
              LAST: {sortingIndex: 5, parameters: {LEVEL: 0, EXPIRIENCE: 0}}
              FENCER:
                sortingIndex: 3
                parameters: {LEVEL: 2, EXPIRIENCE: 0}
                levels:
                  1:
                    expirience: 10
                    parameters:
                    - parameterSO: DAMAGE
                      operationType: SUBTRACT
                      levels: {1: {value: 0.125, price: {currency: {GOLD: 2500}, items: {SCROLL: 1}}}, 2: {value: 1, price: {currency: {GOLD: 3500}}}, 3: {value: 1, price: {currency: {GOLD: 1200000}}}}
                  2: {expirience: 20, parameters: {DAMAGE: {1: {value: 1}}}}
                  3: {expirience: 40, parameters: {DAMAGE: {1: {value: 1}}}}
            UnitSO WANDERER: {parameters: {STORAGE_SLOT: 5}, specializations: [FIRST, LAST, FENCER]}
            Template _TEXT: {LocalizationText: {text: "{0}"}, Label: }
            Template CALLING:
              UI_TREENODE_CommonNodeUI: {OnInitEvent: META_UI_NODE_SpecializationParentNode.Init}
              META_UI_NODE_SpecializationParentNode: {image_Icon: Image, text_LevelText: /A, text_LevelExpirienceText: /B, bar_Expirience: BarFill}
              Image:
              BarFill: {fill: Image}
              /A from _TEXT:
              /B from _TEXT: {LocalizationText: {text: "{0}/{1}"}}
            Template GIVES: {UI_TREENODE_CommonNodeUI: }
            Template LEVEL:
              UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_NODE_SpecializationUpgradeNode.Init}
              META_UI_NODE_SpecializationUpgradeNode:
                text_LevelNumber: /Number
                bar_LevelExpirience: BarFill
                scrollView_ParametersUpgrade: /Steps
                OnInitEvent: META_UI_NODE_SpecializationUpgradeNode.UpdateInfo()
                OnOpenedEvent: /Steps.SetActive(true)
                OnClosedEvent: /Steps.SetActive(false)
              Image:
              BarFill: {fill: Image}
              /Number from _TEXT:
              /Steps: {ScrollView: {container: this, templateNode: STEP}}
            Template STEP:
              UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_NODE_SpecializationParameterUpgradeNode.Init}
              META_UI_NODE_SpecializationParameterUpgradeNode: {image_Icon: Image, text_LevelText: /Text}
              Image:
              /Text from _TEXT: {LocalizationText: {text: "{0}/{1}"}}
            Template WINDOW:
              /Tree:
                META_UI_PANEL_SpecializationTree: {treeView: TreeView, OnInitEvent: META_UI_PANEL_SpecializationTree.UpdateInfo()}
                TreeView: {container: this, templateGroupNode: CALLING, templateNode: GIVES}
              /Levels:
                META_UI_PANEL_SpecializationUpgrade: {scrollView: ScrollView, OnInitEvent: META_UI_PANEL_SpecializationUpgrade.UpdateInfo()}
                ScrollView: {container: this, templateNode: LEVEL}
              /Lesson:
                META_UI_PANEL_SpecializationPurchase:
                  image_Icon: Image
                  text_Name: /Name
                  text_Value: /Value
                  text_TotalValue: /Total
                  text_Price: /Price
                  OnInitEvent: META_UI_PANEL_SpecializationPurchase.UpdateInfo()
                  OnBuyTrueEvent: META_UI_PANEL_SpecializationPurchase.UpdateInfo()
                Image:
                /Name from _TEXT:
                /Value from _TEXT:
                /Total from _TEXT:
                /Price from _TEXT:
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        _unit = Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("WANDERER"), "PLAYER", register: true);
        _window = Content.Get<Template>("WINDOW")!.Create();
    }

    /// <summary>
    /// Looked up at each use, so after Renew it gives whatever the unit holds then. It relies on
    /// FENCER being among the unit's specializations.
    /// </summary>
    Specialization Fencing => _unit.Specializations.Get(Asset<SpecializationSO>("FENCER"))!;

    /// <summary>
    /// Specializations are expected by falling sortingIndex: LAST 5, FENCER 3, FIRST 1, which is
    /// not the order WANDERER lists them in.
    /// </summary>
    [Fact]
    public void Callings_stand_in_their_order_and_levels_are_full_begun_or_shut()
    {
        _window.GetBelow<META_UI_PANEL_SpecializationTree>()!.Init(_unit);
        Assert.Equal(["LAST", "FENCER", "FIRST"], _unit.Specializations.Items.Select(static calling => calling.SOID));
        // Has to come before the upgrade panel's Init, since the rows take their fill from the
        // experience at that moment.
        ProgressionSystem.AddExpirience(Fencing, 10);
        _window.GetBelow<META_UI_PANEL_SpecializationUpgrade>()!.Init(Fencing);
        var levels = _window.GetAllBelow<META_UI_NODE_SpecializationUpgradeNode>();
        // Level 1 is passed and full. Level 2 is begun, with 10 of 40 experience, hence 0.25.
        // Level 3 is shut, so its fill is 0 and its Steps object is inactive, while the other two
        // have theirs open.
        Assert.Equal(
            [("1", 1f, true), ("2", 0.25f, true), ("3", 0f, false)],
            levels.Select(static level => (level.Object.GetBelow<Label>()!.Text, level.Object.Get<Image>()!.FillAmount, level.Object.Find("Steps")!.IsActive)));
    }

    /// <summary>
    /// Follows one parameter through all three of its steps, with a refused purchase before the
    /// first and another before the last.
    /// </summary>
    [Fact]
    public void A_step_costs_all_of_its_price_once_and_shows_the_next()
    {
        _window.GetBelow<META_UI_PANEL_SpecializationUpgrade>()!.Init(Fencing);
        var step = _window.GetBelow<META_UI_NODE_SpecializationParameterUpgradeNode>()!;
        var lesson = _window.GetBelow<META_UI_PANEL_SpecializationPurchase>()!;
        // The purchase panel gets the very data the scroll view gave to the step's row, as a click
        // on that row would hand over.
        lesson.Init(step.Object.Get<ScrollNode>()!.GetData<Structure>()!);
        // SUBTRACT turns the step's 0.125 into a negative value. Halves go to the even neighbour
        // when shortened, so -0.125 reads "-0.12" and 2500 reads "2K", while 3500 below reads
        // "4K".
        Assert.Equal(["Damage", "-0.12", "0", "2K"], Texts());
        lesson.OnBuyButtonClick();
        // 6000 gold would cover the 2500, but the SCROLL is missing, so neither gold nor level
        // changes. A price is taken whole or not at all.
        Assert.Equal((6000, "0/3"), (Asset<SavedValueSO>("GOLD").Value, Steps()));

        _unit.Storage.Add(new ItemContainer(Asset<ItemSO>("SCROLL"), 2));
        lesson.OnBuyButtonClick();
        // 6000 - 2500 leaves 3500, and one of the two scrolls is gone.
        Assert.Equal((3500, 1, "1/3"), (Asset<SavedValueSO>("GOLD").Value, _unit.Storage.GetAmount(Asset<ItemSO>("SCROLL")), Steps()));
        Assert.Equal("4K", Texts()[3]);
        lesson.OnBuyButtonClick();
        // The second step takes exactly what is left: a purse equal to the price is enough.
        Assert.Equal((0, "1KK"), (Asset<SavedValueSO>("GOLD").Value, Texts()[3]));
        lesson.OnBuyButtonClick();
        // With no gold the click changes nothing, so the count stays at two steps of three.
        Assert.Equal("2/3", Steps());
        Asset<SavedValueSO>("GOLD").SavedValue.Value = 1.2e6f;
        lesson.OnBuyButtonClick();
        // After the last step there is no next value or price, and both show dashes. The total is
        // -(0.125 + 1 + 1) = -2.125, shortened on the label but exact in ResultStats.
        Assert.Equal(["Damage", "---", "-2.12", "---"], Texts());
        Assert.Equal(-2.125f, Fencing.ResultStats.GetCurrentValue(Asset<BaseParameterSO>("DAMAGE")));

        string[] Texts() => [.. lesson.Object.GetAllBelow<Label>().Select(static label => label.Text)];
        string Steps() => step.Object.GetBelow<Label>()!.Text;
    }

    /// <summary>
    /// Imitates an older save by removing things from a living unit, then lets Renew compare it
    /// with the content.
    /// </summary>
    [Fact]
    public void Who_was_saved_before_there_were_such_callings_levels_or_steps_gets_them_and_keeps_what_was_learned()
    {
        // One DAMAGE step is learned in the level that stays, so the test can tell a level that
        // was kept from one that was built again with nothing learned.
        ProgressionSystem.AddParameterLevel(Fencing.Items[0].Stats.GetBase(Asset<BaseParameterSO>("DAMAGE"))!, Asset<SpecializationSO>("FENCER").Levels[0].parameters[0]);
        Fencing.Items.RemoveRange(1, 2);
        // -1 matches none of the levels' needs, so the 40 read from ExpirienceMax below cannot be
        // a leftover.
        Fencing.Stats.SetBase(BaseParameterType.EXPIRIENCE, -1);
        _unit.Specializations.Items.RemoveAll(static calling => calling.SOID == "LAST");
        _unit.Renew();
        Assert.Equal(3, _unit.Specializations.Items.Count);
        Assert.Equal((3, 40, 1), (Fencing.Items.Count, Fencing.ExpirienceMax, Fencing.Items[0].Stats.GetBase(Asset<BaseParameterSO>("DAMAGE"))!.Level));
    }
}
