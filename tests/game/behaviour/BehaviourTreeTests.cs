/*
 * Tests the nodes of behaviour trees by what their actions say. ACTION_TEST_Say writes its letter
 * into a shared text when it is ticked and answers with the next of its given results; Run binds a
 * tree to a runner, and Frames steps the world and gives the letters of each frame, parted by
 * bars. Further tests cover separate state, resets, a restart within a tick, listeners left behind
 * and garbage. Counter stands for something outside the tree that actions listen to.
 */
using System.Text;
using ENGINE;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.TREE;
using TESTS.CONTENT;

namespace TESTS.GAME;

/// <summary>Says a letter whenever it is asked, and gives one result after the other: success, failure, running.</summary>
public sealed class ACTION_TEST_Say : BehaviourActionSO
{
    /// <summary>
    /// Shared by the actions of all trees, so the constructor of the tests and Frames have to clear
    /// it.
    /// </summary>
    public static readonly StringBuilder Said = new();

    string _says = "";
    string _gives = "s";

    /// <summary>
    /// Nothing here sets it back, so under a Repeat the results go on where they were: srf gives
    /// success, running, failure and from then on failure.
    /// </summary>
    [NonSerialized] int _asked;

    public override string Title => "Say";

    /// <summary>
    /// Listens for as long as Life lasts. The counter must be in the data before the tree is bound,
    /// otherwise the action goes without it.
    /// </summary>
    public override void Init(Structure data)
    {
        base.Init(data);
        if (data.Get("COUNT") is Counter counter)
            counter.Listen(Life);
    }

    /// <summary>
    /// The letter is written before the result is given, so a failing or running action is heard
    /// too. An exclamation mark restarts the whole tree while it is still being ticked, and then
    /// needs a RUNNER in the data.
    /// </summary>
    public override BehaviourState OnUpdate()
    {
        Said.Append(_says);
        if (_says == "!")
            (_data.Get("RUNNER") as BehaviourTree)!.Reinit();
        // The index stops at the last letter, which is repeated from then on: rs is running once
        // and success ever after.
        return _gives[Math.Min(_asked++, _gives.Length - 1)] switch { 's' => BehaviourState.Success, 'f' => BehaviourState.Failure, _ => BehaviourState.Running };
    }
}

/// <summary>Somebody whom actions listen to.</summary>
public sealed class Counter
{
    public int Listeners;

    /// <summary>
    /// Counts down again by itself when the given life ends, so a number left over betrays an
    /// action that was not let go.
    /// </summary>
    public void Listen(Lifetime life)
    {
        Listeners++;
        life.OnEnd(() => Listeners--);
    }
}

public class BehaviourTreeTests : WorldTest
{
    readonly Structure _data = new();

    public BehaviourTreeTests()
    {
        ACTION_TEST_Say.Said.Clear();
        Time.TicksAreFrames = true;
    }

    /// <summary>
    /// The runner goes into the data before Init, so that an action can find it there from the
    /// first tick on.
    /// </summary>
    BehaviourTree Run(string nodes, string more = "")
    {
        Written.Load($"BehaviourTreeSO TREE: {{rootNode: {nodes}}}\nTemplate RUNNER: {{BehaviourTree: }}\n{more}");
        var runner = Content.Get<Template>("RUNNER")!.Create<BehaviourTree>();
        _data.Set("RUNNER", runner);
        runner.Init(Content.Get<BehaviourTreeSO>("TREE"), _data);
        return runner;
    }

    /// <summary>What is said in each frame of a tenth of a second.</summary>
    internal static string Frames(int count)
    {
        var frames = new List<string>();
        for (var i = 0; i < count; i++)
        {
            ACTION_TEST_Say.Said.Clear();
            World.Step(0.1f);
            frames.Add(ACTION_TEST_Say.Said.ToString());
        }
        return string.Join('|', frames);
    }

