/*
 * Sorts the command line into named options and bare words in one pass, so that an unknown name or
 * a missing value throws before Text or Number can be asked.
 */
namespace SERVER;

/// <summary>What stands behind the program's name: "--port=49100" or "--port 49100".</summary>
public sealed class Options
{
    static readonly string[] _known = ["database", "port", "certificate", "admin", "idle", "until"];

    readonly Dictionary<string, string> _values = [];

    /// <summary>What isn't an option: a deed, and what it needs.</summary>
    public List<string> Words { get; } = [];

    public Options(string[] arguments)
    {
        var left = new Queue<string>(arguments);
        while (left.TryDequeue(out var argument))
        {
            if (!argument.StartsWith("--", StringComparison.Ordinal))
            {
                Words.Add(argument);
                continue;
            }
            var hasValue = left.TryPeek(out var next) && !next.StartsWith("--", StringComparison.Ordinal);
            // Just the first "=" splits: "--database=Host=db" keeps "Host=db". The argument behind
            // is taken from the queue where there is no "=", so it doesn't end up among the words.
            var (name, value) = argument.Split('=', 2) is [var before, var behind] ? (before, behind) : (argument, hasValue ? left.Dequeue() : "");
            if (!_known.Contains(name[2..]))
                throw new ArgumentException($"There is no {name}: say --{string.Join(", --", _known)}.");
            if (value.Length == 0)
                throw new ArgumentException($"{name} needs a value.");
            // Given twice, the later value counts.
            _values[name[2..]] = value;
        }
    }

    public string? Text(string name) => _values.GetValueOrDefault(name);

    /// <summary>
    /// Null means that the option wasn't given. Zero and the limit itself pass; "-1" gets this far
    /// as a value and is refused here.
    /// </summary>
    public int? Number(string name, int most = int.MaxValue) => Text(name) is not { } text ? null
        : int.TryParse(text, out var number) && number >= 0 && number <= most ? number : throw new ArgumentException($"--{name} needs a number up to {most}: \"{text}\" is none.");
}
