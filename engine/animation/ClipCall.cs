/*
 * Turns a clip event's text into a delegate that calls the matching listener method with the
 * written number, and writes it back as text.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using ENGINE.CONTENT;

namespace ENGINE.ANIMATION;

/// <summary>What a clip tells the components of its object: "OnAction(0)", "OnSound(0)" or "OnVFX(0)".</summary>
public sealed partial record ClipCall(string Name, Action<IClipListener, int> Operation, int Index) : IWritten<ClipCall>
{
    public static string Wanted => "a call like OnAction(0), OnSound(0) or OnVFX(0)";

    public static ClipCall? Read(string text)
    {
        var call = Pattern().Match(text);
        return call.Success ? new ClipCall(call.Groups[1].Value, OperationOf(call.Groups[1].Value), int.Parse(call.Groups[2].ValueSpan, CultureInfo.InvariantCulture)) : null;
    }

    public override string ToString() => $"{Name}({Index})";

    /// <summary>
    /// The last arm means OnVFX, as the pattern lets no other name through. A name added there
    /// needs its own arm here.
    /// </summary>
    static Action<IClipListener, int> OperationOf(string name) => name switch
    {
        "OnAction" => static (listener, index) => listener.OnAction(index),
        "OnSound" => static (listener, index) => listener.OnSound(index),
        _ => static (listener, index) => listener.OnVFX(index),
    };

    /// <summary>
    /// Nine digits stay below int's limit of 2147483647, so the parse in Read can't overflow.
    /// </summary>
    [GeneratedRegex(@"^(OnAction|OnSound|OnVFX)\((\d{1,9})\)$")]
    private static partial Regex Pattern();
}
