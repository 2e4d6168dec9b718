using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace TESTS.CONTENT;

public class GraphsTests : WorldTest
{
    /// <summary>Steps, and the nodes that come of them: each with its children in brackets.</summary>
    [Theory]
    [InlineData("[Say a: , Say b: ]", "Root(a(b))")]
    [InlineData("{one: [Say a: , Say b: ], two: [Say c: ]}", "Root(a(b) c)")]
    [InlineData("[{Say a: , beside: [Say b: , Say c: ]}, Say d: ]", "Root(a(b(c) d))")]
    [InlineData("[Say a: , Note n: , Say b: ]", "Root(a(n b))")]
    [InlineData("[{Ask q: , yes: [Say a: ], no: [Say b: ]}, Say c: ]", "Root(q(a(c) b(c)))")]
    [InlineData("[{Ask q: , no: [Say b: ]}, Say c: ]", "Root(q(c b(c)))")]
    [InlineData("[{Ask q: , yes: [Say a: ], no: []}]", "Root(q(a Root))")]
    [InlineData("[{Ask q: , yes: [Note n: ], no: [Jump: {to: q}]}, Say c: ]", "Root(q(Root(n c) Jump))")]
    [InlineData("[{Ask q: {answered: false}, why: [Say a: ]}, Say c: ]", "Root(q(a c))")]
    [InlineData("[{Pick p: {usual: rare}, often: [Say a: ], rare: []}, Say c: ]", "Root(p(a(c) c))")]
    [InlineData("[{Ask q: , yes: [Say a: , Say b: ], no: [Say c: , b]}]", "Root(q(a(b) c(b)))")]
    public void Hangs_steps_together(string steps, string expected)
    {
        Written.Load($"TaleSO TALE: {{rootNode: {steps}}}");

        Assert.Equal(expected, Shape(Content.Get<TaleSO>("TALE")!.rootNode!));
    }

    [Fact]
    public void Reads_nested_graphs_with_deeds_in_the_place_of_nodes()
    {
        Written.Load("""
            WareSO: [PELT]
            DEED_Eat _PELT: {what: PELT}
            MindSO WOLF:
              rootNode:
              - All top:
                - Not:
                  - Eat from _PELT:
                - If: {deed: {Run: }}
                  yes:
                  - Run:
                  no:
                  - Turns: {first: rest, last: meal}
                    rest: [Run: , Eat meal: {what: none}]
                - Eat: {what: PELT, lasts: true}
                  yes: [Run: ]
                  no: [Not: [Run: ]]
            """);
        var root = Content.Get<MindSO>("WOLF")!.rootNode!;

        Assert.Equal("Root(top(Not(Do) If(Do Turns(Do meal)) If(Do Not(Do))))", Shape(root));
        var turns = Assert.IsType<Mind_Turns>(root.ChildAt(0).ChildAt(1).ChildAt(1));
        Assert.Equal((0, 1), (turns.first, turns.last));
        var eat = Assert.IsType<DEED_Eat>(((Mind_Do)root.ChildAt(0).ChildAt(0).ChildAt(0))._deed);
        Assert.Equal(("PELT", "WOLF.rootNode.test.yaml:7"), (eat.what!.Name, eat.Name));
        var question = (Mind_If)root.ChildAt(0).ChildAt(2);
        Assert.Equal((true, "PELT"), (question.lasts, ((DEED_Eat)question._deed!).what!.Name));
    }

    /// <summary>A run's copy: what hangs in two places becomes two nodes, and assets stay what they are.</summary>
    [Fact]
    public void Copies_a_graph_for_a_run()
    {
        Written.Load("WareSO: [PELT]\nTaleSO TALE: {rootNode: [{Ask q: , yes: [Say a: ], no: [Say b: ]}, Say c: {text: x, about: PELT}]}");
        var tale = Content.Get<TaleSO>("TALE")!;
        var copy = Copier.Copy(tale);
        var (first, second) = ((Step_Say)copy.rootNode!.ChildAt(0).ChildAt(0).ChildAt(0), (Step_Say)copy.rootNode.ChildAt(0).ChildAt(1).ChildAt(0));

        Assert.Same(tale.rootNode!.ChildAt(0).ChildAt(0).ChildAt(0), tale.rootNode.ChildAt(0).ChildAt(1).ChildAt(0));
        Assert.NotSame(first, second);
        Assert.Equal((5, 6), (Graph.ListOf(tale.rootNode).Count, Graph.ListOf(copy.rootNode).Count));
        Assert.Equal(("TALE", "c", "x"), (copy.Name, second.guid, second.text));
        Assert.Same(Content.Get<WareSO>("PELT"), second.about);
        first.text = "changed";
        Assert.Equal(("x", "changed"), (second.text, ((Step_Say)Copier.Copy(copy).rootNode!.ChildAt(0).ChildAt(0).ChildAt(0)).text));
    }

