namespace ENGINE;

/// <summary>Stands where the engine hands control over: a failure is logged, ends only that call, and the frame goes on.</summary>
public static class Guard
{
    /// <summary>Whose call is running: what it starts may fail later, and is then logged with the same place.</summary>
    internal static object? Context { get; private set; }

    public static void Run<T>(T context, Action<T> call) where T : class =>
        Run(context, call, static (context, call) => call(context));

    public static void Run(Action call, object? context = null) =>
        Run(context, call, static (_, call) => call());

    public static void Run<T, TValue>(T context, TValue value, Action<T, TValue> call) where T : class?
    {
        var outer = Context;
        Context = context;
        try
        {
            call(context, value);
        }
        catch (LifeEnded)
        {
        }
        catch (Exception failure)
        {
            Log.Failure(failure, context);
        }
        finally
        {
            Context = outer;
        }
    }
}
