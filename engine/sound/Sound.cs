using ENGINE.CONTENT;

namespace ENGINE.SOUND;

/// <summary>
/// A sound or a piece of music: a recipe of layers, or a file. A variant that changes nothing is another take
/// of the same sound, since chance falls differently for each name.
/// </summary>
public sealed class Sound : Asset, IChecked
{
    /// <summary>In seconds; 0 ends with the last layer.</summary>
    public float length;

    /// <summary>Whether its end runs into its beginning without a seam.</summary>
    public bool loop;

    /// <summary>Beats a minute, for notes.</summary>
    public float tempo = 80;

    public List<SoundLayer> layers = [];

    /// <summary>How much a room answers, and the seconds in which its answer dies away.</summary>
    public float room;
    public float roomLength = 1.2f;

    /// <summary>Seconds between repeats, and how loud each is against the one before.</summary>
    public Vector2 echo;

    /// <summary>How loud the loudest moment is; the layers' levels count only against each other.</summary>
    public float peak = 0.7f;

    /// <summary>Instead of layers: a WAV or OGG file.</summary>
    public string file = "";

    /// <summary>How long it sounds, in seconds.</summary>
    public float Length => Recording.Of(this).Frames / (float)Mixer.Rate;

    /// <summary>Has a long piece made ready beforehand, so that it begins at once when its time comes.</summary>
    public void Prepare()
    {
        if (SoundDevice.IsOpen)
            Recording.Of(this).Prepare();
    }

    void IChecked.Check(Problems problems)
    {
        if (layers.Count == 0 == (file.Length == 0))
            problems.Add($"{Name} wants either layers or a file");
        if (file.Length > 0 && !File.Exists(System.IO.Path.Combine(problems.Folder, file)))
            problems.Add($"there is no file {file} in the content");
        if (tempo <= 0)
            problems.Add("tempo is the number of beats in a minute: it must be above 0");
        if (length <= 0 && layers.Exists(layer => layer.every.Max > 0) && !layers.Exists(layer => layer.notes.Count > 0))
            problems.Add($"{Name} has no length, so nobody knows how often \"every\" comes");
        if (loop && length <= 0 && !layers.Exists(layer => layer.notes.Count > 0) && file.Length == 0)
            problems.Add($"{Name} loops and needs a length");
        if (tempo > 0 && Score.Of(this).IsEndless)
            problems.Add($"{Name} would sound for more than ten minutes, or strike far too often: is one of its numbers too large?");
    }
}
