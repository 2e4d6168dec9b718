using System.Diagnostics;
using System.Runtime.InteropServices;

namespace ENGINE;

/// <summary>Keeps the screen from dimming or sleeping while a window is open.</summary>
public static partial class Wakefulness
{
    const uint Continuous = 0x80000000, DisplayRequired = 2;

    static bool _asked;
    static Process? _inhibitor;

    public static void Keep()
    {
        if (_asked || !Window.IsOpen)
            return;
        _asked = true;
        if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(Continuous | DisplayRequired);
        else if (OperatingSystem.IsMacOS())
            Inhibit("caffeinate", "-d", "-w", Environment.ProcessId.ToString());
        else
            Inhibit("systemd-inhibit", "--what=idle", $"--who={App.Product}", "--why=The game is running", "cat");
    }

    /// <summary>The helper reads from this program, so that it ends with it, however that ends.</summary>
    static void Inhibit(string program, params string[] arguments)
    {
        try
        {
            _inhibitor = Process.Start(new ProcessStartInfo(program, arguments)
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            });
        }
        catch (Exception failure) when (failure is System.ComponentModel.Win32Exception or IOException)
        {
            Log.Info("The screen can't be kept awake here");
        }
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);
}
