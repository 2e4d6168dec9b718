namespace ENGINE.CONTENT;

/// <summary>Something in a content file that doesn't fit, and where.</summary>
public sealed record Problem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}

/// <summary>Collects what is wrong, each problem once, at the place that is being looked at.</summary>
public sealed class Problems
{
    const int MostAlike = 3;

    readonly Dictionary<Problem, Thing?> _all;
    readonly Entry? _place;

    internal Problems() => _all = [];

    Problems(Problems all, Entry place) => (_all, _place, Folder) = (all._all, place, all.Folder);

    /// <summary>Where the content is being read from.</summary>
    public string Folder { get; internal set; } = "";

    internal int Count => _all.Count;

    public void Add(string text) => Add(_place!.File, _place.Line, text);

    internal void Add(Entry place, string text) => Add(place.File, place.Line, text);

    internal void Add(string file, int line, string text)
    {
        var problem = new Problem(file, line, text);
        lock (_all)
            if (!_all.TryGetValue(problem, out var known) || Distance(problem, Loading.Thing).CompareTo(Distance(problem, known)) < 0)
                _all[problem] = Loading.Thing;
    }

    /// <summary>The same collection, for what stands at another place.</summary>
    internal Problems At(Entry place) => new(this, place);

    /// <summary>A file as somebody finds it who looks at the folder from outside.</summary>
    internal string PathOf(string file) => Folder.Length == 0 || file == Folder ? file : $"{Path.GetFileName(Folder)}/{file}";

    /// <summary>What others take over is wrong for them too: it is reported once, for the thing that it belongs to.</summary>
    internal List<Problem> Sorted()
    {
        var found = _all.GroupBy(found => (found.Key.File, found.Key.Line))
            .SelectMany(line => line.GroupBy(found => Distance(found.Key, found.Value)).MinBy(found => found.Key)!)
            .Where(found => !_all.Any(other => other.Key.Text == found.Key.Text && IsVariant(found.Value, other.Value)))
            .Select(found => found.Key with { File = PathOf(found.Key.File) });
        return [.. InOrder(InOrder(found).GroupBy(problem => problem.Text).SelectMany(Shortened))];
    }

    static IEnumerable<Problem> InOrder(IEnumerable<Problem> problems) =>
        problems.OrderBy(p => p.File, StringComparer.Ordinal).ThenBy(p => p.Line).ThenBy(p => p.Text, StringComparer.Ordinal);

    /// <summary>What is missed in many places is most often one mistake.</summary>
    static IEnumerable<Problem> Shortened(IGrouping<string, Problem> alike) => alike.Take(MostAlike).Select((problem, i) =>
        i == MostAlike - 1 && alike.Count() > MostAlike ? problem with { Text = $"{problem.Text} ({alike.Count() - MostAlike} more like this)" } : problem);

    static bool IsVariant(Thing? thing, Thing? other) => thing is not null && thing != other && thing.From == other?.Name && thing.Type == other.Type;

    /// <summary>How far a line lies from the thing that it was found wrong for.</summary>
    static (int, int, string, int) Distance(Problem problem, Thing? thing) =>
        thing is null ? default
        : thing.Body.File == problem.File && thing.Body.Line <= problem.Line ? (1, problem.Line - thing.Body.Line, "", 0)
        : (2, 0, thing.Body.File, thing.Body.Line);
}
