using System.Runtime.InteropServices;
using ENGINE;
using ENGINE.SOUND;

namespace TESTS.ENGINE.SOUND;

/// <summary>Base of tests that listen: sources in an empty world, and the frames that a device would get.</summary>
public abstract class SoundTest : WorldTest
{
    protected static Sound Tone(float seconds, bool loop = false) => new()
    {
        Name = "TONE", length = seconds, loop = loop, peak = 0.5f,
        layers = [new SoundLayer { pitch = 300, hold = seconds, fade = 0.01f }],
    };

    protected static AudioSource Source(Sound? clip = null) => Source(Vector3.Zero, clip);

    protected static AudioSource Source(Vector3 position, Sound? clip = null)
    {
        var part = SceneObject.Create("source");
        part.Position = position;
        var source = part.Add<AudioSource>();
        source.Clip = clip;
        return source;
    }

    /// <summary>The loudest sample of each side while the next tenth of a second sounds.</summary>
    protected static (float Left, float Right) Listen(params Sound[] sounds)
    {
        foreach (var sound in sounds)
            _ = Recording.Of(sound).Samples;
        Mixer.Step(0);
        var samples = new float[Mixer.Rate / 10 * 2];
        Mixer.Render(samples);
        var frames = MemoryMarshal.Cast<float, Vector2>(samples).ToArray();
        return (frames.Max(frame => MathF.Abs(frame.X)), frames.Max(frame => MathF.Abs(frame.Y)));
    }
}
