using System.Reflection;
using System.Runtime.CompilerServices;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace ENGINE;

/// <summary>
/// Compiles the program beside the running game. Otherwise everything that happens for the first time, a window
/// that opens or a blow that hits, holds up a frame.
/// </summary>
public static class EarlyCompilation
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// The runtime takes note of all that is new as soon as nothing was compiled for 100 ms, and everybody waits for that:
    /// after a rest that is a little each time, without any one long frame.
    /// </summary>
    const int MethodsToRest = 1500, RestMilliseconds = 150;

    public static Thread Begin()
    {
        var thread = new Thread(Run) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Early compilation" };
        thread.Start();
        return thread;
    }

    static void Run()
    {
        var count = 0;
        foreach (var kind in new[] { typeof(SceneComponent), typeof(GraphNode), typeof(Asset) })
            foreach (var copied in Classes.Below(kind))
                if (!copied.IsAbstract && !copied.ContainsGenericParameters)
                    Copier.Prepare(copied);
        foreach (var assembly in Classes.All.Select(type => type.Assembly).Append(typeof(Jitter2.World).Assembly).Distinct())
            foreach (var type in assembly.GetTypes())
                foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
                    if (!method.ContainsGenericParameters && !type.ContainsGenericParameters && method.GetMethodBody() is not null)
                    {
                        RuntimeHelpers.PrepareMethod(method.MethodHandle);
                        if (++count % MethodsToRest == 0)
                            Thread.Sleep(RestMilliseconds);
                    }
    }
}