    /// <summary>
    /// A bar parts two frames, and nothing between bars is a silent frame. In the first case b is
    /// running in the second frame and succeeds in the third, so c comes in the fourth and the
    /// fifth is silent: a|b|b|c|.
    /// </summary>
    [Theory]
    [InlineData("[Sequencer: [TEST_Say: {says: a}, TEST_Say: {says: b, gives: rs}, TEST_Say: {says: c}]]", "a|b|b|c|", BehaviourState.Success)]
    [InlineData("[Sequencer: [TEST_Say: {says: a}, TEST_Say: {says: b, gives: f}, TEST_Say: {says: c}]]", "a|b|", BehaviourState.Failure)]
    [InlineData("[Selector: [TEST_Say: {says: a, gives: f}, TEST_Say: {says: b, gives: f}, TEST_Say: {says: c, gives: f}]]", "a|b|c|", BehaviourState.Failure)]
    [InlineData("[Parallel: [TEST_Say: {says: a}, TEST_Say: {says: b, gives: f}, TEST_Say: {says: c}]]", "ab|", BehaviourState.Failure)]
    [InlineData("[{Parallel: {noFailure: true}, all: [TEST_Say: {says: a}, TEST_Say: {says: b, gives: fs}, TEST_Say: {says: c, gives: rrs}]}]", "abc|abc|abc|", BehaviourState.Success)]
    [InlineData("[{RepeatCount: {repeatCount: 3}, it: [TEST_Say: {says: a, gives: f}]}]", "aaa|", BehaviourState.Success)]
    [InlineData("[{RepeatCount: {repeatCount: 0}, it: [TEST_Say: {says: a}]}]", "|", BehaviourState.Success)]
    [InlineData("[RepeatUntilFail: [TEST_Say: {says: a, gives: srf}]]", "a|a|a|", BehaviourState.Failure)]
    [InlineData("[Invert: [Success: [TEST_Say: {says: a, gives: r}]]]", "a|", BehaviourState.Failure)]
    [InlineData("[Repeat: [{TEST_Say: {says: q, gives: srf}, yes: [TEST_Say: {says: y}], no: [TEST_Say: {says: n}]}]]", "qy|qy|qn|qn", BehaviourState.Running)]
    [InlineData("[{ActionConditionMultiply: {actionSO: {TEST_Say: {says: q, gives: sf}}, useChildState: true}, yes: [TEST_Say: {says: y, gives: r}], no: [TEST_Say: {says: n}]}]", "qy|qn|", BehaviourState.Success)]
    [InlineData("[{ActionCondition: {actionSO: {TEST_Say: {says: q, gives: sr}}, useChildState: true}, it: [TEST_Say: {says: y, gives: r}]}]", "qy|q|q", BehaviourState.Running)]
    [InlineData("[{TimedSequencer: {timeData: [{childIndex: first, time: 0.2}, {childIndex: b, time: 0.3}]}, first: [TEST_Say: {says: a}, TEST_Say b: {says: b}]}]", "a|b|b|b|a|a|b", BehaviourState.Running)]
    [InlineData("[Sequencer: [Wait: {duration: 0.2}, TEST_Say: {says: a}]]", "|||a|", BehaviourState.Success)]
    [InlineData("[Sequencer: [SubTree: {treeSO: INNER}, SubTree: {treeSO: INNER}]]", "i|j|i|j|", BehaviourState.Success)]
    [InlineData("[Repeat: [SubTree: {treeSO: INNER}]]", "i|j|i|j", BehaviourState.Running)]
    [InlineData("[Parallel: [{BlockedSectorMultiply: , yes: [TEST_Say: {says: y}], no: [Success: [SubTree: {treeSO: BLOCK}]]}]]", "|", BehaviourState.Failure)]
    [InlineData("[Repeat: [Sequencer: [TEST_Say: {says: a}, {BlockedSectorMultiply: , yes: [TEST_Say: {says: y}], no: [SubTree: {treeSO: BLOCK}]}]]]", "a||a|y|a", BehaviourState.Running)]
    [InlineData("[{Parallel: {noFailure: true}, all: [Sequencer: [TEST_Say: {says: a}, GlobalWait: {duration: 0.25}, TEST_Say: {says: b, gives: r}], SubTree: {treeSO: WAITER}]}]", "aw||b|b|bw", BehaviourState.Running)]
    [InlineData("[Sequencer all: [TEST_Say: {says: a}, TEST_Say: {says: b}, ResetNodeState: {guid: all}]]", "a|b||a|b", BehaviourState.Running)]
    public void Each_kind_of_node_goes_its_own_way(string nodes, string said, BehaviourState state)
    {
        var runner = Run(nodes, """
            BehaviourTreeSO INNER: {rootNode: [Sequencer: [TEST_Say: {says: i}, TEST_Say: {says: j}]]}
            BehaviourTreeSO BLOCK: {rootNode: [BlockSector: ]}
            BehaviourTreeSO WAITER: {rootNode: [GlobalWaiter: [TEST_Say: {says: w}]]}
            """);

        // The expected text also says how long to run: four bars are five frames.
        Assert.Equal(said, Frames(said.Count(letter => letter == '|') + 1));
        Assert.Equal(state, runner.Tree!.treeState);
        Assert.Empty(Errors);
    }

