/*
 * Calls the wires by index first and the code's subscribers after them, in four variants that
 * differ only in how many values they carry. For each wire, Invoke asks Ready for a delegate of
 * its own shape: target, constant, then the values. A wire that yields none is passed over, and
 * one that throws reports its failure without stopping the rest. Raised is invoked outside that
 * protection, so a subscriber's exception reaches the caller of Invoke.
 */
namespace ENGINE;

/// <summary>
/// An event whose wires are written in the content. They are called in their order, then the code that
/// subscribed. A target that is gone is skipped; an inactive one is called.
/// </summary>
public abstract class SceneEventBase
{
    internal List<Wire> Wires = [];

    /// <summary>The kinds of what the event carries.</summary>
    internal abstract Type[] Carries { get; }

    /// <summary>
    /// Knows of wires alone; each subclass adds its own Raised, whose delegate type differs.
    /// </summary>
    public virtual bool HasListeners => Wires.Count > 0;
}

public sealed class SceneEvent : SceneEventBase
{
    /// <summary>
    /// The attribute goes to the hidden delegate field, keeping subscribers out of serialization;
    /// the field is null while nobody subscribes.
    /// </summary>
    [field: NonSerialized] public event Action? Raised;

    internal override Type[] Carries => [];
    public override bool HasListeners => Wires.Count > 0 || Raised is not null;

    public void Invoke()
    {
        // Count is read anew each round, so a wire appended by a call is still reached in this
        // pass. Running out of stack is not caught, which lets deep nesting of events unwind as a
        // whole.
        for (var i = 0; i < Wires.Count; i++)
            if (Wires[i].Ready<Action<object, object?>>() is { } call)
                try { call(Wires[i].Target, Wires[i].Constant); }
                catch (Exception failure) when (failure is not InsufficientExecutionStackException) { Wires[i].Report(failure); }
        Raised?.Invoke();
    }
}

public sealed class SceneEvent<T> : SceneEventBase
{
    [field: NonSerialized] public event Action<T>? Raised;

    /// <summary>
    /// Has to name the same type as the delegate that Invoke asks for below.
    /// </summary>
    internal override Type[] Carries => [typeof(T)];
    public override bool HasListeners => Wires.Count > 0 || Raised is not null;

    public void Invoke(T value)
    {
        for (var i = 0; i < Wires.Count; i++)
            if (Wires[i].Ready<Action<object, object?, T>>() is { } call)
                try { call(Wires[i].Target, Wires[i].Constant, value); }
                catch (Exception failure) when (failure is not InsufficientExecutionStackException) { Wires[i].Report(failure); }
        Raised?.Invoke(value);
    }
}

public sealed class SceneEvent<T1, T2> : SceneEventBase
{
    [field: NonSerialized] public event Action<T1, T2>? Raised;

    /// <summary>
    /// The order is that of Invoke's parameters; swapping two would misdescribe the event.
    /// </summary>
    internal override Type[] Carries => [typeof(T1), typeof(T2)];
    public override bool HasListeners => Wires.Count > 0 || Raised is not null;

    public void Invoke(T1 first, T2 second)
    {
        for (var i = 0; i < Wires.Count; i++)
            if (Wires[i].Ready<Action<object, object?, T1, T2>>() is { } call)
                try { call(Wires[i].Target, Wires[i].Constant, first, second); }
                catch (Exception failure) when (failure is not InsufficientExecutionStackException) { Wires[i].Report(failure); }
        Raised?.Invoke(first, second);
    }
}

public sealed class SceneEvent<T1, T2, T3> : SceneEventBase
{
    [field: NonSerialized] public event Action<T1, T2, T3>? Raised;

    internal override Type[] Carries => [typeof(T1), typeof(T2), typeof(T3)];
    public override bool HasListeners => Wires.Count > 0 || Raised is not null;

    public void Invoke(T1 first, T2 second, T3 third)
    {
        // The values come after target and constant, so the delegate takes five arguments for
        // three values.
        for (var i = 0; i < Wires.Count; i++)
            if (Wires[i].Ready<Action<object, object?, T1, T2, T3>>() is { } call)
                try { call(Wires[i].Target, Wires[i].Constant, first, second, third); }
                catch (Exception failure) when (failure is not InsufficientExecutionStackException) { Wires[i].Report(failure); }
        // Reached even when wires have failed, as their exceptions end in the loop, apart from the
        // one let through.
        Raised?.Invoke(first, second, third);
    }
}
