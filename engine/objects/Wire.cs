using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace ENGINE;

/// <summary>What a wire hands to its operation.</summary>
enum WirePass { NOTHING, CARRIED, CONSTANT }

/// <summary>One line of a scene event: a target, its operation and what it is given. Raising costs a call, no search.</summary>
sealed class Wire(object target, MethodInfo operation, WirePass pass, object? constant, Type[] carried)
{
    static readonly ConcurrentDictionary<(MethodInfo, WirePass, Type), Delegate> _calls = new();

    Delegate? _call;

    public object Target { get; } = target;
    public object? Constant { get; } = constant;
    public MethodInfo Operation => operation;
    public WirePass Pass => pass;

    /// <summary>The call, or none when the target is gone. Wires that lead in a circle end in a failure, not with the program.</summary>
    public TCall? Ready<TCall>() where TCall : Delegate
    {
        if (Target is ILinked { Use: < 0 })
            return null;
        RuntimeHelpers.EnsureSufficientExecutionStack();
        return (TCall)(_call ??= _calls.GetOrAdd((operation, pass, typeof(TCall)), static (key, wire) => wire.Compile(key.Item3), this));
    }

    /// <summary>The same wire inside a copy, whose parts stand in for the original's.</summary>
    public Wire Rewire(object newTarget, object? newConstant) => new(newTarget, operation, pass, newConstant, carried) { _call = _call };

    public void Report(Exception failure)
    {
        if (failure is not LifeEnded)
            Log.Failure(failure, Target);
    }

    Delegate Compile(Type callType)
    {
        var given = new List<ParameterExpression> { Expression.Parameter(typeof(object)), Expression.Parameter(typeof(object)) };
        given.AddRange(carried.Select(Expression.Parameter));
        var wanted = operation.GetParameters();
        IEnumerable<Expression> source = pass switch
        {
            WirePass.CARRIED => given.Skip(2),
            WirePass.CONSTANT => [given[1]],
            _ => [],
        };
        var arguments = source.Zip(wanted, (value, parameter) => Fit(value, parameter.ParameterType));
        var defaults = wanted.Skip(source.Count()).Select(parameter => Expression.Constant(parameter.DefaultValue, parameter.ParameterType));
        var instance = operation.IsStatic ? null : Expression.Convert(given[0], operation.DeclaringType!);
        return Expression.Lambda(callType, Expression.Call(instance, operation, arguments.Concat(defaults)), given).Compile();

        static Expression Fit(Expression value, Type type) => value.Type == type ? value : Expression.Convert(value, type);
    }
}
