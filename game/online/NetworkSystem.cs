using ENGINE;

namespace GAME.NET;

/// <summary>The way to the game's server. There is none to reach yet: the clock is the device's own.</summary>
public static class NetworkSystem
{
    /// <summary>The device's time, corrected by what the server last said.</summary>
    public static DateTime ServerTime => Time.LocalNow;

    public static bool CanConnect => false;
    public static bool IsLogined => false;
}
