using ENGINE.CONTENT;

namespace ENGINE.ANIMATION;

/// <summary>A turn as written, "0 360 0" or 360 about the upright axis, so that it can go round more than once.</summary>
public sealed record Degrees(Vector3 Angles) : IWritten<Degrees>
{
    public static string Wanted => "degrees like \"0 90 0\", or one number to turn about the upright axis";

    public override string ToString() => $"{Angles.X} {Angles.Y} {Angles.Z}";

    public static Degrees? Read(string text)
    {
        var numbers = new List<float>();
        foreach (var word in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (Words.TryNumber<float>(word, out var number))
                numbers.Add(number);
            else
                return null;
        return numbers switch
        {
            [var yaw] => new Degrees(new Vector3(0, yaw, 0)),
            [var x, var y, var z] => new Degrees(new Vector3(x, y, z)),
            _ => null,
        };
    }
}