    public static TheoryData<string, string> WrongSteps => new()
    {
        { "TaleSO TALE: {root: 1}", "1: TaleSO has no field root" },
        { "TaleSO TALE:", "1: TaleSO needs rootNode (Step)" },
        { "TaleSO TALE: {rootNode: [Sey: ]}", "1: there is no node Sey (did you mean Say" },
        { "TaleSO TALE: {rootNode: [Sayings_Of: ]}", "1: there is no node Sayings_Of (there is Say" },
        { "TaleSO TALE: {rootNode: [Say]}", "1: a colon makes a node: write Say:" },
        { "TaleSO TALE: {rootNode: [Say a: , Say a: ]}", "1: there is a node a already" },
        { "TaleSO TALE: {rootNode: [Say a: , a]}", "1: Say a leads back to itself: jump there instead" },
        { "TaleSO TALE: {rootNode: [Jump: {to: there}]}", "1: there is no node there" },
        { "TaleSO TALE: {rootNode: [Say a: , Jump: {to: a, then: [a, b]}]}", "1: there is no node b" },
        { "TaleSO TALE: {rootNode: [Jump: {to: there}]}\nTaleSO OTHER: {rootNode: [Say there: ]}", "1: there is no node there" },
        { "TaleSO TALE: {rootNode: [Jump: ]}", "1: Step_Jump needs to (String)" },
        { "TaleSO TALE: {rootNode: [Jump: {to: a}, Say a: ]}", "1: nothing can follow a jump, an end or the name of a node" },
        { "TaleSO TALE: {rootNode: [{Ask: , yes: [Say: ]}]}", "1: no is missing, and nothing follows: write no: [] if nothing is to happen" },
        { "TaleSO TALE: {rootNode: [Ask: , Say: ]}", "1: Ask chooses: write yes or no below it" },
        { "TaleSO TALE: {rootNode: [Pick: , Say: ]}", "1: Pick chooses: write its branches below it" },
        { "TaleSO TALE: {rootNode: [{Ask: {answered: false}, yes: [Say: ], no: [Say: ]}]}", "1: Ask does not choose: it would run yes each time" },
        { "TaleSO TALE: {rootNode: [{Ask: , yes: [], no: [], maybe: []}]}", "1: Ask has yes and no, not maybe" },
        { "TaleSO TALE: {rootNode: [{Note: , more: [Say: ]}]}", "1: Note never runs what hangs below it" },
        { "TaleSO TALE: {rootNode: [{Pick: {usual: rar}, often: [], rare: []}]}", "1: there is no branch rar (did you mean rare?)" },
        { "TaleSO TALE:\n  rootNode:\n  - Say a:\n    text: x", "4: text is a field of Say: set it in deeper than that" },
        { "TaleSO TALE:\n  rootNode:\n  - Say a:\n  -", "4: a step is written as its class and a colon, not as nothing" },
        { "TaleSO TALE: {rootNode: [Save: ]}", "1: Save needs a name, which saves remember: Save cleared:" },
        { "MindSO WOLF: {rootNode: [Not: [Run: , Run: ]]}", "1: Not has no place for this node: it holds one already" },
        { "MindSO WOLF: {rootNode: [Eat: {wat: none}]}", "1: DEED_Eat has no field wat (did you mean what?)" },
        { "MindSO WOLF: {rootNode: [{If: {deed: {Run: }}, yes: [Run: ]}]}", "1: no is missing, and nothing follows: write no and a node" },
        { $"TaleSO TALE: {{rootNode: [{string.Join(", ", Enumerable.Repeat("{Ask: , yes: [], no: []}", 13))}]}}", "1: choices after choices copy these steps to more than 5000 nodes" },
    };

    [Theory]
    [MemberData(nameof(WrongSteps))]
    public void Says_what_is_wrong_with_steps(string text, string expected)
    {
        var problems = Written.Problems(text);

        Assert.All(expected.Split('|').Zip(problems), pair => Assert.StartsWith("content/test.yaml:" + pair.First, pair.Second));
        Assert.Equal(expected.Split('|').Length, problems.Length);
    }

    static string Shape(GraphNode node)
    {
        var name = node.guid.Contains(':') ? node.GetType().Name.Split('_')[^1].Replace("StepRoot", "Root").Replace("MindRoot", "Root") : node.guid;
        return node.ChildCount == 0 ? name : $"{name}({string.Join(" ", Enumerable.Range(0, node.ChildCount).Select(i => Shape(node.ChildAt(i))))})";
    }
}
