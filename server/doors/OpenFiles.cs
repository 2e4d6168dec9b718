using System.Runtime.InteropServices;

namespace SERVER;

/// <summary>How many files the system lets this process open. Each connection is one.</summary>
static partial class OpenFiles
{
    const int LinuxFiles = 7, MacFiles = 8;

    public static int Most { get; } = !OperatingSystem.IsWindows() && Ask(OperatingSystem.IsMacOS() ? MacFiles : LinuxFiles, out var limits) == 0
        ? (int)Math.Min(limits.Now, int.MaxValue) : int.MaxValue;

    [LibraryImport("libc", EntryPoint = "getrlimit")]
    private static partial int Ask(int resource, out Limits limits);

    struct Limits
    {
        public ulong Now, Highest;
    }
}
