using ENGINE.CONTENT;

namespace ENGINE.SOUND;

/// <summary>
/// One ingredient of a sound: strikes of one kind, once, in bursts or as notes. Where a span is written
/// ("0.4..1"), every strike draws its own number. Courses are written over the seconds of a strike.
/// </summary>
public sealed class SoundLayer : IChecked
{
    public Wave wave = Wave.SINE;

    /// <summary>In hertz, where there are no notes.</summary>
    public Amount pitch = 440;

    /// <summary>
    /// Notes like "D4 F#4 _ . A3+D4": one step each, "_" holds on, "." is silent, "+" joins, "|" is only for the eye.
    /// They begin anew until the longest layer ends.
    /// </summary>
    public List<string> notes = [];

    /// <summary>Beats a step, the share of notes that sound, and by how many seconds they come late.</summary>
    public float step = 1;
    public float chance = 1;
    public Amount late = 0;

    /// <summary>The first strike, and the seconds between bursts; 0 means one burst.</summary>
    public Amount at = 0;
    public Amount every = 0;

    /// <summary>Strikes in a burst, and the seconds between them.</summary>
    public Amount times = 1;
    public Amount gap = 0.1f;

    public Amount level = 1;

    /// <summary>-1 is left, 1 is right.</summary>
    public Amount pan = 0;

    /// <summary>Seconds to full loudness, at it, and from it to silence. Notes are held for their own time.</summary>
    public float attack = 0.002f;
    public Amount hold = 0;
    public Amount fade = 0.2f;

    /// <summary>Loudness and pitch (in semitones) on top of all that.</summary>
    public Course swell = 1;
    public Course bend = 0;

    /// <summary>What is let through, in hertz, and how much the upper border rings, 0 to 1.</summary>
    public Course below = Filter.Highest;
    public Course above = Filter.Lowest;
    public float resonance;

    /// <summary>Waves of pitch and loudness: how many a second, and how deep, in semitones or as a share.</summary>
    public Vector2 vibrato;
    public Vector2 tremolo;

    /// <summary>Semitones between a left and a right voice; 0 is one voice.</summary>
    public float chorus;

    void IChecked.Check(Problems problems)
    {
        foreach (var problem in Melody.ProblemsOf(notes))
            problems.Add(problem);
        if (notes.Count > 0 && step <= 0)
            problems.Add("step is the number of beats for each note: it must be above 0");
    }
}
