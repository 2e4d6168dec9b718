using ENGINE.CONTENT;

namespace ENGINE.SOUND;

/// <summary>A number that stays, or takes its course over the seconds of a strike: "2000" or "{0: 4000, 0.2: 300}".</summary>
public sealed class Course : IWritten<Course>
{
    Curve _points = new((0, 0));

    public static implicit operator Course(float value) => new() { _points = new Curve((0, value)) };

    public static string Wanted => "a number, or a course like {0: 1, 0.5: 0}";

    public static Course? Read(string text) => Words.TryNumber<float>(text, out var value) ? value : null;

    string? IWritten.Written => _points.Points.ToList() is [(0, var value)] ? $"{value}" : null;

    public float At(float seconds) => _points.Evaluate(seconds);
}
