using System.Runtime.InteropServices;

namespace ENGINE.INPUT;

/// <summary>Hears of every press from the X server, on a connection beside that of the window.</summary>
static unsafe partial class XPresses
{
    const int GenericEvent = 35, RawButtonPress = 15, AllMasterDevices = 1;

    /// <summary>The left, right and middle button as the server numbers them.</summary>
    static readonly int[] _buttons = [1, 3, 2];
    static readonly Lazy<nint> _display = new(Connect);

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    /// <summary>The beginning of every event, with room for the longest.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public RawEvent* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    public static void AddTo(int[] counts)
    {
        if (_display.Value == 0)
            return;
        Event next;
        while (XPending(_display.Value) > 0)
        {
            _ = XNextEvent(_display.Value, &next);
            if (next.Type != GenericEvent || XGetEventData(_display.Value, &next) == 0)
                continue;
            if (next.Kind == RawButtonPress && Array.IndexOf(_buttons, MeaningOf(next.Data->Button)) is >= 0 and var button)
                counts[button]++;
            XFreeEventData(_display.Value, &next);
        }
    }

    /// <summary>Buttons may be swapped for a left hand.</summary>
    static int MeaningOf(int button)
    {
        var map = stackalloc byte[32];
        return button <= XGetPointerMapping(_display.Value, map, 32) ? map[button - 1] : button;
    }

    /// <summary>None where the window isn't shown by an X server, or where that can't tell.</summary>
    static nint Connect()
    {
        try
        {
            var display = XOpenDisplay(0);
            var (major, minor) = (2, 2);
            if (display == 0 || XIQueryVersion(display, &major, &minor) != 0)
                return 0;
            var bits = stackalloc byte[4];
            bits[RawButtonPress / 8] = 1 << RawButtonPress % 8;
            var mask = new EventMask { Device = AllMasterDevices, Length = 4, Bits = bits };
            _ = XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            _ = XFlush(display);
            return display;
        }
        catch (Exception failure) when (failure is DllNotFoundException or EntryPointNotFoundException)
        {
            return 0;
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, Event* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Event* cookie);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetPointerMapping(nint display, byte* map, int length);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Event* cookie);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, int* major, int* minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
