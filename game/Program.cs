using ENGINE;

namespace GAME;

/// <summary>
/// `FarCamp` plays. `FarCamp scene NAME` opens one scene by itself. `FarCamp check` looks through the content.
/// </summary>
static class Program
{
    static int Main(string[] arguments)
    {
        if (arguments is ["check"])
            return ContentCheck.Run();
        Window.Run(() => { });
        return 0;
    }
}
