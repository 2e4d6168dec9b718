using System.Collections;
using System.Runtime.CompilerServices;
using ENGINE;
using SERIALIZATION;

namespace GAME.CORE;

/// <summary>
/// A bag of named values, handed to graph nodes, windows and assets, and kept in saves. What can be destroyed
/// or pooled is held as a link: it reads as none once it is gone.
/// </summary>
[Serializable]
public sealed class Structure : IEnumerable<KeyValuePair<string, object?>>
{
    [SavedBag] readonly Dictionary<string, object?> _dict;

    // Belongs to the saved form.
#pragma warning disable CS0414
    int index = -1;
#pragma warning restore CS0414

    public Structure() => _dict = [];

    public object? this[string key] => Get(key);

    /// <summary>All keys, in a list of its own. A key added after a removal takes the freed place.</summary>
    public List<string> KeyList => [.. _dict.Keys];

    public void Set(string key, object? value) => _dict[key] = value switch
    {
        ILinked linked => linked.Link,
        Vector3 place => place, // in a box of its own, since it may be written over
        _ => value,
    };

    /// <summary>Fighters remember new places all the time, so each is written over the one before.</summary>
    public void Set(string key, Vector3 place)
    {
        if (_dict.GetValueOrDefault(key) is { } known and Vector3)
            Unsafe.Unbox<Vector3>(known) = place;
        else
            _dict[key] = place;
    }

    public object? Get(string key) => Read(_dict.GetValueOrDefault(key));

    /// <summary>
    /// The value as T, or T's zero value where the key is missing. A number of any kind converts to the kind that is
    /// asked for; a value of another class is an error.
    /// </summary>
    public T? Get<T>(string key)
    {
        if (!_dict.TryGetValue(key, out var value))
            return default;
        return Read(value) switch
        {
            T typed => typed,
            int number => (T)As(typeof(T), number),
            float number => (T)As(typeof(T), number),
            long number => (T)As(typeof(T), number),
            double number => (T)As(typeof(T), number),
            decimal number => (T)As(typeof(T), number),
            var other => (T?)other,
        };
    }

    public bool Contain(string key) => _dict.ContainsKey(key);
    public void Remove(string key) => _dict.Remove(key);
    public void Clear() => _dict.Clear();

    public void AddFrom(Structure other)
    {
        foreach (var (key, value) in other._dict)
            Set(key, value);
    }

    /// <summary>The class of what lies under the key; an error where nothing does.</summary>
    public Type GetValueType(string ID) => Read(_dict[ID])!.GetType();

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator()
    {
        foreach (var (key, value) in _dict)
            yield return new(key, Read(value));
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    static object As<TNumber>(Type kind, TNumber number) where TNumber : INumber<TNumber> => Type.GetTypeCode(kind) switch
    {
        TypeCode.Int32 => Maths.ToInt(double.CreateSaturating(number)),
        TypeCode.Single => float.CreateSaturating(number),
        TypeCode.Int64 => long.CreateSaturating(number),
        TypeCode.Double => double.CreateSaturating(number),
        TypeCode.Decimal => decimal.CreateSaturating(number),
        _ => number,
    };

    static object? Read(object? value) => value is ILink link ? link.Target : value;
}
