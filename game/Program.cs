using ENGINE;
using ENGINE.CONTENT;
using ENGINE.INSPECTOR;
using GAME.NET;

namespace GAME;

/// <summary>
/// `FarCamp` plays. `FarCamp scene NAME` opens one scene by itself. `FarCamp check` looks through the content, `check classes` lists what it doesn't use yet, too.
/// `FarCamp server` runs the game server alone.
/// </summary>
static class Program
{
    const string FirstScene = "START";

    static int Main(string[] arguments) => arguments switch
    {
        ["check"] => ContentCheck.Run(listsClasses: false),
        ["check", "classes"] => ContentCheck.Run(listsClasses: true),
        ["scene", var name] => Play(name),
        ["server", .. var options] => LocalServer.Run(options),
        [] => Play(FirstScene),
        _ => Fail($"There is nothing called \"{string.Join(' ', arguments)}\": say check, check classes, scene and its name, or server."),
    };

    static int Fail(string text)
    {
        Console.Error.WriteLine(text);
        return 1;
    }

    static int Play(string sceneName)
    {
        var problems = Content.Load(Content.FindFolder());
        foreach (var problem in problems)
            Console.Error.WriteLine(problem);
        if (problems.Count > 0)
            return 1;
        if (Content.Get<Scene>(sceneName) is not { } scene)
            return Fail($"There is no scene {sceneName}.");
        LocalServer.Allow();
        ENGINE.Window.Run(() =>
        {
            Inspector.IsAllowed = sceneName != FirstScene;
            if (Inspector.IsAllowed)
                GameLog.Init(GameLogType.FULL);
            Scenes.Load(scene);
        });
        return 0;
    }
}
