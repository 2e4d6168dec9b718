using ENGINE;
using ENGINE.CONTENT;
using TESTS.CONTENT;

namespace TESTS.GAME.PRESENTATION;

/// <summary>Base of tests that write the scene they play in.</summary>
public abstract class SceneTest : WorldTest
{
    /// <summary>Opens a scene of these parts, which may need some things.</summary>
    protected static void Open(string parts, string things = "")
    {
        Written.Load($"{things}\nLayer: [GROUND]\nScene TEST:\n  {parts.ReplaceLineEndings("\n  ")}");
        Scenes.Load(Content.Get<Scene>("TEST")!);
        World.Step();
    }

    protected static SceneObject Part(string name) => Scenes.Roots.First(part => part.Name == name);

    protected static T The<T>() where T : class => Scenes.Find<T>(alsoInactive: true)!;

    protected static void Near(Vector3 expected, Vector3 actual, float distance = 1e-3f) =>
        Assert.True((expected - actual).Length() <= distance, $"{expected} is not {actual}");
}
