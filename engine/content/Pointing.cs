/*
 * Resolves a written target to a part, a component or a link to one. Find serves a field with one
 * value and falls back to the root of a template; FindAll serves lists. Both walk paths with
 * PartsAt, which searches below the starting part and then further outwards, and let Fit choose
 * what suits the wanted type. The methods that give back a text give null for success and
 * otherwise the problem, for the caller to report.
 */
using System.Collections;

namespace ENGINE.CONTENT;

/// <summary>Finds the parts and components that a content file points at: "this", "/Lid", "/Slots/*", "BoxCollider", "/Lid.PlaySound open".</summary>
static class Pointing
{
    /// <summary>The part or component that fits a field; a bare word that is no component is a template.</summary>
    public static string? Find(SceneObject? part, Type type, string word, out object? found)
    {
        // Stays null for "none", which is a valid answer and no problem.
        found = null;
        if (word == "none")
            return null;
        // For a Link field the search is for what the link points at; the link is put around it at
        // the end.
        var wanted = IsLink(type) ? type.GetGenericArguments()[0] : type;
        var targets = new List<object>();
        if (part is not null && At(part, word, targets) is { } problem)
            return problem;
        // A path with a star can give several targets, of which the first counts. With none, the
        // word is looked up as the name of a template.
        var at = targets.Count > 0 ? targets[0] : Loading.Current!.Get<Template>(word)?.Root;
        if (at is null)
            return $"there is no {wanted.Name} {word} on this part or above it, and no template of that name";
        found = Fit(at, wanted);
        if (found is null)
            return $"{word} has no {wanted.Name}";
        if (wanted != type)
            found = Activator.CreateInstance(type, found);
        return null;
    }

    /// <summary>Adds what is on every part below a path that ends in a star.</summary>
    public static string? FindAll(SceneObject from, Type type, string path, IList list)
    {
        // Parts that have nothing of the type are passed over without a word, unlike in At, where
        // a component named after the dot must be on each part.
        var problem = PartsAt(from, path, out var parts);
        foreach (var part in parts)
            if (Fit(part, type) is { } found)
                list.Add(found);
        return problem;
    }

    /// <summary>Adds the parts or components that a target means from a part; nothing when the word is neither.</summary>
    public static string? At(SceneObject part, string word, List<object> found)
    {
        if (word == "this")
            found.Add(part);
        // Nothing found and no problem: this lets Find go on and try the word as a template.
        if (word == "this" || (!word.StartsWith('/') && ClassOf(word) is null))
            return null;
        if (!word.StartsWith('/'))
        {
            // The nearest one wins: the part's own component comes before one of the same class
            // further up.
            for (var at = part; at is not null; at = at.Parent)
                if (On(at, word) is { } component)
                {
                    found.Add(component);
                    return null;
                }
            return $"there is no {word} on this part or above it";
        }
        // "/Lid.PlaySound open" is cut at the first dot into the path "/Lid" and the component
        // "PlaySound open".
        var dot = word.IndexOf('.');
        if (PartsAt(part, dot < 0 ? word : word[..dot], out var parts) is { } problem)
            return problem;
        if (dot < 0)
            found.AddRange(parts);
        else
            foreach (var one in parts)
                if (On(one, word[(dot + 1)..]) is { } component)
                    found.Add(component);
                else
                    return $"{one.Name} has no {word[(dot + 1)..]}{Closest.Choice(word[(dot + 1)..], [.. one.ComponentList.Select(other => other.GetType().Name)])}";
        return null;
    }

    /// <summary>
    /// Looks below the part, then below the one above it, and so on outwards. Where something is found the
    /// least deep counts.
    /// </summary>
    public static string? PartsAt(SceneObject part, string path, out List<SceneObject> found)
    {
        var names = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        var isAll = names is [.., "*"];
        if (isAll)
            names = names[..^1];
        found = [];
        if (names.Length == 0)
            found = [part];
        // Each round of the inner loop goes one level deeper, and the first level with a match
        // ends both loops. A Lid right below the part therefore hides one that is deeper or
        // further out.
        for (var scope = part; scope is not null && found.Count == 0; scope = scope.Parent)
            for (var level = new List<SceneObject>(scope.ChildList); level.Count > 0 && found.Count == 0; level = [.. level.SelectMany(one => one.ChildList)])
                found = level.FindAll(one => Matches(one, names, scope));
        if (found.Count == 0)
            return $"there is no part {path}{Closest.Hint(names[^1], NamesAround(part))}";
        // Only matches on the same level get here together, and no rule chooses between them.
        if (found.Count > 1)
            return $"{path} could be {string.Join(" or ", found.Select(one => "/" + PathOf(one)))}";
        if (isAll)
            found = [.. found[0].ChildList];
        return null;
    }

    /// <summary>
    /// Compares from the last name upwards: for Lid and Knob, the part must be called Knob and its
    /// parent Lid. Reaching the scope too early means that the path is longer than the way down to
    /// the part.
    /// </summary>
    static bool Matches(SceneObject part, string[] names, SceneObject scope)
    {
        var at = part;
        for (var i = names.Length - 1; i >= 0; i--, at = at.Parent!)
            if (at == scope || at.Name != names[i])
                return false;
        return true;
    }

    /// <summary>
    /// A part gives itself or its first component of the type. A component gives itself or, where a
    /// part is wanted, the part it is on, but not another component beside it.
    /// </summary>
    static object? Fit(object at, Type wanted)
    {
        if (wanted.IsInstanceOfType(at))
            return at;
        if (at is SceneComponent component)
            return wanted == typeof(SceneObject) ? component.Object : null;
        return ((SceneObject)at).ComponentList.Find(wanted.IsInstanceOfType);
    }

    /// <summary>
    /// Only what stands before the first blank is the class: "PlaySound open" asks for PlaySound.
    /// </summary>
    static Type? ClassOf(string word) =>
        Classes.FindBase(word.IndexOf(' ') is var blank && blank > 0 ? word[..blank] : word, typeof(SceneComponent));

    /// <summary>A component by its class and, where the word has one, its own name.</summary>
    static SceneComponent? On(SceneObject part, string word)
    {
        if (part.ComponentList.Count == 0 || ClassOf(word) is not { } type)
            return null;
        // Without a label, the first component of the class will do, whatever it is called.
        // Derived classes count as well.
        var label = word.IndexOf(' ') is var blank && blank > 0 ? word[(blank + 1)..] : null;
        return part.ComponentList.Find(component => type.IsInstanceOfType(component) && (label is null || component.Label == label));
    }

    /// <summary>
    /// Climbs to the top first, as PartsAt searches that far too and a hint may come from anywhere
    /// in the tree.
    /// </summary>
    static IEnumerable<string> NamesAround(SceneObject part)
    {
        while (part.Parent is { } above)
            part = above;
        return part.GetAllNames();
    }

    static IEnumerable<string> GetAllNames(this SceneObject part) => part.ChildList.SelectMany(child => child.GetAllNames().Prepend(child.Name));

    /// <summary>
    /// Leaves out the topmost part, since paths are written from below it: a Knob in a Lid gives
    /// "Lid/Knob".
    /// </summary>
    static string PathOf(SceneObject part) => part.Parent?.Parent is null ? part.Name : $"{PathOf(part.Parent)}/{part.Name}";

    static bool IsLink(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Link<>);
}
