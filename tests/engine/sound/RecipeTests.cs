/*
 * Tests how a Sound becomes samples, whether from layers or from a file, and how written melodies
 * become notes. Recording.Of yields the samples, left and right in turn, and the tests examine
 * them directly without the mixer. Melody.Read turns lines of text into notes with a pitch, a
 * first step and a length in steps.
 */
using ENGINE.SOUND;

namespace TESTS.ENGINE.SOUND;

public class RecipeTests : SoundTest
{
    static Sound Named(string name, params SoundLayer[] layers) => new() { Name = name, layers = [.. layers] };

    [Fact]
    public void Another_name_is_another_take_and_the_same_name_the_same_one()
    {
        // Each call builds a new Sound, so equal samples must come from the equal name and not
        // from a shared object.
        static short[] Take(string name) => Recording.Of(Named(name, new SoundLayer { wave = Wave.NOISE })).Samples;
        Assert.Equal(Take("STEP"), Take("STEP"));
        Assert.NotEqual(Take("STEP"), Take("STEP_2"));
    }

    [Theory]
    [InlineData(Wave.NOISE, 2, 0)]
    [InlineData(Wave.SINE, 2, 0)]
    [InlineData(Wave.STRING, 0, 0.1f)]
    public void A_loop_has_no_seam(Wave wave, float hold, float every)
    {
        // With a hold of 2 and a fade of 0.4, a layer runs past the loop's length of 2, so its
        // tail has to be carried over the seam.
        var sound = Named("LOOP", new SoundLayer { wave = wave, pitch = 313, hold = hold, every = every, fade = 0.4f, below = 900 });
        (sound.length, sound.loop, sound.room) = (2, true, 0.3f);
        var samples = Recording.Of(sound).Samples;
        var left = samples.Where((_, i) => i % 2 == 0).Select(sample => (float)sample).ToArray();
        var jumps = left.Zip(left.Skip(1), (a, b) => MathF.Abs(a - b)).ToArray();
        // The step from the last sample back to the first may be no larger than the largest step
        // between neighbours elsewhere.
        Assert.True(MathF.Abs(left[0] - left[^1]) <= jumps.Max());
        // Nor does it breathe: the seam is as loud as the middle.
        float Loudness(int from) => MathF.Sqrt(Enumerable.Range(from, 9600).Average(i => left[i % left.Length] * left[i % left.Length]));
        // Loudness takes 9600 samples and wraps at the end, so starting 4800 before it puts the
        // seam in the middle of the window.
        Assert.InRange(Loudness(left.Length - 4800) / Loudness(left.Length / 2), 0.6f, 1.6f);
    }

    [Fact]
    public void A_file_is_brought_to_the_mixers_rate()
    {
        var path = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.wav");
        // The block closes the file before anything reads it, so all of its bytes are on disk by
        // then.
        using (var file = new BinaryWriter(File.Create(path)))
            WriteSecond(file, rate: 22050);
        var sound = new Sound { Name = "FILE", file = path };
        Assert.Equal(1, sound.Length, 0.01f);
        Assert.Equal(8000, Recording.Of(sound).Samples.Max(), 100f);
        File.Delete(path);
    }

    /// <summary>One second of one channel, 16 bits a sample.</summary>
    static void WriteSecond(BinaryWriter file, int rate)
    {
        // Written as bytes, because BinaryWriter puts a length in front of a string, which would
        // break the WAV header.
        file.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes: 36 for the rest of the header, plus 2
        // bytes for each sample.
        file.Write(36 + rate * 2);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)1);
        file.Write(rate);
        file.Write(rate * 2);
        file.Write((short)2);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(rate * 2);
        for (var i = 0; i < rate; i++)
            file.Write((short)(8000 * MathF.Sin(i * 0.1f)));
    }

    [Theory]
    [InlineData("A4", 440)]
    [InlineData("C4", 261.63f)]
    [InlineData("Bb3", 233.08f)]
    [InlineData("F#5", 739.99f)]
    public void Notes_have_their_pitch(string note, float pitch) =>
        Assert.Equal(pitch, Melody.Read([note]).Notes[0].Pitch, 0.01f);

    [Fact]
    public void Notes_are_held_joined_and_left_out()
    {
        // An underscore lengthens what came before, even across lines, a dot is a silent step and
        // the bar line takes no time. The chord holds steps 0 and 1, step 2 is silent, and G4
        // holds 3 to 5, which makes 6 steps.
        var melody = Melody.Read(["D4+A4 _ | . G4", "_ _"]);
        Assert.Equal([(0, 2), (0, 2), (3, 3)], melody.Notes.Select(note => (note.Step, note.Steps)));
        Assert.Equal(6, melody.Steps);
        // H4 is no note here and A lacks its octave; D4 is fine.
        Assert.Equal(2, Melody.ProblemsOf(["H4 A D4"]).Count);
    }
}
