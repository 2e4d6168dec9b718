using TESTS.GAME.CORE;

namespace TESTS;

/// <summary>Run by itself with a folder, the test program is a game that does nothing but save.</summary>
static class Program
{
    static void Main(string[] arguments) => KilledSaveTests.SaveUntilKilled(arguments[0]);
}
