/*
 * Reads single values of the content from a word, by a table that holds for each type a reader and
 * a text saying what it wants. TryRead picks the reader, with enums handled apart from the table,
 * and Wanted makes the message for a word that was refused. Ask Knows first: for a type that is
 * neither an enum nor in the table, both of them throw.
 */
using System.Globalization;

namespace ENGINE.CONTENT;

/// <summary>Values that are written as one word or a few numbers.</summary>
static class Words
{
    /// <summary>No place or size is meant to be larger, and the physics could not work with it.</summary>
    const float Farthest = 1e6f;

    delegate bool Reader(string word, out object? value);

    /// <summary>
    /// A reader sets value to null for a word it refuses, and gives back whether value is set. A
    /// duration needs a colon because TimeSpan would take a plain 5 as five days.
    /// </summary>
    static readonly Dictionary<Type, (string Wanted, Reader Read)> _readers = new()
    {
        [typeof(string)] = ("a text", (string word, out object? value) => (value = word) is not null),
        [typeof(bool)] = ("true or false", (string word, out object? value) => (value = word switch { "true" => true, "false" => false, _ => null }) is not null),
        [typeof(byte)] = Number<byte>("a whole number from 0 to 255"),
        [typeof(short)] = Number<short>("a whole number"),
        [typeof(int)] = Number<int>("a whole number"),
        [typeof(uint)] = Number<uint>("a whole number from 0"),
        [typeof(long)] = Number<long>("a whole number"),
        [typeof(ulong)] = Number<ulong>("a whole number from 0"),
        [typeof(float)] = Number<float>("a number"),
        [typeof(double)] = Number<double>("a number"),
        [typeof(decimal)] = Number<decimal>("a number"),
        [typeof(Vector2)] = Numbers(2, "two numbers like \"0 1.5\", or one for both", n => new Vector2(n[0], n[1])),
        [typeof(Vector3)] = Numbers(3, "three numbers like \"0 1.5 3\", or one for all", n => new Vector3(n[0], n[1], n[2])),
        [typeof(Vector4)] = Numbers(4, "four numbers like \"8 8 8 8\", or one for all", n => new Vector4(n[0], n[1], n[2], n[3])),
        [typeof(Quaternion)] = ("degrees like \"0 90 0\", or one number to turn about the upright axis", ReadRotation),
        [typeof(DateTime)] = ("a date like \"2030-05-01 18:00\"", ReadDate),
        [typeof(DateTimeOffset)] = ("a date like \"2030-05-01 18:00\"", (string word, out object? value) =>
            (value = ReadDate(word, out var date) ? new DateTimeOffset(DateTime.SpecifyKind((DateTime)date!, DateTimeKind.Utc)) : null) is not null),
        [typeof(TimeSpan)] = ("a duration like \"1.12:30:00\"", (string word, out object? value) =>
            (value = word.Contains(':') && TimeSpan.TryParse(word, CultureInfo.InvariantCulture, out var span) ? span : null) is not null),
    };

    public static bool Knows(Type type) => type.IsEnum || _readers.ContainsKey(type);

    public static bool TryRead(Type type, string word, out object? value)
    {
        if (!type.IsEnum)
            return _readers[type].Read(word, out value);
        value = null;
        // IsDefined must come first: TryParse alone would also take numbers like "3" and lists
        // like "A, B". Upper and lower case must agree.
        return Enum.IsDefined(type, word) && Enum.TryParse(type, word, out value);
    }

    public static string Wanted(Type type, string word) =>
        type.IsEnum ? $"{type.Name} has no {word}{Closest.Choice(word, Enum.GetNames(type))}" : $"\"{word}\" is not {_readers[type].Wanted}";

    /// <summary>A comma is refused: to some it stands before the fraction, to others between thousands.</summary>
    public static bool TryNumber<T>(string word, out T number) where T : struct, INumber<T> =>
        T.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && T.IsFinite(number);

    /// <summary>
    /// A number beyond the range of T is refused, not cut: 300 is no byte. The value is boxed as T
    /// itself.
    /// </summary>
    static (string, Reader) Number<T>(string wanted) where T : struct, INumber<T> =>
        (wanted, (string word, out object? value) => (value = TryNumber<T>(word, out var number) ? number : null) is not null);

    static (string, Reader) Numbers(int count, string wanted, Func<float[], object> make) =>
        (wanted, (string word, out object? value) => (value = ReadNumbers(word, count) is { } numbers ? make(numbers) : null) is not null);

    /// <summary>
    /// One number must be tried first, as ReadNumbers would spread it over all three axes: "90"
    /// means 0 90 0 here, not 90 90 90. Two numbers are refused.
    /// </summary>
    static bool ReadRotation(string word, out object? value)
    {
        value = TryNumber<float>(word, out var turn) ? Maths.Euler(0, turn, 0)
            : ReadNumbers(word, 3) is { } angles ? Maths.Euler(angles[0], angles[1], angles[2]) : null;
        return value is not null;
    }

    /// <summary>
    /// Month and day need two digits, and a date without a time means midnight. The date has no
    /// time zone; the reader for DateTimeOffset above takes it as UTC.
    /// </summary>
    static bool ReadDate(string word, out object? value)
    {
        string[] forms = ["yyyy-MM-dd", "yyyy-MM-dd HH:mm", "yyyy-MM-dd HH:mm:ss"];
        value = DateTime.TryParseExact(word, forms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
        return value is not null;
    }

    /// <summary>
    /// Gives exactly count numbers or null. For three, "2" becomes 2 2 2, while "0 1" and an empty
    /// word are refused. Several blanks in a row count as one.
    /// </summary>
    static float[]? ReadNumbers(string word, int count)
    {
        var parts = word.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != 1 && parts.Length != count)
            return null;
        var numbers = new float[count];
        // A single part is read again for every place. One number that can't be read, or lies
        // beyond Farthest on either side, refuses the whole word; 1000000 itself still passes.
        for (var i = 0; i < count; i++)
            if (!TryNumber(parts[parts.Length == 1 ? 0 : i], out numbers[i]) || MathF.Abs(numbers[i]) > Farthest)
                return null;
        return numbers;
    }
}
