using Raylib_cs;

namespace ENGINE.SOUND;

/// <summary>Samples from a WAV or OGG file, brought to the mixer's rate.</summary>
static unsafe class SoundFile
{
    public static short[] Read(string path)
    {
        var wave = Raylib.LoadWave(path);
        if (!Raylib.IsWaveValid(wave))
            throw new IOException($"{path} can't be read as a sound");
        Raylib.WaveFormat(ref wave, Mixer.Rate, 16, 2);
        var samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * 2).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
