using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;
using GAME.CORE.EVENTS;
using GAME.CORE.GRAPHS;
using TESTS.CONTENT;

namespace TESTS.GAME.CORE;

// A family of graphs such as quests are: its look-ups stay in their own graph, and saves remember where a run stood.

[Family("Plot_")]
public abstract class Plot : FlowNode<Plot, PlotSO>
{
    public override string Title => guid;
}

[Root]
public sealed class PlotRoot : Plot
{
    public override void Execute() => ExecuteNext();
}

public sealed class PlotSO : FlowGraphSO<Plot, PlotSO>
{
    protected override string Kind => "Plot";
    protected override bool LooksWithin => false;
    public void Init(Structure data) => Bind(data);
    protected override void InitWithin(PlotSO around) => Bind(around.Data);
}

[Named]
public sealed class Plot_Mark : Plot
{
    public override void Execute()
    {
        Data.Set("SAID", Data.Get<string>("SAID") + guid);
        ExecuteNext();
    }
}

public sealed class Plot_Wait : Plot
{
    public override void Execute() => After(0.5);
}

public sealed class Plot_Hear : Plot
{
    public override void Execute() => Await<Cry>(cry => cry.Text == guid);
}

/// <summary>Asks somebody who answers when they like.</summary>
public sealed class Plot_Ask : Plot
{
    public override void Execute() => Data.Set("ANSWER", Answer<int>(_ => ExecuteNext()));
}

public sealed class Plot_Part : Plot
{
    PlotSO _plot = null!;

    protected override PlotSO? Embedded => _plot;
    public override void Execute() => ExecuteWithin();
}

public sealed class Plot_Again : Plot
{
    [NodeName] string _from = null!;

    public override NodeFlow Flow => NodeFlow.END;
    public override void Execute() => _parent.GetNodeByGUID(_from)?.Run();
}

public sealed class Cry(string text) : GameEvent
{
    public readonly string Text = text;
}

public class FlowGraphTests : WorldTest
{
    readonly Structure _data = new();

    public FlowGraphTests() => SceneObject.Create("Bus").Add<GameEventsSystem>();

    PlotSO Begin(string steps, string more = "")
    {
        Written.Load($"PlotSO PLOT: {{rootNode: {steps}}}\n{more}");
        var plot = Content.Get<PlotSO>("PLOT")!.Clone()!;
        plot.Init(_data);
        return plot;
    }

    string? Said => _data.Get<string>("SAID");

    [Fact]
    public void Goes_on_from_any_of_its_nodes()
    {
        var plot = Begin("[Mark a: , Mark b: , Mark c: ]");
        plot.Execute(plot.GetNodeByGUID("b"));
        Assert.Equal("bc", Said);
    }

    [Fact]
    public void Hears_the_first_event_that_fits()
    {
        var plot = Begin("[Hear help: , Mark a: ]");
        plot.Execute();
        plot.Execute();
        foreach (var text in new[] { "what", "help", "help" })
            GameEventsSystem.Trigger(new Cry(text));
        Assert.Equal("a", Said);
        Assert.False(GameEventsSystem.HasListeners<Cry>());
        plot.Execute();
        GameEventsSystem.Trigger(new Cry("help"));
        Assert.Equal("aa", Said);
    }

    /// <summary>Pools bind one copy again and again: nothing of an earlier life may reach into the next.</summary>
    [Fact]
    public void What_an_earlier_life_waited_for_never_comes()
    {
        var plot = Begin("{wait: [Wait: , Mark a: ], hear: [Hear help: , Mark b: ], ask: [Ask: , Mark c: ], part: [Part: {plot: INNER}]}", "PlotSO INNER: {rootNode: [Wait: , Mark d: ]}");
        plot.Execute();
        var answer = (Action<int>)_data.Get("ANSWER")!;
        plot.Init(_data);
        answer(1);
        GameEventsSystem.Trigger(new Cry("help"));
        World.Run(1);
        Assert.Null(Said);
        plot.Execute();
        ((Action<int>)_data.Get("ANSWER")!)(1);
        World.Run(1);
        Assert.Equal("cad", Said);
    }

    [Theory]
    [InlineData("PlotSO A: {rootNode: [Part: {plot: B}, Mark x: ]}\nPlotSO B: {rootNode: [Mark x: ]}", "saves remember the node x, but 2 are called so")]
    [InlineData("PlotSO A: {rootNode: [Part: {plot: B}, Again: {from: x}]}\nPlotSO B: {rootNode: [Mark x: ]}", "there is no node x")]
    [InlineData("PlotSO A: {rootNode: [Part: {plot: A}]}", "the graph contains itself")]
    public void Says_what_could_not_run(string text, string expected) => Assert.Contains(expected, Assert.Single(Written.Problems(text)));
}
