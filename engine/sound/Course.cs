namespace ENGINE.SOUND;

/// <summary>A number that stays, or takes its course over the seconds of a strike: "2000" or "{0: 4000, 0.2: 300}".</summary>
public sealed class Course
{
    Curve _points;

    public Course() : this(0) { }
    public Course(float value) => _points = new Curve((0, value));

    public static implicit operator Course(float value) => new(value);

    public float At(float seconds) => _points.Evaluate(seconds);
}
