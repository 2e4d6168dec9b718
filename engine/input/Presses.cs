using System.Runtime.InteropServices;

namespace ENGINE.INPUT;

/// <summary>
/// Counts the presses of mouse buttons as the system has them: a click that is shorter than a frame never shows in
/// the state of the window.
/// </summary>
static partial class Presses
{
    const int HardwareState = 1, AreSwapped = 23;

    /// <summary>The left, right and middle button as Windows and macOS number them.</summary>
    static readonly int[] _windowsKeys = [1, 2, 4], _macEvents = [1, 3, 25];
    static readonly int[] _counts = new int[_windowsKeys.Length];

    /// <summary>What was counted since the start, for the left, right and middle button.</summary>
    public static ReadOnlySpan<int> Count()
    {
        if (OperatingSystem.IsLinux())
            XPresses.AddTo(_counts);
        else
            for (var i = 0; i < _counts.Length; i++)
                if (OperatingSystem.IsMacOS())
                    _counts[i] = (int)CGEventSourceCounterForEventType(HardwareState, _macEvents[i]);
                else if ((GetAsyncKeyState(_windowsKeys[i]) & 1) != 0)
                    _counts[i < 2 && GetSystemMetrics(AreSwapped) != 0 ? 1 - i : i]++;
        return _counts;
    }

    /// <summary>The lowest bit tells of a press since the last call.</summary>
    [LibraryImport("user32.dll")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32.dll")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices")]
    private static partial uint CGEventSourceCounterForEventType(int state, int type);
}
