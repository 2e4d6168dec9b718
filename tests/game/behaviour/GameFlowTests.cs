/*
 * Checks how a flow graph runs: which branch it takes, how it counts, waits, jumps and listens,
 * and what is left of it after it is bound again or disposed. Most tests call Bind, which writes a
 * graph as content and binds a copy of it to the blackboard _data, then execute that copy and read
 * the letters its log steps have said. Time passes only where a test calls World.Run, so a wait
 * stays pending until then. Graphs that cannot work are instead handed to Written.Problems as text
 * and are not run.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using TESTS.CONTENT;

namespace TESTS.GAME;

public class GameFlowTests : WorldTest
{
    /// <summary>
    /// Bind gives this blackboard to its graph, so a test can set values before a run and read what
    /// the steps saved after it.
    /// </summary>
    readonly Structure _data = new();

    public GameFlowTests()
    {
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        GameLog.Init(GameLogType.FULL);
    }

    /// <summary>
    /// The graph comes back bound but not yet executed; steps that listen from the binding on, such
    /// as the one for COINS below, need no Execute. Working on a clone leaves the loaded FLOW free
    /// to be cloned again with its own state. Further content goes into more, each entry on its own
    /// line.
    /// </summary>
    GameBehaviourSO Bind(string steps, string more = "")
    {
        Written.Load($"GameBehaviourSO FLOW: {{rootNode: {steps}}}\nGameBehaviourEventSO: [DEAD, OPEN]\n{more}");
        var flow = Content.Get<GameBehaviourSO>("FLOW")!.Clone()!;
        flow.Init(_data, isSubTree: false);
        return flow;
    }

    /// <summary>
    /// Takes just log lines of a single character, which keeps other log lines out. The text of a
    /// step must therefore be one letter long to be seen here.
    /// </summary>
    static string[] Said => [.. Log.Recent.Select(line => line.Text).Where(text => text.Length == 1)];

    /// <summary>
    /// N is 3, so "more than 2" holds and takes yes, or no when reversed. Weights of 0, 0 and 5
    /// leave c as the one possible draw. In the case of the two branches a wait holds up its own
    /// branch alone: x is said while w is still pending.
    /// </summary>
    [Theory]
    [InlineData("[{LOGIC_If: {logicIf: {type: INT, compareType: MORE, intParamID: N, intValue: 2}}, yes: [DEBUG_ShowLog: {text: y}], no: [DEBUG_ShowLog: {text: n}]}]", "y")]
    [InlineData("[{LOGIC_If: {logicIf: {type: INT, compareType: MORE, intParamID: N, intValue: 2}, reverse: true}, yes: [DEBUG_ShowLog: {text: y}], no: [DEBUG_ShowLog: {text: n}]}]", "n")]
    [InlineData("[{LOGIC_Random: {randomWeights: [0, 0, 5]}, a: [DEBUG_ShowLog: {text: a}], b: [DEBUG_ShowLog: {text: b}], c: [DEBUG_ShowLog: {text: c}]}]", "c")]
    [InlineData("[{LOGIC_MultipleIF: {conditions: [{index: b, logic: {type: INT, compareType: EQUAL, intParamID: N, intValue: 3}}]}, a: [DEBUG_ShowLog: {text: a}], b: [DEBUG_ShowLog: {text: b}]}]", "b")]
    [InlineData("[{COMMON_Empty: {passNext: true}, one: [LOGIC_Wait: {time: 1}, DEBUG_ShowLog: {text: w}], two: [DEBUG_ShowLog: {text: x}]}]", "x")]
    [InlineData("[PARAMETERS_IsParameterExist: {parameterID: M, reverse: true}, DEBUG_ShowLog: {text: e}]", "e")]
    [InlineData("[PARAMETERS_IsParameterExist: {parameterID: M}, DEBUG_ShowLog: {text: e}]", "")]
    public void Takes_the_branch_that_the_blackboard_asks_for(string steps, string said)
    {
        _data.Set("N", 3);
        Bind(steps).Execute();
        Assert.Equal(said, string.Concat(Said));
    }

    [Fact]
    public void Counts_its_passes_until_it_is_reset()
    {
        // Five passes give three letters, as the counter lets 3 through and then blocks. The event
        // resets the node named three by way of the other branch, and the next pass says a fourth
        // c.
        var flow = Bind("""
            {again: [LOGIC_Counter three: {count: 3, save: true}, DEBUG_ShowLog: {text: c}], reset: [EVENTS_EventListener: {gameBehaviourEventSO: OPEN}, LOGIC_ResetNode: {nodeID: three}]}
            """);
        for (var i = 0; i < 5; i++)
            flow.Execute();
        Assert.Equal("ccc", string.Concat(Said));
        Assert.Equal(3, _data.Get<int>("SAVE_COUNTER_1"));
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("OPEN")));
        flow.Execute();
        Assert.Equal("cccc", string.Concat(Said));
    }

    [Fact]
    public void Jumps_out_of_a_graph_within_into_the_one_around_it()
    {
        // A counter with a count of 0 lets nothing through, so the t can be reached by the jump
        // alone. Without that block the outer graph would go on by itself and say a second t.
        Bind("[COMMON_SubTree: {treeSO: INNER}, LOGIC_Counter: {count: 0}, DEBUG_ShowLog there: {text: t}]", """
            GameBehaviourSO INNER: {rootNode: [DEBUG_ShowLog: {text: i}, LOGIC_GoTo: {nodeGUID: there}]}
            """).Execute();
        Assert.Equal("it", string.Concat(Said));
    }

    /// <summary>A name means the own graph's node, though another graph of the run has one that is called so.</summary>
    [Fact]
    public void Jumps_within_its_own_graph_first()
    {
        // Both graphs have a node called there, shut off by a counter of 0. The jump in SECOND has
        // to find its own, which says b, and not the one in FIRST, which was met earlier and would
        // say a.
        Bind("[COMMON_SubTree: {treeSO: FIRST}, COMMON_SubTree: {treeSO: SECOND}]", """
            GameBehaviourSO FIRST: {rootNode: [LOGIC_Counter: {count: 0}, DEBUG_ShowLog there: {text: a}]}
            GameBehaviourSO SECOND: {rootNode: {jump: [LOGIC_GoTo: {nodeGUID: there}], target: [LOGIC_Counter: {count: 0}, DEBUG_ShowLog there: {text: b}]}}
            """).Execute();
        Assert.Equal("b", string.Concat(Said));
    }

    /// <summary>
    /// In the second case the target is in a graph that A does not contain. In the third it is in
    /// the graph around B, and it is still refused: a reset cannot reach outwards as a jump can.
    /// The last two cases are comparisons that lack a meaning or an end.
    /// </summary>
    [Theory]
    [InlineData("GameBehaviourSO A: {rootNode: [COMMON_SubTree: {treeSO: B}]}\nGameBehaviourSO B: {rootNode: [COMMON_SubTree: {treeSO: A}]}", "the graph contains itself")]
    [InlineData("GameBehaviourSO A: {rootNode: [LOGIC_GoTo: {nodeGUID: there}]}\nGameBehaviourSO B: {rootNode: [DEBUG_ShowLog there: ]}", "there is no node there")]
    [InlineData("GameBehaviourSO A: {rootNode: [COMMON_SubTree: {treeSO: B}, DEBUG_ShowLog there: ]}\nGameBehaviourSO B: {rootNode: [LOGIC_ResetNode: {nodeID: there}]}", "there is no node there")]
    [InlineData("GameBehaviourSO A: {rootNode: [{LOGIC_If: {logicIf: {type: STRING, compareType: NOT_EQUAL, stringValue: x}}, yes: []}, LOGIC_Wait: ]}", "texts are only compared for being equal")]
    [InlineData("GameBehaviourSO A: {rootNode: [{LOGIC_If: {logicIf: {type: INT, compareType: BETWEEN, intValue: 2}}, yes: []}, LOGIC_Wait: ]}", "there is no second end")]
    public void Says_what_could_not_run(string text, string expected) => Assert.Contains(Written.Problems(text), problem => problem.Contains(expected));

    /// <summary>Each wolf has its own count, though they share the graph; and one that is bound again starts anew.</summary>
    [Fact]
    public void Copies_share_no_state_and_can_be_bound_again()
    {
        var first = Bind("[LOGIC_Counter: {count: 1}, {COMMON_Empty: {passNext: true}, wait: [LOGIC_Wait: {time: 1}, DEBUG_ShowLog: {text: w}], say: [DEBUG_ShowLog: {text: s}]}]");
        var second = Content.Get<GameBehaviourSO>("FLOW")!.Clone()!;
        second.Init(new Structure(), isSubTree: false);
        first.Execute();
        first.Execute();
        second.Execute();
        // With a count of 1 the second pass of the first copy is blocked, so each copy has said s
        // once. Both now have a wait of 1 second pending.
        Assert.Equal("ss", string.Concat(Said));
        // Binding again has to drop the pending wait and set the counter back. So no w comes in
        // the next 1.5 seconds, and the following Execute says s again and then, after its wait,
        // w.
        first.Init(_data, isSubTree: false);
        second.Dispose();
        World.Run(1.5f);
        Assert.Equal("ss", string.Concat(Said));
        first.Execute();
        World.Run(1.5f);
        Assert.Equal("sssw", string.Concat(Said));
    }

    [Fact]
    public void Does_nothing_more_once_it_is_disposed()
    {
        var flow = Bind("{wait: [LOGIC_Wait: {time: 0.1}, DEBUG_ShowLog: {text: w}], within: [COMMON_SubTree: {treeSO: INNER}]}", """
            GameBehaviourSO INNER:
              rootNode:
                hear: [EVENTS_EventListener: {gameBehaviourEventSO: DEAD}, DEBUG_ShowLog: {text: h}]
                wait: [LOGIC_Wait: {time: 0.1}, DEBUG_ShowLog: {text: v}]
            """);
        flow.Execute();
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("DEAD")));
        Assert.Equal("h", string.Concat(Said));
        // The waits of 0.1 seconds are still pending here, in the outer graph and in the one
        // within. Disposing has to end both and also take off the inner listener, or v, w or
        // another h would follow.
        flow.Dispose();
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("DEAD")));
        World.Run(0.5f);
        Assert.Equal("h", string.Concat(Said));
        Assert.False(GameEventsSystem.HasListeners<EVENT_GameBehaviourEvent>());
    }

    [Fact]
    public void A_jump_into_its_own_path_ends_that_branch_with_one_line()
    {
        // Both jumps lead back to the node they come from, yet one error is logged in all. The
        // branch after the circle still runs and says a.
        Bind("{circle: [{COMMON_Empty here: {passNext: true}, one: [LOGIC_GoTo: {nodeGUID: here}], two: [LOGIC_GoTo: {nodeGUID: here}]}], after: [DEBUG_ShowLog: {text: a}]}").Execute();
        Assert.Equal("a", string.Concat(Said));
        Assert.Contains("runs into itself", Assert.Single(Errors));
    }

    [Fact]
    public void Hears_a_number_of_whichever_save_is_loaded()
    {
        var flow = Bind("[SAVEDVALUE_OnValueChange: {savedValueSO: COINS, saveOldValue: true, saveNewValue: true, saveDiffValue: true}, DEBUG_ShowLog: {text: c}]",
            "SavedValueSO COINS: {initValue: 2.7}");
        var old = Content.Get<SavedValueSO>("COINS")!.SavedValue;
        PlayerData.ReinitSaveData(new());
        // This number belongs to the save that was replaced, so changing it must not wake the
        // graph.
        old.Value = 1;
        Assert.Empty(Said);
        Content.Get<SavedValueSO>("COINS")!.SavedValue.Value = 5.2f;
        Assert.Equal("c", string.Concat(Said));
        // Numbers are cut to whole ones when they are noted: 2.7 gives 2 and 5.2 gives 5. The
        // difference is taken before the cut, so 2.5 gives 2 and not 3.
        Assert.Equal((2, 5, 2), (_data.Get<int>("OLD_VALUE"), _data.Get<int>("NEW_VALUE"), _data.Get<int>("DIFF_VALUE")));
        flow.Dispose();
        PlayerData.ReinitSaveData(new());
        Content.Get<SavedValueSO>("COINS")!.SavedValue.Value = 3;
        Assert.Equal("c", string.Concat(Said));
    }

    [Fact]
    public void Wakes_once_when_a_number_has_refilled_by_itself()
    {
        var now = DateTimeOffset.Now;
        // The clock reads the variable at each call, so assigning now moves the device's time on.
        // World.Run does not move it.
        Time.DeviceClock = () => now;
        PlayerData.ReinitSaveData(new());
        Bind("[TIMERS_OnTimeValueEvent: {timedValueSO: ENERGY}, DEBUG_ShowLog: {text: e}]",
            "TimedValueSO ENERGY: {maxValue: 1, addValue: 1, secondsToNext: 60}").Execute();
        World.Run(2);
        Assert.Empty(Said);
        // The first round passes the 60 seconds and fills the number up to its maximum of 1. The
        // later rounds find it full and must not wake the graph again.
        for (var i = 0; i < 3; i++)
        {
            now = now.AddSeconds(61);
            World.Run(2);
        }
        Assert.Equal("e", string.Concat(Said));
    }

    [Fact]
    public void Running_nodes_leaves_no_garbage()
    {
        var flow = Bind("{a: [COMMON_Empty: {passNext: true}, COMMON_Empty: {passNext: true}], b: [COMMON_Empty: {passNext: true}, COMMON_Empty: {passNext: true}]}");
        // One pass goes ahead of the measurement, so that what is made just once does not count as
        // garbage of the 2000 passes.
        flow.Execute();
        Assert.Equal(0, GarbageOf(() =>
        {
            for (var i = 0; i < 2000; i++)
                flow.Execute();
        }));
    }

    [Fact]
    public void A_runner_bound_again_hears_each_event_once()
    {
        Written.Load("""
            GameBehaviourEventSO: [DEAD]
            GameBehaviourSO FLOW: {rootNode: [EVENTS_EventListener: {gameBehaviourEventSO: DEAD}, DEBUG_ShowLog: {text: d}]}
            Template RUNNER: {GameBehaviourTree: {tree: FLOW, initializeType: ON_AWAKE}}
            """);
        var runner = Content.Get<Template>("RUNNER")!.Create<GameBehaviourTree>();
        // Creating the template has already bound the graph, because of ON_AWAKE. This second
        // binding has to replace the first, or the event would say "dd".
        runner.Init();
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("DEAD")));
        Assert.Equal("d", string.Concat(Said));
        runner.Object.SetActive(false);
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Content.Get<GameBehaviourEventSO>("DEAD")));
        Assert.Equal("d", string.Concat(Said));
        Assert.Equal("GameBehaviuor_(FLOW)", runner.Object.Name);
    }
}
