using System.Diagnostics;

namespace TESTS.ENGINE;

public class NoDisplayTests
{
    [Fact]
    public void The_game_says_that_it_finds_no_display()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var start = new ProcessStartInfo("dotnet", [typeof(GameLog).Assembly.Location]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = ":no";
        // It lets nobody hold as much memory as the game asks for, as on macOS.
        start.Environment["DOTNET_GCName"] = "libclrgc.so";
        using var program = Process.Start(start)!;
        var errors = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(1, program.ExitCode);
        Assert.StartsWith("No window can be opened here", errors);
    }
}
