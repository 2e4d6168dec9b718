namespace ENGINE.CONTENT;

/// <summary>Something in a content file that doesn't fit, and where.</summary>
public sealed record Problem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}

/// <summary>Collects what is wrong, each problem once, at the place that is being looked at.</summary>
public sealed class Problems
{
    readonly HashSet<Problem> _all;
    readonly Entry? _place;

    internal Problems() => _all = [];

    Problems(HashSet<Problem> all, Entry place, string folder)
    {
        (_all, _place) = (all, place);
        Folder = folder;
    }

    /// <summary>Where the content is being read from.</summary>
    public string Folder { get; internal set; } = "";

    public void Add(string text) => Add(_place!.File, _place.Line, text);

    internal void Add(Entry place, string text) => Add(place.File, place.Line, text);

    internal void Add(string file, int line, string text)
    {
        lock (_all)
            _all.Add(new Problem(file, line, text));
    }

    internal Problems At(Entry place) => new(_all, place, Folder);

    internal List<Problem> Sorted() => [.. _all.OrderBy(p => p.File, StringComparer.Ordinal).ThenBy(p => p.Line).ThenBy(p => p.Text, StringComparer.Ordinal)];
}
