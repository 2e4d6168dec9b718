/*
 * Sets the place, size, layer and other plain values of a part from single words. Apply looks the
 * key up in a table, makes sure that the line has one value and hands the word to the setter found
 * there. A setter reads the word, writes it to the part and gives back nothing, or gives back the
 * problem for the caller to report. PartBuilder also asks Has and IsFlatPlace, to tell settings
 * from stray fields and to check later that a flat place lies on a canvas.
 */
using ENGINE.CANVAS;

namespace ENGINE.CONTENT;

/// <summary>What is written on a part itself, in small letters.</summary>
static class PartSettings
{
    /// <summary>
    /// Gives back null when the value was set. When it gives back a problem, the part is as it was
    /// before.
    /// </summary>
    delegate string? Setter(SceneObject part, string word, Loading loading);

    /// <summary>
    /// Keys must match to the letter. A setting added here is known to Has, and to the hints for
    /// misspelled keys, without further work.
    /// </summary>
    static readonly Dictionary<string, Setter> _all = new()
    {
        ["at"] = SetPlace,
        ["turn"] = Value<Quaternion>((part, turn) => part.LocalRotation = turn),
        ["scale"] = Value<Vector3>((part, scale) => part.LocalScale = scale),
        ["active"] = Value<bool>((part, active) => part.SetActive(active)),
        ["tag"] = Value<string>((part, tag) => part.Tag = tag),
        ["layer"] = SetLayer,
        ["anchor"] = SetAnchor,
        ["pivot"] = Value<Vector2>((part, pivot) => part.Rect.Pivot = pivot),
        ["size"] = Value<Vector2>((part, size) => part.Rect.OwnSize = size),
        ["margin"] = Value<Vector4>((part, margin) => part.Rect.Margin = margin),
    };

    public static bool Has(string key) => _all.ContainsKey(key);

    /// <summary>Whether a line gives a place by two numbers.</summary>
    public static bool IsFlatPlace(Entry line) =>
        line.Key == "at" && !Words.TryRead(typeof(Vector3), line.Word, out _) && Words.TryRead(typeof(Vector2), line.Word, out _);

    /// <summary>Says what is wrong, or nothing.</summary>
    public static string? Apply(SceneObject part, Entry line, Loading loading) =>
        !_all.TryGetValue(line.Key, out var set) ? $"a part has no setting {line.Key}{Meant(line.Key)}"
        : line.Kind != EntryKind.WORD ? $"{line.Key} wants one value, not {line.Shown}"
        : set(part, line.Word, loading);

    /// <summary>It may be a component, which begins with a capital letter.</summary>
    static string Meant(string key) =>
        Classes.NamesFor(typeof(SceneComponent)).FirstOrDefault(name => name.Equals(key, StringComparison.OrdinalIgnoreCase)) is { } component
            ? $" (did you mean {component}?)" : Closest.Choice(key, _all.Keys);

    /// <summary>
    /// Makes a setter from a plain assignment: the word is read as the type T, and the assignment
    /// runs only if that worked, so the cast fits.
    /// </summary>
    static Setter Value<T>(Action<SceneObject, T> set) => (part, word, _) =>
    {
        if (!Words.TryRead(typeof(T), word, out var value))
            return Words.Wanted(typeof(T), word);
        set(part, (T)value!);
        return null;
    };

    /// <summary>On a canvas two numbers are enough.</summary>
    static string? SetPlace(SceneObject part, string word, Loading loading)
    {
        // Three numbers are tried first. Two, such as 4 and 7, become (4, 7, 0); whether the part
        // may have a flat place is checked by PartBuilder when the whole tree stands.
        if (Words.TryRead(typeof(Vector3), word, out var place))
            part.LocalPosition = (Vector3)place!;
        else if (Words.TryRead(typeof(Vector2), word, out var flat))
            part.LocalPosition = new Vector3((Vector2)flat!, 0);
        else
            return Words.Wanted(typeof(Vector3), word);
        return null;
    }

    static string? SetLayer(SceneObject part, string word, Loading loading)
    {
        // The layer counts only when no problem comes back with it.
        if (loading.FindLayer(word, out var layer) is { } problem)
            return problem;
        part.Layer = layer;
        return null;
    }

    static string? SetAnchor(SceneObject part, string word, Loading loading)
    {
        // A word that fits no anchor gets the whole choice explained, since there is no type whose
        // wanted form could be quoted.
        if (!Anchor.TryRead(word, out var anchor))
            return $"\"{word}\" is no anchor: fill, center, a side like \"top\", a corner like \"top right\" or the middle of a side like \"top center\"";
        part.Rect.Anchor = anchor;
        return null;
    }
}
