using System.Runtime.CompilerServices;

namespace ENGINE;

/// <summary>
/// What an async method of the game returns. It runs at once up to its first wait; nobody needs to await it,
/// and a failure that nobody awaits is logged. Awaiting tells whether it came to its end.
/// </summary>
[AsyncMethodBuilder(typeof(WorkBuilder))]
public sealed class Work : Work<bool>
{
    public static Work Done { get; } = Finished(true);

    internal static Work Finished(bool result)
    {
        var work = new Work();
        work.Finish(result);
        return work;
    }
}

/// <summary>The same with a result, which is null or zero when the work's owner ended before it.</summary>
[AsyncMethodBuilder(typeof(WorkBuilder<>))]
public class Work<T> : INotifyCompletion
{
    Action? _continuation;
    T? _result;
    Exception? _failure;
    bool _observed;

    internal object? Machine;

    public bool IsCompleted { get; private set; }
    public Work<T> GetAwaiter() => this;

    public static Work<T> From(T result)
    {
        var work = new Work<T>();
        work.Finish(result);
        return work;
    }

    public T GetResult()
    {
        _observed = true;
        if (_failure is not null)
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(_failure);
        return _result!;
    }

    public void OnCompleted(Action continuation) => _continuation += continuation;

    internal void Finish(T? result)
    {
        _result = result;
        Complete();
    }

    internal void Fail(Exception failure)
    {
        if (failure is not OperationCanceledException)
        {
            _failure = failure;
            if (_continuation is null)
                Failures.Add(() => _observed ? null : _failure, Guard.Context);
        }
        Complete();
    }

    void Complete()
    {
        IsCompleted = true;
        Machine = null;
        var next = _continuation;
        _continuation = null;
        next?.Invoke();
    }
}

/// <summary>Failures of work that nobody was awaiting yet; those nobody has taken by the end of the frame are logged.</summary>
static class Failures
{
    static readonly List<(Func<Exception?> Failure, object? Context)> _open = [];

    public static void Add(Func<Exception?> failure, object? context) => _open.Add((failure, context));

    public static void Report()
    {
        if (_open.Count == 0)
            return;
        foreach (var (open, context) in _open)
            if (open() is { } failure)
                Log.Failure(failure, context);
        _open.Clear();
    }
}

public readonly struct WorkBuilder
{
    readonly Work _work = new();

    public WorkBuilder() { }

    public Work Task => _work;
    public static WorkBuilder Create() => new();
    public void Start<TMachine>(ref TMachine machine) where TMachine : IAsyncStateMachine => machine.MoveNext();
    public void SetStateMachine(IAsyncStateMachine machine) { }
    public void SetResult() => _work.Finish(true);
    public void SetException(Exception failure) => _work.Fail(failure);

    public void AwaitOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : INotifyCompletion where TMachine : IAsyncStateMachine =>
        awaiter.OnCompleted(Machines.StepOf(_work, ref machine));

    public void AwaitUnsafeOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : ICriticalNotifyCompletion where TMachine : IAsyncStateMachine =>
        awaiter.UnsafeOnCompleted(Machines.StepOf(_work, ref machine));
}

public readonly struct WorkBuilder<T>
{
    readonly Work<T> _work = new();

    public WorkBuilder() { }

    public Work<T> Task => _work;
    public static WorkBuilder<T> Create() => new();
    public void Start<TMachine>(ref TMachine machine) where TMachine : IAsyncStateMachine => machine.MoveNext();
    public void SetStateMachine(IAsyncStateMachine machine) { }
    public void SetResult(T result) => _work.Finish(result);
    public void SetException(Exception failure) => _work.Fail(failure);

    public void AwaitOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : INotifyCompletion where TMachine : IAsyncStateMachine =>
        awaiter.OnCompleted(Machines.StepOf(_work, ref machine));

    public void AwaitUnsafeOnCompleted<TAwaiter, TMachine>(ref TAwaiter awaiter, ref TMachine machine)
        where TAwaiter : ICriticalNotifyCompletion where TMachine : IAsyncStateMachine =>
        awaiter.UnsafeOnCompleted(Machines.StepOf(_work, ref machine));
}

/// <summary>Keeps an async method's state from its first wait on; the first call moves it off the stack.</summary>
static class Machines
{
    public static Action StepOf<T, TMachine>(Work<T> work, ref TMachine machine) where TMachine : IAsyncStateMachine
    {
        if (work.Machine is not Kept<TMachine> kept)
        {
            kept = new Kept<TMachine>();
            work.Machine = kept;
            kept.Machine = machine;
        }
        return kept.Step;
    }

    sealed class Kept<TMachine> where TMachine : IAsyncStateMachine
    {
        public readonly Action Step;
        public TMachine Machine = default!;

        public Kept() => Step = () => Machine.MoveNext();
    }
}
