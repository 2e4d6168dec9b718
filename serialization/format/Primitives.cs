using System.Globalization;
using System.Runtime.CompilerServices;

namespace SERIALIZATION;

/// <summary>Values that stand in a stream by their bare bytes: numbers, truth values, characters, dates and time spans.</summary>
static class Primitives
{
    static readonly Dictionary<Type, PrimitiveKind> _kinds = new()
    {
        [typeof(bool)] = PrimitiveKind.BOOLEAN,
        [typeof(byte)] = PrimitiveKind.BYTE,
        [typeof(char)] = PrimitiveKind.CHAR,
        [typeof(decimal)] = PrimitiveKind.DECIMAL,
        [typeof(double)] = PrimitiveKind.DOUBLE,
        [typeof(short)] = PrimitiveKind.INT16,
        [typeof(int)] = PrimitiveKind.INT32,
        [typeof(long)] = PrimitiveKind.INT64,
        [typeof(sbyte)] = PrimitiveKind.SBYTE,
        [typeof(float)] = PrimitiveKind.SINGLE,
        [typeof(TimeSpan)] = PrimitiveKind.TIME_SPAN,
        [typeof(DateTime)] = PrimitiveKind.DATE_TIME,
        [typeof(ushort)] = PrimitiveKind.UINT16,
        [typeof(uint)] = PrimitiveKind.UINT32,
        [typeof(ulong)] = PrimitiveKind.UINT64,
    };

    public static IEnumerable<Type> Types => _kinds.Keys;

    public static PrimitiveKind KindOf(Type type) => _kinds.GetValueOrDefault(type);

    public static void Write<T>(ByteBuffer body, T value) where T : struct
    {
        if (typeof(T) == typeof(decimal))
            body.Write(((decimal)(object)value).ToString(CultureInfo.InvariantCulture));
        else if (typeof(T) == typeof(char))
            body.WriteCharacter((char)(object)value);
        else if (typeof(T) == typeof(DateTime))
            body.Write(Bits(Unsafe.As<T, DateTime>(ref value)));
        else
            body.Write<T>(value);
    }

    public static void WriteBoxed(ByteBuffer body, object value)
    {
        switch (value)
        {
            case bool v: Write(body, v); break;
            case byte v: Write(body, v); break;
            case char v: Write(body, v); break;
            case decimal v: Write(body, v); break;
            case double v: Write(body, v); break;
            case short v: Write(body, v); break;
            case int v: Write(body, v); break;
            case long v: Write(body, v); break;
            case sbyte v: Write(body, v); break;
            case float v: Write(body, v); break;
            case TimeSpan v: Write(body, v); break;
            case DateTime v: Write(body, v); break;
            case ushort v: Write(body, v); break;
            case uint v: Write(body, v); break;
            case ulong v: Write(body, v); break;
        }
    }

    /// <summary>A value of another number kind than the stream holds, rounded half to even.</summary>
    public static object Convert(object value, Type type) => System.Convert.ChangeType(value, type, CultureInfo.InvariantCulture);

    /// <summary>The ticks of a date, with its kind in the two top bits.</summary>
    static ulong Bits(DateTime date) => (ulong)date.Ticks | (ulong)date.Kind << 62;
}
