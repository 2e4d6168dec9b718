using ENGINE;
using ENGINE.CONTENT;

namespace TESTS;

/// <summary>
/// Base of tests that use the world: each starts with an empty one and a data folder of its own, on an English device.
/// The game's errors are in the log, so that a test can hear them.
/// </summary>
public abstract class WorldTest : IDisposable
{
    readonly string _dataFolder = Path.Combine(Path.GetTempPath(), $"farcamp-{Guid.NewGuid():N}");

    static WorldTest()
    {
        GameLog.Init(GameLogType.ERROR_ONLY);
        World.Resetting += static () => GameLog.Init(GameLogType.ERROR_ONLY);
    }

    protected WorldTest()
    {
        (App.DataFolder, App.SystemLanguage) = (_dataFolder, "English");
        Window.Size = new System.Numerics.Vector2(1280, 720);
        World.Reset();
    }

    public virtual void Dispose()
    {
        World.Reset();
        if (Directory.Exists(_dataFolder))
            Directory.Delete(_dataFolder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>The bytes that something leaves behind. A collection in between counts some too, so what leaves none may try again.</summary>
    protected static long GarbageOf(Action action)
    {
        long garbage = 1;
        for (var i = 0; i < 3 && garbage > 0; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return garbage;
    }

    protected static T Asset<T>(string name) where T : Asset => Content.Get<T>(name)!;

    protected static string[] Errors => [.. Log.Recent.Where(line => line.Kind >= LogKind.ERROR).Select(line => line.Text)];
}
