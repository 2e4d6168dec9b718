using System.Runtime.CompilerServices;
using ENGINE.CONTENT;

namespace ENGINE.SOUND;

/// <summary>A sound as samples. Its length is known at once; the samples are made on another thread when first wanted.</summary>
sealed class Recording
{
    const float Short = 32;

    static readonly ConditionalWeakTable<Sound, Recording> _known = [];
    static int _othersAsked;

    readonly Sound _sound;
    readonly Lazy<int> _frames;
    readonly Lazy<short[]> _samples;
    int _asked;

    Recording(Sound sound)
    {
        _sound = sound;
        _samples = new Lazy<short[]>(Make);
        _frames = new Lazy<int>(() => _samples.IsValueCreated || sound.file.Length > 0 ? _samples.Value.Length / 2 : Studio.FramesOf(Score.Of(sound)));
    }

    public static Recording Of(Sound sound) => _known.GetValue(sound, static sound => new Recording(sound));

    public int Frames => _frames.Value;

    /// <summary>Left and right in turn; none until they are ready.</summary>
    public short[]? Ready => _samples.IsValueCreated ? _samples.Value : null;

    /// <summary>The samples, made now if nobody has yet.</summary>
    public short[] Samples => _samples.Value;

    public void Prepare()
    {
        if (Interlocked.Exchange(ref _asked, 1) == 0)
            Task.Run(() => _samples.Value);
        if (Interlocked.Exchange(ref _othersAsked, 1) == 0)
            Task.Run(PrepareOthers);
    }

    /// <summary>Once anything sounds, all short sounds are made, so that none comes late when it is first played.</summary>
    static void PrepareOthers()
    {
        foreach (var sound in Content.All<Sound>())
            if (sound.Length < Short)
                _ = Of(sound).Samples;
    }

    /// <summary>What can't be made is logged and stays silent.</summary>
    short[] Make()
    {
        try
        {
            return _sound.file.Length > 0 ? SoundFile.Read(Path.Combine(Content.Folder, _sound.file)) : Studio.Render(_sound);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, _sound);
            return new short[2];
        }
    }
}
