using ENGINE;

namespace GAME;

/// <summary>
/// `FarCamp` plays. `FarCamp scene NAME` opens one scene by itself.
/// </summary>
static class Program
{
    static int Main(string[] arguments)
    {
        Window.Run(() => { });
        return 0;
    }
}