    /// <summary>Several places of a graph may lead to one node, and two units may have one tree: each goes its own way.</summary>
    [Fact]
    public void Nothing_is_shared_but_the_content()
    {
        // SAY hangs in two places of the tree, and the second runner gets the same tree but data
        // of its own. It is paused before the first frame.
        var first = Run("[Sequencer: [BlockSector: , BlockedSector: [SubTree: {treeSO: SAY}], SubTree: {treeSO: SAY}]]", "BehaviourTreeSO SAY: {rootNode: [TEST_Say: {says: a, gives: rs}]}");
        var second = Content.Get<Template>("RUNNER")!.Create<BehaviourTree>();
        second.Init(Content.Get<BehaviourTreeSO>("TREE"), new Structure());
        second.Pause(true);

        Assert.Equal("|a|a|a|", Frames(5));
        // The first tree has blocked its sector by now; the second, bound to the same content,
        // must know nothing of it.
        Assert.Equal((true, false), (first.Tree!.HasBlockSector(1), second.Tree!.HasBlockSector(1)));
        second.Pause(false);
        // The second runner has to take just as many frames as the first. Had the count of answers
        // been shared, its actions would succeed at once and end sooner.
        Assert.Equal("|a|a|a|", Frames(5));
    }

    [Fact]
    public void A_reset_reaches_all_that_are_called_so_wherever_they_stand()
    {
        // Both copies of the node called rest lie in subtrees, outside the branch that resets
        // them. The expected text has nine silent frames, one voice in the tenth and two in the
        // eleventh.
        Run("""
            [Parallel: [SubTree: {treeSO: REST}, SubTree: {treeSO: REST}, Sequencer: [Wait: {duration: 0.15}, ResetAllSameNodes: {guid: rest}, ResetMultiNodeState: {guids: [rest]}, Wait: {duration: 9}]]]
            """, "BehaviourTreeSO REST: {rootNode: [Sequencer: [Wait rest: {duration: 0.45}, TEST_Say: {says: a, gives: r}]]}");

        // Without the resets of the fourth and the fifth frame both would say it in the seventh.
        Assert.Equal("|||||||||a|aa", Frames(11));
        Assert.Empty(Errors);
    }

    /// <summary>Whoever binds the tree out of one of its own actions finds it at its beginning, and nobody is left listening.</summary>
    [Fact]
    public void Begins_anew_in_the_middle_of_a_tick()
    {
        var counter = new Counter();
        // Has to come before Run, since the actions look for the counter when they are bound.
        _data.Set("COUNT", counter);
        var runner = Run("[Sequencer: [TEST_Say: {says: a}, Parallel: [SubTree: {treeSO: AGAIN}, TEST_Say: {says: b}]]]", "BehaviourTreeSO AGAIN: {rootNode: [TEST_Say: {says: '!'}]}");

        // The b beside the restart is not heard: the rest of the old tick is dropped, and the next
        // frame begins with a.
        Assert.Equal("a|!|a|!", Frames(4));
        // One for each of the three actions. After two restarts there would be more if the old
        // ones were still listening.
        Assert.Equal(3, counter.Listeners);
        runner.Uninit();
        Assert.Equal(0, counter.Listeners);
        // The tree is already unbound here, so destroying the body must not end the same lives
        // twice and bring the count below 0.
        runner.Object.Destroy();
        World.Step(0.1f);
        Assert.Equal((0, 0), (counter.Listeners, Errors.Length));
    }

    [Fact]
    public void Ticks_leave_no_garbage()
    {
        Run("""
            [Repeat: [Parallel: [{TEST_Say: {gives: sfr}, yes: [Wait: ], no: [Selector: [Wait: , TEST_Say: ]]}, SubTree: {treeSO: INNER}]]]
            """, "BehaviourTreeSO INNER: {rootNode: [Sequencer: [RandomSequencer: [TEST_Say: , TEST_Say: {gives: f}], Success: [TEST_Say: ]]]}");
        // Lets the tree go round first, so that what is made once at the beginning isn't counted.
        // The actions have no letter here, so the shared text doesn't grow either.
        World.Run(2);
        Assert.Equal(0, GarbageOf(() =>
        {
            for (var i = 0; i < 500; i++)
                World.Step();
        }));
    }
}
