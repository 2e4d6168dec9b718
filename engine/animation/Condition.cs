/*
 * Parses a written condition into a comparison and a number, so that a layer only has to call
 * Holds with the parameter's current value.
 */
using ENGINE.CONTENT;

namespace ENGINE.ANIMATION;

/// <summary>What a parameter has to be: "Moving", "not Moving", "Speed > 0.5", "Speed &lt; 3" or "Stage = 2".</summary>
public sealed record Condition(string Parameter, Func<double, double, bool> Holds, double Value) : IWritten<Condition>
{
    public static string Wanted => "a condition like Moving, not Moving, Speed > 0.5, Speed < 3 or Stage = 2";

    string Text { get; init; } = "";

    public override string ToString() => Text;

    /// <summary>
    /// The count of words picks the form. "Speed &gt; 0.5" gives Holds(0.7, 0.5), which is true;
    /// "not Moving" holds at exactly 0. Signs need spaces around them.
    /// </summary>
    public static Condition? Read(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries) switch
    {
        [var name] => new Condition(name, static (current, value) => current != value, 0) { Text = text },
        ["not", var name] => new Condition(name, static (current, value) => current == value, 0) { Text = text },
        [var name, var sign, var number] when Comparison(sign) is { } holds && Words.TryNumber<double>(number, out var value) =>
            new Condition(name, holds, value) { Text = text },
        _ => null,
    };

    /// <summary>
    /// Null for an unknown sign fails the guard in Read, which then refuses the whole text.
    /// </summary>
    static Func<double, double, bool>? Comparison(string sign) => sign switch
    {
        ">" => static (current, value) => current > value,
        "<" => static (current, value) => current < value,
        "=" => static (current, value) => current == value,
        _ => null,
    };
}
