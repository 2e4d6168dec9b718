/*
 * Stands between the game and the engine's log and debug lines, and lets through only what the
 * current mode allows. Each method that writes or draws asks CanLog first, and shapes count as
 * information. The mode is shared by all callers; it starts as NONE, is set through Init and falls
 * back to NONE when the world resets.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.CORE;

/// <summary>
/// These aren't levels: WARNING_ONLY hides errors as well as information, and only FULL shows more
/// than one kind.
/// </summary>
public enum GameLogType { NONE, FULL, LOG_ONLY, WARNING_ONLY, ERROR_ONLY }

/// <summary>The log of the game: one mode decides which kinds of lines, and whether debug shapes, are shown.</summary>
public static class GameLog
{
    const int CircleSlices = 12;

    static GameLogType _loggingType;

    static GameLog() => World.Resetting += () => Init(GameLogType.NONE);

    public static void Init(GameLogType type) => _loggingType = type;

    public static bool CanLog(LogKind kind) => _loggingType == GameLogType.FULL || kind switch
    {
        LogKind.INFORMATION => _loggingType == GameLogType.LOG_ONLY,
        LogKind.WARNING => _loggingType == GameLogType.WARNING_ONLY,
        LogKind.ERROR => _loggingType == GameLogType.ERROR_ONLY,
        _ => false,
    };

    public static void Log(string text, object? context = null)
    {
        if (CanLog(LogKind.INFORMATION))
            ENGINE.Log.Info(text, context);
    }

    public static void LogWarning(string text, object? context = null)
    {
        if (CanLog(LogKind.WARNING))
            ENGINE.Log.Warning(text, context);
    }

    public static void LogError(string text, object? context = null)
    {
        if (CanLog(LogKind.ERROR))
            ENGINE.Log.Error(text, context);
    }

    public static void DrawRay(Vector3 origin, Vector3 direction, float lenght, Color color, float duration)
    {
        // The direction isn't normalized, so its own length counts too: (0, 0, 2) with a lenght of
        // 3 reaches 6 units.
        if (CanLog(LogKind.INFORMATION))
            DebugLines.Add(origin, origin + direction * lenght, color, duration);
    }

    /// <summary>Draws two rings around the place, one upright and one level.</summary>
    public static void DrawSphere(Vector3 position, float radius, Color color, float duration)
    {
        if (!CanLog(LogKind.INFORMATION))
            return;
        var ring = MathUtils.GetPositionsOnRadiusByAngle(CircleSlices, radius, 0, position, true);
        for (var i = 1; i < ring.Count; i++)
        {
            DebugLines.Add(ring[i - 1], ring[i], color, duration);
            DebugLines.Add(Laid(ring[i - 1]), Laid(ring[i]), color, duration);
        }

        // Turns the height above the centre into depth. Around (0, 2, 0), the point (0, 3, 0)
        // becomes (0, 2, 1).
        Vector3 Laid(Vector3 point) => new(point.X, position.Y, position.Z + point.Y - position.Y);
    }

    public static void DrawBox(Vector3 center, Vector3 halfExtens, Quaternion rotation, Color color, float duration)
    {
        if (CanLog(LogKind.INFORMATION))
            Utils.DrawDebugBox(center, halfExtens, rotation, color, duration);
    }
}
