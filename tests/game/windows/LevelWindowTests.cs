/*
 * Checks the windows that accompany a walk along a level: progress and its reward, the stops on
 * the way, lack of energy, and tents that open a place for travel. The content text goes to the
 * base class, and each test creates the window it needs from a template there. Windows receive a
 * Structure of keyed values through Init, and some also read the current level, which must be set
 * before that. Events are noted in a shared list or in a local flag, so both their order and their
 * absence can be compared.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.STATE;
using GAME.LEVELS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.GAME.ITEMS;

namespace TESTS.GAME.WINDOWS;

public class LevelWindowTests() : ItemTest("""
    BaseParameterSO: [METERS, ENERGY, ENERGY_PER_METERS]
    ItemSO TENT: {maxStack: 5}
    RewardSO from _COINS: {GIFT: {amount: 15}, SECOND: {amount: 100}}
    RewardSO _COINS: {rewardBonusType: SAVED_VALUE, savedValuesSO: COINS}
    LevelSO: {ROAD: {title: The road, parameters: {METERS: 300, ENERGY_PER_METERS: 5}, rewardOneTime: [GIFT, SECOND]}, HUT: {title: The hut}}
    Template _TEXT: {Label: , LocalizationText: {text: "{0}"}}
    Template _DIGIT: {Image: , UI_ImageSetter: {sprites: [S0, S1, S2, S3, S4, S5, S6, S7, S8, S9, S10, S11]}}
    Model M: {shapes: [Box: ]}
    Sprite _S: {model: M}
    Sprite from _S: {S0: , S1: , S2: , S3: , S4: , S5: , S6: , S7: , S8: , S9: , S10: , S11: }
    Template PROGRESS:
      META_UI_LevelWindow:
        text_LevelName: /Name
        text_LevelProgress: /Way
        bar_LevelProgress: /Bar
        imageSetters: [/Digits/A, /Digits/B, /Digits/C, /Digits/D, /Digits/E]
      /Name from _TEXT:
      /Way from _TEXT:
      /Bar: {BarFill: {fill: Image}, Image: }
      /Digits: {/A from _DIGIT: , /B from _DIGIT: , /C from _DIGIT: , /D from _DIGIT: , /E from _DIGIT: }
    Template NEXT: {META_UI_MoveNextWindow: }
    Template TIRED: {META_UI_NoEnergyWindow: }
    Template TENT from _TEXT: {META_UI_FastPointLevelWindow+: {tentItemSO: TENT, text_SetTent: LocalizationText}}
    """)
{
    /// <summary>
    /// Looked up at each use, so it has to be asked for only after the content has been loaded.
    /// </summary>
    static Level Road => Levels.Get(Asset<LevelSO>("ROAD"))!;

    /// <summary>
    /// Builds the data for Init from pairs of key and value. Keys are plain strings, so the names
    /// of counters can be written out beside the StructureKey constants.
    /// </summary>
    static Structure Bag(params (string Key, object? Value)[] values)
    {
        var data = new Structure();
        foreach (var (key, value) in values)
            data.Set(key, value);
        return data;
    }

    /// <summary>The whole way is worth something once: also where the last step leads beyond its end.</summary>
    [Theory]
    [InlineData(200, 20)]
    [InlineData(205, 21)]
    public void The_end_of_the_way_is_rewarded_once(int metres, int end)
    {
        Levels.Instance.Current = Road;
        var data = Bag(("COUNTER_MAX_1", metres));
        var window = Asset<Template>("PROGRESS").Create<META_UI_LevelWindow>();
        for (var i = 0; i < 2; i++)
        {
            window.Init(data);
            // One step of the counter is ten metres. A way of 200 ends at step 20, and one of 205
            // at step 21, since 20 steps make only 200. The loop goes from one step before the end
            // to one beyond it.
            for (var step = end - 1; step <= end + 1; step++)
            {
                data.Set(StructureKey.COUNTER_1, step);
                window.UpdateInfo();
                // Only GIFT, the first reward in the list, is paid: COINS rise from 0 to 15 at the
                // end and stay there beyond it. The second round walks the same way again and must
                // add nothing, not even SECOND.
                Assert.Equal(i > 0 || step >= end ? 15 : 0, Asset<SavedValueSO>("COINS").Value);
            }
        }
    }

    /// <summary>
    /// The counter is times ten in metres, spread over four places. Sprite 0 stands for an unused
    /// leading place, sprite 1 for a zero, and a digit from 1 up for itself plus 2; the fifth place
    /// shows sprite 2 throughout. So 12 is 120 metres and gives 0 3 4 1 2, and 450 is 4500 and
    /// gives 6 7 1 1 2.
    /// </summary>
    [Theory]
    [InlineData(0, "0 0 0 1 2")]
    [InlineData(12, "0 3 4 1 2")]
    [InlineData(450, "6 7 1 1 2")]
    public void The_meter_has_a_sign_for_each_place(int tens, string signs)
    {
        Levels.Instance.Current = Road;
        var window = Asset<Template>("PROGRESS").Create<META_UI_LevelWindow>();
        window.Init(Bag((StructureKey.COUNTER_1, tens)));
        window.UpdateInfo();
        window.UpdateMeters();
        Assert.Equal(signs, string.Join(" ", window.Object.Find("Digits")!.GetAllBelow<Image>().Select(image => image.Sprite!.Name[1..])));
    }

    /// <summary>What was found at the last stop isn't found again.</summary>
    [Fact]
    public void A_stop_tells_of_what_was_found_and_whether_the_way_goes_on()
    {
        var window = Asset<Template>("NEXT").Create<META_UI_MoveNextWindow>();
        window.OnNewLevelTrueEvent.Raised += name => _told.Add($"found {name}");
        window.OnNewLevelFalseEvent.Raised += _ => _told.Add("nothing");
        window.OnCanMoveForwardTrueEvent.Raised += () => _told.Add("on");
        window.OnCanMoveForwardFalseEvent.Raised += () => _told.Add("end");
        window.OnNextLevelSelectEvent.Raised += level => _told.Add($"to {level.ID}");
        Stop(("HIDDEN_LEVEL", Asset<LevelSO>("HUT")), ("COUNTER_1", 4), ("SAVE_COUNTER_MAX_1", 5));
        Stop(("COUNTER_1", 5), ("SAVE_COUNTER_MAX_1", 5));
        Stop(("COUNTER_1", 5));
        // The first stop has a hidden level and is at 4 of 5, the second is at 5 of 5, and the
        // third has no maximum and can go on. The button chooses a level only at the first;
        // without a find it reports nothing.
        Assert.Equal(["found The hut", "on", "to HUT", "nothing", "end", "nothing", "on"], _told);

        void Stop(params (string, object?)[] values)
        {
            window.Init(Bag(values));
            window.InitAfterShowed();
            window.OnNextLevelButtonClick();
        }
    }

    [Fact]
    public void Whoever_has_eaten_can_go_on_at_once()
    {
        Levels.Instance.Current = Road;
        Me.Stats.SetCurrent(BaseParameterType.ENERGY, 5);
        var window = Asset<Template>("TIRED").Create<META_UI_NoEnergyWindow>();
        // Starts as true so that the later false can only come from the event.
        var canGo = true;
        window.OnEnergyTrueEvent.Raised += () => canGo = true;
        window.OnEnergyFalseEvent.Raised += () => canGo = false;
        window.Init();
        window.UpdateInfo();
        Assert.False(canGo);
        // No refresh follows: the window has to notice the new energy by itself.
        Me.Stats.SetCurrent(BaseParameterType.ENERGY, 30);
        Assert.True(canGo);
    }

    [Fact]
    public void A_level_takes_one_tent_and_can_be_travelled_to()
    {
        var body = SceneObject.Create("Body").Add<WorldUnit>();
        body.Init(null, Me);
        var window = Asset<Template>("TENT").Create<META_UI_FastPointLevelWindow>();
        window.OnCanSetTrueEvent.Raised += () => _told.Add("yes");
        window.OnCanSetFalseEvent.Raised += () => _told.Add("no");
        // Pressed before Init, when the window knows neither level nor unit; this must pass
        // without effect.
        window.OnSetTentButtonClick();
        Open();
        window.OnSetTentButtonClick();
        Assert.NotEqual(LevelSO.LevelState.COMPLETE, Road.state);
        Me.Storage.Add(New("TENT", 3));
        Open();
        window.OnSetTentButtonClick();
        // One of three tents is used up and the level becomes COMPLETE. The press before, with no
        // tent in the bag, has changed nothing.
        Assert.Equal((LevelSO.LevelState.COMPLETE, 2), (Road.state, Me.Storage.GetAmount(Kind("TENT"))));
        Assert.Equal(["no", "yes"], _told);

        void Open() => window.Init(Bag((StructureKey.WORLDUNIT, body), (StructureKey.LEVEL, Road)));
    }
}
