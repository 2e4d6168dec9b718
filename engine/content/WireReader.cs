/*
 * Turns lines like Target.Operation(3) into wires of a scene event. Read hands each line to Add,
 * which splits it, lets FindTargets collect the objects meant, and has Connect choose one overload
 * by reflection for each of them. Most methods give back a text that says what is wrong, or null
 * when all went well, and Read reports that text at its line and goes on with the next.
 * Loading.Current must be set while this runs, since assets are looked up there and new wires are
 * noted there.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace ENGINE.CONTENT;

/// <summary>Reads the lines of a scene event: a target, its operation, and what that is given.</summary>
sealed class WireReader(Filler filler)
{
    /// <summary>
    /// Shared by all readers, by the target's own class and the name. Names without any operation
    /// are kept too, as empty arrays.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), MethodInfo[]> _operations = new();

    /// <summary>
    /// These names serve both ways: messages show them, and IsNamed compares them with what is
    /// written between the brackets. A change here changes what the content may say.
    /// </summary>
    static readonly Dictionary<Type, string> _shortNames = new()
    {
        [typeof(int)] = "int", [typeof(float)] = "float", [typeof(bool)] = "bool", [typeof(string)] = "string", [typeof(object)] = "object",
    };

    /// <summary>Wires the lines to an event, behind those that it has or instead of them.</summary>
    public void Read(SceneEventBase raised, Entry entry, bool isAdding)
    {
        if (!isAdding)
            raised.Wires.Clear();
        foreach (var line in entry.Kind == EntryKind.LIST ? entry.Items : [entry])
            if ((line.Kind == EntryKind.WORD ? Add(raised, line) : "an event calls lines like Target.Operation(3)") is { } problem)
                filler.Problem(line, problem);
    }

    string? Add(SceneEventBase raised, Entry entry)
    {
        var line = entry.Word;
        var open = line.IndexOf('(');
        var call = open < 0 ? line : line[..open];
        // Searched only before the bracket, so that the dot of a number doesn't count:
        // Door.Open(1.5) gives Door, Open and 1.5. A dot at 0 would leave no target.
        var dot = call.LastIndexOf('.');
        if (dot <= 0 || (open >= 0 && !line.EndsWith(')')))
            return $"\"{line}\" is no call: write Target.Operation, Target.Operation() or Target.Operation(3)";
        var targets = new List<object>();
        if (FindTargets(call[..dot], targets) is { } problem)
            return problem;
        foreach (var target in targets)
        {
            // Without brackets null is handed on, with empty ones "". Connect tells them apart:
            // null passes what the event carries, "" passes nothing.
            if (Connect(raised.Carries, target, call[(dot + 1)..], open < 0 ? null : line[(open + 1)..^1], out var wire) is { } misfit)
                return misfit;
            raised.Wires.Add(wire!);
            Loading.Current!.Note(target, wire!.Operation.Name);
            Loading.Current!.Note(wire.Constant, target);
            Loading.Current!.CheckLater(raised, wire, entry);
        }
        return null;
    }

    string? FindTargets(string word, List<object> targets)
    {
        if (filler.Part is { } part && Pointing.At(part, word, targets) is { } problem)
            return problem;
        if (targets.Count > 0 || word.EndsWith("/*", StringComparison.Ordinal))
            return null;
        // An asset needs its class before it, as in "ItemSO WOLF", so a word without a blank can't
        // be one.
        if (!word.Contains(' '))
            return $"there is no {word} here: write this, a /Part, a component, or an asset with its class before it{Closest.Hint(word, Classes.NamesFor(typeof(SceneComponent)))}";
        var missing = Loading.Current!.Things.Find(typeof(Asset), word, out var asset);
        if (asset is not null)
            targets.Add(asset);
        return missing;
    }

    /// <summary>Finds the one overload that takes what the event carries, nothing, or the constant.</summary>
    string? Connect(Type[] carried, object target, string name, string? given, out Wire? wire)
    {
        wire = null;
        var operations = _operations.GetOrAdd((target.GetType(), name), static key => OperationsOf(key.Item1, key.Item2));
        if (operations.Length == 0)
            return $"{target.GetType().Name} has no operation {name}{Closest.Hint(name, NamesOf(target.GetType()))}";
        var pass = given is null && carried.Length > 0 ? WirePass.CARRIED : WirePass.NOTHING;
        var fitting = new List<(MethodInfo Operation, object? Constant)>();
        if (string.IsNullOrWhiteSpace(given))
            foreach (var operation in operations)
            {
                if (Takes(operation, pass == WirePass.CARRIED ? carried : [], Fits))
                    fitting.Add((operation, null));
            }
        else if (operations.Where(operation => IsNamed(operation, given)).ToArray() is { Length: > 0 } named)
        {
            // The brackets hold types, not a value, as in Set(int). As the overload is named
            // outright, it may also take a narrower class than the event carries, which Fits alone
            // refuses.
            pass = WirePass.CARRIED;
            foreach (var operation in named)
                if (Takes(operation, carried, static (from, to) => Fits(from, to) || from.IsAssignableFrom(to)))
                    fitting.Add((operation, null));
        }
        else
        {
            pass = WirePass.CONSTANT;
            // Here Takes checks only the count: one parameter, and defaults for any behind it.
            // Whether the value suits the type is up to ReadConstant.
            foreach (var operation in operations)
                if (Takes(operation, [typeof(object)], static (_, _) => true) && ReadConstant(operation.GetParameters()[0].ParameterType, given, out var constant))
                    fitting.Add((operation, constant));
            // 3 can be read as int and as float, so Set(int) and Set(float) would both fit. The
            // whole number wins.
            if (fitting.Count > 1 && fitting.Find(fit => fit.Constant is int) is { Operation: not null } whole)
                fitting = [whole];
        }
        var passed = pass switch { WirePass.CARRIED => Names(carried), WirePass.CONSTANT => given, _ => "" };
        var count = pass switch { WirePass.CARRIED => carried.Length, WirePass.CONSTANT => 1, _ => 0 };
        // An overload that needs no defaults goes before those that do: Play() is taken before
        // Play(float volume = 1).
        if (fitting.Count > 1 && fitting.FindAll(fit => fit.Operation.GetParameters().Length == count) is [var exact])
            fitting = [exact];
        if (fitting.Count == 0)
            return $"{name}({passed}) doesn't fit: there is {string.Join(" and ", operations.Select(Shown))}";
        // An event that carries an int fits Set(int) and Set(float) alike, both with one
        // parameter. Writing Set(int) then leads to the branch for named types above.
        if (fitting.Count > 1)
            return $"{name}({passed}) could be {string.Join(" or ", fitting.Select(fit => Shown(fit.Operation)))}: name the one";
        wire = new Wire(target, fitting[0].Operation, pass, fitting[0].Constant, carried);
        return null;
    }

    /// <summary>
    /// A value in quotes goes to parameters that can hold a string, and one without quotes goes to
    /// neither string nor object. So Say("3") and Say(3) can mean different overloads.
    /// </summary>
    bool ReadConstant(Type type, string given, out object? constant)
    {
        constant = null;
        var isText = given.Length > 1 && given[0] == '"' && given[^1] == '"';
        if (isText)
            constant = given[1..^1];
        return isText ? type.IsAssignableFrom(typeof(string))
            : type != typeof(string) && type != typeof(object) && filler.ReadWord(type, given, out constant, hints: false) is null;
    }

    /// <summary>
    /// What is given fills the first parameters, and the rest must have defaults. An int fits
    /// (float, bool = true), but not (float, bool).
    /// </summary>
    static bool Takes(MethodInfo operation, Type[] given, Func<Type, Type, bool> fits)
    {
        var wanted = operation.GetParameters();
        return wanted.Length >= given.Length
            && wanted.Skip(given.Length).All(parameter => parameter.HasDefaultValue)
            && given.Zip(wanted, (from, to) => fits(from, to.ParameterType)).All(fit => fit);
    }

    /// <summary>
    /// IsAssignableFrom knows nothing of conversions between numbers, so the widening ones that are
    /// allowed stand here one by one.
    /// </summary>
    static bool Fits(Type from, Type to) =>
        to.IsAssignableFrom(from) || (from == typeof(int) && (to == typeof(float) || to == typeof(double))) || (from == typeof(float) && to == typeof(double));

    /// <summary>
    /// The whole list must agree in order and count, parameters with defaults included: "int,bool"
    /// names (int, bool), but "int" doesn't.
    /// </summary>
    static bool IsNamed(MethodInfo operation, string types) =>
        operation.GetParameters().Select(parameter => NameOf(parameter.ParameterType)).SequenceEqual(types.Split(',', StringSplitOptions.TrimEntries));

    /// <summary>A property is called like an operation.</summary>
    static MethodInfo[] OperationsOf(Type type, string name) =>
        [.. type.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(method => method.Name == (method.IsSpecialName ? $"set_{name}" : name) && !method.IsGenericMethod && !method.GetParameters().Any(parameter => parameter.ParameterType.IsByRef))];

    /// <summary>
    /// Gives the names for hints as they would be written: set_Volume becomes Volume, while getters
    /// and what comes from object itself are left out.
    /// </summary>
    static IEnumerable<string> NamesOf(Type type) =>
        type.GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(method => method.DeclaringType != typeof(object) && (!method.IsSpecialName || method.Name.StartsWith("set_", StringComparison.Ordinal)))
            .Select(method => method.IsSpecialName ? method.Name[4..] : method.Name);

    static string Shown(MethodInfo operation) =>
        $"{(operation.IsSpecialName ? operation.Name[4..] : operation.Name)}({Names(operation.GetParameters().Select(parameter => parameter.ParameterType))})";

    static string Names(IEnumerable<Type> types) => string.Join(", ", types.Select(NameOf));

    static string NameOf(Type type) => _shortNames.GetValueOrDefault(type, type.Name);
}
