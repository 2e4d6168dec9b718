using ENGINE;

namespace TESTS;

/// <summary>Base of tests that use the world: each starts with an empty one and a data folder of its own.</summary>
public abstract class WorldTest : IDisposable
{
    protected WorldTest() => World.Reset();

    public virtual void Dispose()
    {
        World.Reset();
        GC.SuppressFinalize(this);
    }

    protected static string[] Errors => [.. Log.Recent.Where(line => line.Kind == LogKind.ERROR).Select(line => line.Text)];
}
