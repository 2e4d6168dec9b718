namespace ENGINE;

/// <summary>Stands where the engine hands control over: a failure is logged, ends only that call, and the frame goes on.</summary>
public static class Guard
{
    public static void Run<T>(T context, Action<T> call) where T : class
    {
        try
        {
            call(context);
        }
        catch (LifeEnded)
        {
        }
        catch (Exception failure)
        {
            Log.Failure(failure, context);
        }
    }

    public static void Run<T, TValue>(T context, TValue value, Action<T, TValue> call) where T : class
    {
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
    }

    public static void Run(Action call, object? context = null)
    {
        try
        {
            call();
        }
        catch (LifeEnded)
        {
        }
        catch (Exception failure)
        {
            Log.Failure(failure, context);
        }
    }
}
