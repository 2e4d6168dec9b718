using System.Collections.Concurrent;
using System.Runtime.Serialization;

namespace SERIALIZATION;

/// <summary>
/// How each class stands in a stream. Keep one for the whole run: it remembers what it worked out, and may be
/// used from several threads. Given a set of classes, it refuses to write any other, so that whoever reads with
/// that set can read it all.
/// </summary>
public sealed class Forms(AdmittedTypes? written = null)
{
    readonly ConcurrentDictionary<Type, ObjectForm> _objects = new();
    readonly ConcurrentDictionary<Type, ValueForm> _values = new();
    readonly Dictionary<string, Type> _surrogated = [];

    /// <summary>Gives a type the form of another. Comes before the first use.</summary>
    public Forms Add<T, TForm>(ISurrogate<T, TForm> surrogate) where T : struct where TForm : struct
    {
        _values[typeof(T)] = new SurrogateForm<T, TForm>(this, surrogate);
        _surrogated[typeof(T).FullName!] = typeof(T);
        return this;
    }

    internal Type? Surrogated(string name) => _surrogated.GetValueOrDefault(name);

    /// <summary>Whether a stream may name the type, so that it can be read again.</summary>
    internal bool IsNamed(Type type)
    {
        if (type.IsArray)
            return type.IsSZArray && IsNamed(type.GetElementType()!);
        if (type.IsConstructedGenericType)
            return IsNamed(type.GetGenericTypeDefinition()) && type.GetGenericArguments().All(IsNamed);
        return StandardTypes.Has(type) || _surrogated.ContainsValue(type) || (written?.Contains(type) ?? SavedClasses.IsNamed(type));
    }

    internal ObjectForm ObjectOf(Type type) => _objects.TryGetValue(type, out var form) ? form : _objects.GetOrAdd(type, MakeObjectForm);
    internal ValueForm ValueOf(Type type) => _values.TryGetValue(type, out var form) ? form : _values.GetOrAdd(type, MakeValueForm);

    internal ValueForm BagOf(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>)
        ? Make<ValueForm>(typeof(BagForm<,>), type.GetGenericArguments(), this)
        : throw new SerializationException($"A bag must be a map, which {type} is not.");

    /// <summary>
    /// Whether a field of the type can ever hold anything that is saved. An interface of the runtime gets the
    /// benefit of the doubt.
    /// </summary>
    bool CanHold(Type type)
    {
        if (type.IsArray)
            return IsNamed(type) && CanHold(type.GetElementType()!);
        if (type.IsValueType || type.IsInterface && SavedClasses.IsRuntime(type.Assembly))
            return true;
        if (!IsNamed(type) || !type.GetGenericArguments().All(CanHold))
            return false;
        return !type.IsAbstract || type.IsGenericType || StandardTypes.Has(type)
            || (written?.All ?? SavedClasses.Of(type.Assembly)).Any(saved => !saved.IsAbstract && saved.IsAssignableTo(type));
    }

    ObjectForm MakeObjectForm(Type type)
    {
        if (type.IsAssignableTo(typeof(Type)))
            return new TypeForm(this);
        if (!IsNamed(type) || type.IsAbstract)
            throw new SerializationException($"{type} is not a class that is saved.");
        if (type.IsSZArray)
            return Make<ObjectForm>(typeof(ArrayForm<>), [type.GetElementType()!], this);
        var definition = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (definition == typeof(List<>))
            return Make<ObjectForm>(typeof(ListForm<>), type.GetGenericArguments(), this);
        if (definition == typeof(HashSet<>))
            return Make<ObjectForm>(typeof(SetForm<>), type.GetGenericArguments(), this);
        if (definition == typeof(Dictionary<,>))
            return Make<ObjectForm>(typeof(MapForm<,>), type.GetGenericArguments(), this, false);
        return type.IsValueType ? Make<ObjectForm>(typeof(BoxForm<>), [type], ValueOf(type)) : new ClassForm(this, type);
    }

    ValueForm MakeValueForm(Type type)
    {
        if (type == typeof(string))
            return new TextForm();
        if (Primitives.KindOf(type) != PrimitiveKind.NONE)
            return Make<ValueForm>(typeof(PrimitiveForm<>), [type]);
        if (type.IsEnum)
            return Make<ValueForm>(typeof(EnumForm<,>), [type, type.GetEnumUnderlyingType()]);
        if (Nullable.GetUnderlyingType(type) is { } value)
            return Make<ValueForm>(typeof(NullableForm<>), [value], ValueOf(value));
        if (type.IsAssignableTo(typeof(Delegate)))
            return Make<ValueForm>(typeof(HandlerForm<>), [type], this);
        if (!type.IsValueType)
            return CanHold(type) ? Make<ValueForm>(typeof(ReferenceForm<>), [type], this) : throw new SerializationException($"{type} is not a class that is saved.");
        return type.IsSerializable || type.IsGenericType && type.GetGenericTypeDefinition() == typeof(KeyValuePair<,>)
            ? Make<ValueForm>(typeof(StructForm<>), [type], this)
            : throw new SerializationException($"{type} is not marked [Serializable].");
    }

    static T Make<T>(Type definition, Type[] arguments, params object[] with)
    {
        try
        {
            return (T)Activator.CreateInstance(definition.MakeGenericType(arguments), with)!;
        }
        catch (System.Reflection.TargetInvocationException failure) when (failure.InnerException is SerializationException inner)
        {
            throw new SerializationException(inner.Message, inner);
        }
    }
}
