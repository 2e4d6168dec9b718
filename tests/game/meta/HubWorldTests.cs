using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.WORLD;
using GAME.LEVELS;
using GAME.META;
using GAME.PRESENTATION.MOVEMENT;
using GAME.PRESENTATION.UI;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.META;

/// <summary>What stands about in the hub and reacts by itself.</summary>
public class HubWorldTests : WorldTest
{
    public HubWorldTests()
    {
        Written.Load("""
            TagSO: [POCKET]
            TeamSO: [FRIENDS, FOES]
            BaseParameterSO: [STORAGE_SLOT]
            UnitSO WANDERER: {teamSO: FRIENDS, parameters: {STORAGE_SLOT: 5}}
            ItemSO HERB: {title: Herb}
            QuestSO DUEL: {rootNode: [QUESTS_SavePoint begun: ]}
            QuestsSO: [WORK]
            TimedValueSO: [NEW_WORK]
            LevelSO DEN: {title: Den}
            KeyPointSO FAMOUS: {index: 7}
            QuestGeneratorSO DUEL: {questSO: DUEL, questGiverSO: WANDERER, questListSO: WORK, rootNode: []}
            QuestsGeneratorsSO WORK:
              generatorsData:
              - DUEL
              - {questGeneratorSO: DUEL, checkLevelCondition: true, requirementLevel: {levelSO: DEN}, checkKeyPointCondition: true, requirementKeyPoint: {keyPointSO: FAMOUS}}
            Template BOARD: {META_WORLD_QuestBoard: {questsSO: WORK, timedValueSO: NEW_WORK, questsGeneratorsSO: WORK}}
            Template OFFER: {ADS_Timed_Panel: {timeToShow: 4, timeShowing: 3}}
            Template STAYING: {ADS_Timed_Panel: {timeToShow: 4}}
            Template BODY:
              WorldUnit: {unitSO: WANDERER, initializeType: ON_AWAKE}
              /Pocket: {TagObject: {tagSO: POCKET}}
            Template FIND: {WorldItem: , META_WorldItemHandler: {attractorTagSO: POCKET, offset: 3 4 5}}
            Template CHANGER: {META_UI_WeaponChangerHandler: {OnInitEvent: META_UI_WeaponChangerHandler.UpdateInfo()}}
            Template DUEL: {META_UI_PANEL_StartPVP: {enemyTeamSO: FOES}}
            Template PART:
            Template CHAIN:
              FloatingJoystick:
              SnakeController: {joystick: FloatingJoystick, headTemplate: PART, tailTemplate: PART, segmentTemplate: PART}
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
    }

    static T Make<T>(string template) where T : class => Content.Get<Template>(template)!.Create<T>();

    [Fact]
    public void An_offer_comes_after_a_second_goes_by_itself_and_waits_its_full_time()
    {
        var offer = Make<ADS_Timed_Panel>("OFFER");
        var (comes, goes, clicks) = (new List<double>(), new List<double>(), 0);
        offer.OnADSTrueEvent.Raised += () => comes.Add(Math.Round(Time.Now));
        offer.OnADSFalseEvent.Raised += () => goes.Add(Math.Round(Time.Now));
        offer.OnADSClickEvent.Raised += () => clicks++;
        offer.Init();
        World.Run(10);
        Assert.Equal([1, 8], comes);
        Assert.Equal([0, 4], goes);
        offer.OnButtonClick();
        World.Run(20);
        Assert.Equal((2, 2, 1), (comes.Count, goes.Count, clicks));
        offer.ResetTime();
        World.Run(4.1f);
        Assert.Equal(3, comes.Count);

        var staying = Make<ADS_Timed_Panel>("STAYING");
        var ticks = 0;
        staying.OnTickEvent.Raised += _ => ticks++;
        staying.OnADSFalseEvent.Raised += () => ticks++;
        staying.Init();
        ticks = 0;
        World.Run(20);
        Assert.Equal(0, ticks);
    }

    [Fact]
    public void Only_the_last_grip_at_a_find_sends_its_picture_to_the_pocket_of_whoever_took_it()
    {
        var (find, first, second) = (Make<WorldItem>("FIND"), Make<WorldUnit>("BODY"), Make<WorldUnit>("BODY"));
        find.Init(new ItemContainer(Asset<ItemSO>("HERB"), 3));
        var handler = find.Object.Get<META_WorldItemHandler>()!;
        var flown = new List<VfxData>();
        handler.On_UI_VFX_Event.Raised += flown.Add;
        handler.Init(find);
        handler.Invoke(first.Object);
        World.Run(1);
        handler.Invoke(second.Object);
        World.Run(1.5f);
        Assert.Empty(flown);
        World.Run(10);
        var data = Assert.Single(flown);
        Assert.Equal((find.Object, second.Object.Find("Pocket"), new Vector2(3, 4), 3, "3"), (data.sourceTransform, data.recieverTransform, data.offset, data.value, data.text));
        handler.Invoke(first.Object);
        find.Dispose();
        World.Run(3);
        Assert.Single(flown);
    }

    [Fact]
    public void The_chosen_weapon_is_a_setting()
    {
        var (changer, said) = (Make<META_UI_WeaponChangerHandler>("CHANGER"), "");
        changer.OnCloseWeaponSelectEvent.Raised += _ => said += "close ";
        changer.OnRangeWeaponSelectEvent.Raised += _ => said += "range ";
        changer.Init(Make<WorldUnit>("BODY"));
        changer.OnWeaponChangeButtonClick();
        Assert.Equal(1, PlayerData.Settings.GetValue<int>("CURRENT_WEAPON_TYPE"));
        changer.OnWeaponChangeButtonClick();
        PlayerData.Settings.SetValue("CURRENT_WEAPON_TYPE", 7);
        changer.OnWeaponChangeButtonClick();
        Assert.Equal(("close range close range ", 7), (said, PlayerData.Settings.GetValue<int>("CURRENT_WEAPON_TYPE")));
    }

    [Fact]
    public void A_duel_is_fought_against_a_copy()
    {
        var (duel, other, quest) = (Make<META_UI_PANEL_StartPVP>("DUEL"), new Unit(Asset<UnitSO>("WANDERER"), "OTHER"), new Quest(Asset<QuestSO>("DUEL")));
        var begun = 0;
        duel.OnQuestBeginEvent.Raised += () => begun++;
        duel.Init(other);
        duel.OnQuestCreated(quest);
        var enemy = quest.Data.Get<Unit>("ENEMY_UNIT")!;
        Assert.NotSame(other, enemy);
        Assert.Equal((1, "FOES", "FRIENDS", null), (begun, enemy.Team!.ID, other.Team!.ID, Unit.Get(enemy.ID)));
    }

    [Fact]
    public void A_board_hands_over_what_it_draws_from_and_each_kind_may_wait_for_its_day()
    {
        var (board, data) = (Make<META_WORLD_QuestBoard>("BOARD"), new Structure());
        board.OnInvokeEvent.Raised += given => data = given;
        board.Invoke();
        Assert.Equal(("WORK", "NEW_WORK"), (data.Get<QuestsSO>("QUESTS")!.ID, data.Get<TimedValueSO>("TIMEDVALUE")!.ID));
        var kinds = data.Get<QuestsGeneratorsSO>("GENERATORS")!.QuestGeneratorsData;
        Assert.Equal([true, false], kinds.Select(static kind => kind.IsConditionMet()));
        Asset<KeyPointSO>("FAMOUS").SaveKeyPoint();
        Assert.False(kinds[1].IsConditionMet());
        Levels.Get(Asset<LevelSO>("DEN"))!.state = LevelSO.LevelState.COMPLETE;
        Assert.True(kinds[1].IsConditionMet());
    }

    [Fact]
    public void Every_part_of_a_chain_goes_where_its_head_went()
    {
        var chain = Make<SnakeController>("CHAIN");
        World.Step();
        chain.AddSegment();
        chain.AddSegment();
        var (head, second, first, tail) = (Part(0), Part(3), Part(2), Part(1));
        Assert.Equal(("SEGMENT_2", "SEGMENT_3"), (first.Name, second.Name));
        for (var i = 0; i < 100; i++)
            Go(new(0, 0, 0.1f));
        for (var i = 0; i < 30; i++)
            Go(new(0.1f, 0, 0));
        Assert.Equal([new(3, 0, 10), new(1, 0, 10), new(0, 0, 9), new(0, 0, 7)], new[] { head, first, second, tail }.Select(static part => Round(part.Position)));
        chain.RemoveSegment(0);
        chain.RemoveSegment(9);
        chain.RemoveSegment(1);
        World.Step();
        Assert.Equal(3, chain.Object.Children.Count);

        SceneObject Part(int index) => chain.Object.Children[index];
        static Vector3 Round(Vector3 place) => new(MathF.Round(place.X), MathF.Round(place.Y), MathF.Round(place.Z));

        void Go(Vector3 way)
        {
            head.Position += way;
            World.Step();
        }
    }
}
