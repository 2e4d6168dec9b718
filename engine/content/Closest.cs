namespace ENGINE.CONTENT;

/// <summary>Finds what somebody may have meant by a word that isn't known.</summary>
public static class Closest
{
    const int MostRelatives = 12;

    /// <summary>The end of a message: " (did you mean ...?)", or nothing when no name is near.</summary>
    public static string Hint(string word, IEnumerable<string> names)
    {
        var near = names.Distinct()
            .Select(name => (Name: name, Distance: Holds(name, word) ? 2 : Distance(word, name)))
            .Where(pair => pair.Distance <= Math.Max(2, word.Length / 3))
            .OrderBy(pair => pair.Distance).ThenBy(pair => pair.Name, StringComparer.Ordinal)
            .Take(3).Select(pair => pair.Name).ToArray();
        return near.Length == 0 ? "" : $" (did you mean {string.Join(" or ", near)}?)";
    }

    /// <summary>The nearest names, or all of them where there are few.</summary>
    public static string Choice(string word, IReadOnlyCollection<string> names) =>
        Hint(word, names) is { Length: > 0 } hint ? hint
        : names.Count is > 0 and <= 12 ? $" (there is {string.Join(", ", names)})" : "";

    /// <summary>The nearest names, or those that begin as the word does: its writer knows the group.</summary>
    public static string Relatives(string word, IEnumerable<string> names)
    {
        if (Hint(word, names) is { Length: > 0 } hint)
            return hint;
        var all = names.Distinct().Order(StringComparer.Ordinal).ToArray();
        for (var length = word.Length - 1; length >= 3; length--)
            if (Array.FindAll(all, name => name.StartsWith(word[..length], StringComparison.OrdinalIgnoreCase)) is { Length: > 0 } related)
                return $" (there is {string.Join(", ", related.Take(MostRelatives))}{(related.Length > MostRelatives ? ", ..." : "")})";
        return "";
    }

    /// <summary>Whether the word is a part of a name like CLOTH_BLUE or /Post/Bird.</summary>
    static bool Holds(string name, string word) => name.Split('_', '/').Contains(word.TrimStart('/'), StringComparer.OrdinalIgnoreCase);

    /// <summary>How many letters must change; capitals count for nothing.</summary>
    static int Distance(string a, string b)
    {
        if (Math.Abs(a.Length - b.Length) > 4)
            return int.MaxValue;
        Span<int> row = stackalloc int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++)
            row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var above = row[j];
                var same = char.ToUpperInvariant(a[i - 1]) == char.ToUpperInvariant(b[j - 1]);
                row[j] = Math.Min(Math.Min(above, row[j - 1]) + 1, corner + (same ? 0 : 1));
                corner = above;
            }
        }
        return row[b.Length];
    }
}
