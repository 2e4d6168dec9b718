/*
 * Copies objects by plans, one small method for each class, generated on first use and kept for
 * all threads. Copy duplicates a single object, and its plan calls back into Reference, Items,
 * Item and the like for fields that need a copy of their own. CopyParts works in two passes:
 * CopyPart first builds all parts and bare components and notes each pair in _twins, then the
 * plans fill the components. Only then can a field that points at another copied part find its
 * twin. Take and Free lend out one copier per thread, whose _twins and _components must be empty
 * between uses.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;

namespace ENGINE.CONTENT;

/// <summary>
/// Copies what content has written: records, lists and nodes deep, assets shared, run-time fields at their
/// defaults. How the fields of a class are copied is compiled once.
/// </summary>
public sealed class Copier
{
    /// <summary>
    /// Where the target is null the plan returns at once, which Prepare uses.
    /// </summary>
    delegate void FieldCopy(Copier copier, object? from, object? to);

    /// <summary>
    /// Null stands for a class without fields to copy, so callers invoke a plan with a question
    /// mark.
    /// </summary>
    static readonly ConcurrentDictionary<Type, FieldCopy?> _plans = new();
    static readonly ConcurrentDictionary<Type, bool> _plain = new();

    /// <summary>
    /// Each thread has its own, so the dictionaries need no lock.
    /// </summary>
    [ThreadStatic] static Copier? _idle;

    /// <summary>The copies of the parts and components that are copied together.</summary>
    readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);
    /// <summary>
    /// Components whose fields wait for the second pass.
    /// </summary>
    readonly List<(SceneComponent From, SceneComponent To)> _components = [];

    /// <summary>A copy of a record, a node with all below it, or an asset for a run of its own.</summary>
    public static T Copy<T>(T original) where T : class
    {
        // No twins are noted on this way, so a record that is held in two places becomes two
        // copies, and links to scene objects keep their targets. If copying throws, the copier
        // isn't handed back, and the next Take makes a new one.
        var copier = Take();
        var copy = copier.CopyOf(original);
        copier.Free();
        return (T)copy;
    }

    /// <summary>Copies of parts with all below them, not yet in the scene; what points within points at the copies.</summary>
    internal static List<SceneObject> CopyParts(IReadOnlyList<SceneObject> originals)
    {
        var copier = Take();
        var copies = new List<SceneObject>(originals.Count);
        foreach (var original in originals)
            copies.Add(copier.CopyPart(original, null));
        // Must wait until all originals have been built: a component of the first part may point
        // at something in the last.
        foreach (var (from, to) in copier._components)
            PlanOf(from.GetType())?.Invoke(copier, from, to);
        copier.Free();
        return copies;
    }

    /// <summary>Compiles the copying of a class, and of the records that it holds, before somebody waits for it.</summary>
    internal static void Prepare(Type type)
    {
        if (_plans.ContainsKey(type))
            return;
        // The call with null does no copying, but makes the runtime compile the generated method
        // now. The plan is in the dictionary before the fields are followed, so a class that holds
        // itself ends at the check above.
        PlanOf(type)?.Invoke(new Copier(), null, null);
        foreach (var field in Fields.InfosOf(type))
            if ((Form.Of(field.FieldType).Item ?? field.FieldType) is { IsAbstract: false } held && Form.Of(held).Kind == FormKind.RECORD && !IsPlain(held))
                Prepare(held);
    }

    static Copier Take()
    {
        // The field is emptied while the copier is in use, so that a copy begun within another
        // gets a copier of its own instead of sharing its twins.
        var copier = _idle ?? new Copier();
        _idle = null;
        return copier;
    }

    void Free()
    {
        _twins.Clear();
        _components.Clear();
        _idle = this;
    }

    SceneObject CopyPart(SceneObject original, SceneObject? parent)
    {
        // A part is copied by hand, not by a plan: a new property that copies should carry over
        // has to be added here.
        var copy = new SceneObject(original.Name, parent)
        {
            Tag = original.Tag,
            Layer = original.Layer,
            LocalPosition = original.LocalPosition,
            LocalRotation = original.LocalRotation,
            LocalScale = original.LocalScale,
        };
        copy.SetActive(original.ActiveSelf);
        _twins[original] = copy;
        foreach (var component in original.ComponentList)
        {
            // The component is only made and attached here. Its content fields are filled later,
            // when all twins are known.
            var twin = (SceneComponent)Maker.New(component.GetType());
            twin.Label = component.Label;
            twin.Enabled = component.Enabled;
            copy.Attach(twin);
            _twins[component] = twin;
            _components.Add((component, twin));
        }
        foreach (var child in original.ChildList)
            CopyPart(child, copy);
        return copy;
    }

    object CopyOf(object original)
    {
        // Made from the object's own class, not the declared one, so a derived record stays what
        // it is.
        var copy = Maker.New(original.GetType());
        PlanOf(original.GetType())?.Invoke(this, original, copy);
        // Name and Path are marked as not serialized, so they are carried over by hand.
        if (copy is Asset asset)
            (asset.Name, asset.Path) = (((Asset)original).Name, ((Asset)original).Path);
        return copy;
    }

    /// <summary>
    /// Scene objects and components become their twins if they are copied too, and otherwise stay
    /// the same object: a door's link to its own handle leads to the new handle, one to something
    /// outside still leads there.
    /// </summary>
    T? Reference<T>(T? original) where T : class =>
        original is null || IsShared(original.GetType()) ? original
        : original is SceneObject or SceneComponent ? (T)_twins.GetValueOrDefault(original, original)
        : (T)CopyOf(original);

    Link<T> Linked<T>(Link<T> original) where T : class =>
        original.Value is { } target && _twins.TryGetValue(target, out var twin) ? Link<T>.Within((T)twin) : new(Reference(original.Value));

    List<T>? Items<T>(List<T>? original)
    {
        // Plain items need no visit, but the list itself is new in either case, so adding to the
        // copy doesn't touch the original.
        if (original is null || IsPlain(typeof(T)))
            return original is null ? null : [.. original];
        var copy = new List<T>(original.Count);
        foreach (var item in original)
            copy.Add(Item(item));
        return copy;
    }

    T[]? Array<T>(T[]? original) => original is null ? null : IsPlain(typeof(T)) ? (T[])original.Clone() : System.Array.ConvertAll(original, Item);

    Dictionary<TKey, T>? Map<TKey, T>(Dictionary<TKey, T>? original) where TKey : notnull
    {
        if (original is null)
            return null;
        // Keys are taken over as they are, and the comparer too, so that lookups behave as in the
        // original.
        var copy = new Dictionary<TKey, T>(original.Count, original.Comparer);
        foreach (var (key, item) in original)
            copy[key] = Item(item);
        return copy;
    }

    T Item<T>(T item)
    {
        if (item is null || IsPlain(typeof(T)))
            return item;
        // The cast to object is needed because T has no class constraint here. Reference then
        // decides by the item's own class.
        if (!typeof(T).IsValueType)
            return (T)Reference((object)item)!;
        // The box already holds the plain fields. The plan writes the others into that same box,
        // so it must be unboxed only afterwards.
        object copy = item;
        PlanOf(typeof(T))?.Invoke(this, item, copy);
        return (T)copy;
    }

    /// <summary>The target's own event stays, with wires that point into the copy.</summary>
    TEvent? Event<TEvent>(TEvent? original, TEvent? own) where TEvent : SceneEventBase
    {
        if (original is null)
            return null;
        own ??= (TEvent)Maker.New(typeof(TEvent));
        foreach (var wire in original.Wires)
        {
            // A wire with neither target nor constant among the twins is shared, and any other is
            // replaced by a rewired one. The constant is checked for null first, as a dictionary
            // refuses a null key.
            var target = _twins.GetValueOrDefault(wire.Target, wire.Target);
            var constant = wire.Constant is null ? null : _twins.GetValueOrDefault(wire.Constant, wire.Constant);
            own.Wires.Add(target == wire.Target && constant == wire.Constant ? wire : wire.Rewire(target, constant));
        }
        return own;
    }

    static FieldCopy? PlanOf(Type type) => _plans.GetOrAdd(type, static type => Compile(type));

    static FieldCopy? Compile(Type type)
    {
        // What no constructor prepares has no defaults to fall back on.
        var fields = Maker.HasConstructor(type) ? Fields.InfosOf(type) : [.. type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)];
        if (fields.Count == 0)
            return null;
        // Tied to this module and free of visibility checks, because the plan reads and writes
        // private fields and calls private methods of this class.
        var method = new DynamicMethod($"copy {type.Name}", null, [typeof(Copier), typeof(object), typeof(object)], typeof(Copier).Module, skipVisibility: true);
        var code = method.GetILGenerator();
        // Unboxing yields the address inside the box, so that stores reach the caller's boxed
        // struct and not a temporary copy. The locals are therefore references for value types.
        var cast = type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass;
        var (from, to) = (code.DeclareLocal(type.IsValueType ? type.MakeByRefType() : type), code.DeclareLocal(type.IsValueType ? type.MakeByRefType() : type));
        // Called with nothing, it does nothing, but is compiled from then on.
        var end = code.DefineLabel();
        code.Emit(OpCodes.Ldarg_2);
        code.Emit(OpCodes.Brfalse, end);
        code.Emit(OpCodes.Ldarg_1);
        code.Emit(cast, type);
        code.Emit(OpCodes.Stloc, from);
        code.Emit(OpCodes.Ldarg_2);
        code.Emit(cast, type);
        code.Emit(OpCodes.Stloc, to);
        foreach (var field in fields)
        {
            // For each field the stack is built as the store needs it: target, then value. A
            // number becomes to.F = from.F, a list to.F = copier.Items(from.F).
            var call = IsPlain(field.FieldType) ? null : CallFor(field.FieldType);
            code.Emit(OpCodes.Ldloc, to);
            if (call is not null)
                code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldloc, from);
            code.Emit(OpCodes.Ldfld, field);
            // Event alone takes two parameters, the second being what the target's constructor has
            // put into the field: to.F = copier.Event(from.F, to.F).
            if (call?.GetParameters().Length == 2)
            {
                code.Emit(OpCodes.Ldloc, to);
                code.Emit(OpCodes.Ldfld, field);
            }
            if (call is not null)
                code.Emit(OpCodes.Call, call);
            code.Emit(OpCodes.Stfld, field);
        }
        code.MarkLabel(end);
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<FieldCopy>();
    }

    /// <summary>The operation that copies a value of a type.</summary>
    static MethodInfo CallFor(Type type)
    {
        var open = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        // The order counts: a link is a value type as well, and would lose its way to the twin if
        // the general case came first. Reference is left for other classes.
        var (name, arguments) =
            typeof(SceneEventBase).IsAssignableFrom(type) ? (nameof(Event), [type])
            : type.IsArray ? (nameof(Array), [type.GetElementType()!])
            : open == typeof(List<>) ? (nameof(Items), type.GetGenericArguments())
            : open == typeof(Dictionary<,>) ? (nameof(Map), type.GetGenericArguments())
            : open == typeof(Link<>) ? (nameof(Linked), type.GetGenericArguments())
            : type.IsValueType ? (nameof(Item), [type]) : (nameof(Reference), new[] { type });
        // Found by name alone, so none of these methods may get an overload: the search would then
        // be ambiguous and throw.
        return typeof(Copier).GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!.MakeGenericMethod(arguments);
    }

    /// <summary>Copied by assignment: holds nothing that a copy needs of its own.</summary>
    static bool IsPlain(Type type) => IsShared(type) || (type.IsValueType && _plain.GetOrAdd(type, static type =>
        (!type.IsGenericType || type.GetGenericTypeDefinition() != typeof(Link<>))
        && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(field => field.FieldType == type || IsPlain(field.FieldType))));

    /// <summary>One object for everybody: assets, and what never changes.</summary>
    static bool IsShared(Type type) =>
        type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string) || type == typeof(Curve)
        || typeof(Asset).IsAssignableFrom(type) || typeof(Type).IsAssignableFrom(type) || typeof(Delegate).IsAssignableFrom(type);
}
