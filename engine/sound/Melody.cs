namespace ENGINE.SOUND;

/// <summary>Notes read from text: what begins on which step, and for how many.</summary>
sealed class Melody
{
    public readonly record struct Note(float Pitch, int Step, int Steps);

    public List<Note> Notes { get; } = [];
    public int Steps { get; }

    Melody(List<string> lines, List<string> problems)
    {
        var running = 0;
        foreach (var word in lines.SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)))
        {
            if (word == "|")
                continue;
            if (word == "_")
                for (var i = Notes.Count - running; i < Notes.Count; i++)
                    Notes[i] = Notes[i] with { Steps = Notes[i].Steps + 1 };
            else
            {
                running = 0;
                foreach (var name in word == "." ? [] : word.Split('+'))
                    if (PitchOf(name) is { } pitch)
                    {
                        Notes.Add(new Note(pitch, Steps, 1));
                        running++;
                    }
                    else
                        problems.Add($"{name} is no note: write them like D4, F#4 or Bb3");
            }
            Steps++;
        }
    }

    public static Melody Read(List<string> lines) => new(lines, []);

    public static List<string> ProblemsOf(List<string> lines)
    {
        var problems = new List<string>();
        _ = new Melody(lines, problems);
        return problems;
    }

    /// <summary>In hertz: A4 is 440.</summary>
    static float? PitchOf(string name)
    {
        var key = name.Length < 2 ? -1 : "C D EF G A B".IndexOf(name[0]);
        if (key < 0 || name[0] == ' ' || !char.IsAsciiDigit(name[^1]))
            return null;
        int? shift = name[1..^1] switch { "" => 0, "#" => 1, "b" => -1, _ => null };
        return shift is null ? null : 440 * MathF.Pow(2, (key + shift.Value - 9) / 12f + name[^1] - '4');
    }
}
