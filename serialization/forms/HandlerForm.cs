/*
 * Saves a delegate as data, by way of SavedHandler: the target objects and method names of its
 * calls, in two parallel arrays. On writing, Of keeps the calls whose target has a method marked
 * as a saved operation under that name, and reports the others to the writer. On reading,
 * ToDelegate looks the names up again on the restored targets and combines what it finds into one
 * delegate.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>A handler; the stream holds whom it calls, never code.</summary>
sealed class HandlerForm<T>(Forms forms) : ValueForm<T?> where T : Delegate
{
    readonly ReferenceForm<SavedHandler> _form = new(forms);

    public override MemberKind Kind => _form.Kind;
    public override void Describe(GraphWriter writer) => _form.Describe(writer);
    public override void Write(GraphWriter writer, T? value) => _form.Write(writer, SavedHandler.Of(value, writer));
    public override void Visit(GraphReader reader, object? raw) => _form.Visit(reader, raw);
    public override T? Read(GraphReader reader, object? raw) => (T?)_form.Read(reader, raw)?.ToDelegate(typeof(T), reader);
}

/// <summary>The objects that a handler calls and the names of their operations, in the order of the calls.</summary>
[Serializable]
sealed class SavedHandler
{
    /// <summary>
    /// Searching a class by reflection is done once per type and shared by all handlers; the names
    /// are compared on each lookup.
    /// </summary>
    static readonly ConcurrentDictionary<Type, MethodInfo[]> _operations = new();

    readonly object?[]? _owners;
    readonly string?[]? _names;

    SavedHandler(Delegate[] calls)
    {
        // The targets are not null here, because IsSaved has turned down calls without one.
        _owners = [.. calls.Select(call => call.Target!)];
        _names = [.. calls.Select(call => call.Method.Name)];
    }

    /// <summary>None when nothing that the handler calls is marked as saved.</summary>
    public static SavedHandler? Of(Delegate? handler, GraphWriter writer)
    {
        // A null handler gives null calls, which fail the pattern below just as an empty array
        // does.
        var calls = handler?.GetInvocationList().Where(call => IsSaved(call, writer)).ToArray();
        return calls is { Length: > 0 } ? new SavedHandler(calls) : null;
    }

    static bool IsSaved(Delegate call, GraphWriter writer)
    {
        // A static method has no target, so it is left out and reported like an unmarked one.
        if (call.Target is { } owner && OperationsOf(owner.GetType(), call.Method.Name).Any())
            return true;
        writer.LeaveOut($"{call.Method.DeclaringType}.{call.Method.Name}", "it is called from a saved field, but not marked [SavedOperation].");
        return false;
    }

    /// <summary>
    /// Combine skips null entries and returns null if nothing remains, so three calls of which one
    /// can't be bound give a delegate of the other two, in their old order.
    /// </summary>
    public Delegate? ToDelegate(Type type, GraphReader reader) => Delegate.Combine([.. (_owners ?? []).Zip(_names ?? [], (owner, name) => CallOf(type, owner, name, reader))]);

    Delegate? CallOf(Type type, object? owner, string? name, GraphReader reader)
    {
        // A call without its owner is dropped without a report, unlike one whose operation is not
        // found.
        if (owner is null)
            return null;
        // Overloads share a name, so each candidate is tried until one fits the delegate type; a
        // failed binding gives null instead of throwing.
        var call = OperationsOf(owner.GetType(), name).Select(method => Delegate.CreateDelegate(type, owner, method, throwOnBindFailure: false)).FirstOrDefault(bound => bound is not null);
        if (call is null)
            reader.Miss(new SerializationException($"{owner.GetType()}.{name} is no longer an operation that is saved for a {type}."));
        return call;
    }

    /// <summary>
    /// Former names count as well, so a renamed operation is still found under the name in an older
    /// stream.
    /// </summary>
    static IEnumerable<MethodInfo> OperationsOf(Type owner, string? name) =>
        _operations.GetOrAdd(owner, FindOperations).Where(method => method.Name == name || SavedClasses.FormerNamesOf(method).Contains(name));

    static MethodInfo[] FindOperations(Type owner)
    {
        var found = new List<MethodInfo>();
        // Walks up level by level because GetMethods on the derived class does not return private
        // methods of its bases. Derived classes come first, and so win when several methods fit.
        for (var level = owner; level is not null; level = level.BaseType)
            found.AddRange(level.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(method => method.IsDefined(typeof(SavedOperationAttribute))));
        return [.. found];
    }
}
