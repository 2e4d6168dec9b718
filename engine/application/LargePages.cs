using System.Runtime.InteropServices;

namespace ENGINE;

/// <summary>
/// Linux gives a program its memory in pieces of 4 KB, each at its first touch, unless it asks for larger ones. A start that
/// fills hundreds of megabytes spends a fifth of its time on that.
/// </summary>
public static unsafe partial class LargePages
{
    const int HugePage = 14;
    const nint Size = 2 << 20, Reach = 1 << 30;

    /// <summary>For the objects that are made from now on. Where the system has no such pages, nothing changes.</summary>
    public static void Ask()
    {
        if (!OperatingSystem.IsLinux())
            return;
        // The runtime keeps one long range for all objects, and fills it upwards.
        fixed (byte* newest = new byte[1])
            _ = Advise((nint)newest & -Size, Reach, HugePage);
    }

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);
}
