using ENGINE;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using TESTS.CONTENT;

namespace TESTS.GAME;

/// <summary>Base of tests that run steps of the game's flow among units. A step can say a letter.</summary>
public abstract class FlowTest : WorldTest
{
    protected readonly Structure _data = new();

    protected FlowTest()
    {
        Time.TicksAreFrames = true;
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        GameLog.Init(GameLogType.FULL);
        PlayerData.ReinitSaveData(new());
    }

    protected static string Said => string.Concat(Log.Recent.Select(line => line.Text).Where(text => text.Length == 1));

    /// <summary>Fills the world: an assembly of content, and an object of each template that is named.</summary>
    protected static void Fill(string content, params string[] templates)
    {
        Written.Load(content);
        foreach (var template in templates)
            Content.Get<Template>(template)!.Create();
    }

    /// <summary>Runs a graph of the content, and gives its copy.</summary>
    protected GameBehaviourSO Run(string flow)
    {
        var copy = Content.Get<GameBehaviourSO>(flow)!.Clone()!;
        copy.Init(_data, isSubTree: false);
        copy.Execute();
        return copy;
    }
}
