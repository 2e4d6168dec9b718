/*
 * Tests what the mixer really puts out: group volumes, limiting, fades, pause, the choice among
 * too many sounds, placement and pitch by movement. Sources are set up and started, then Listen
 * renders a tenth of a second at a time and returns the loudest sample of each side. Tones peak at
 * 0.5, and the expected numbers build on that. Where a change may take a moment to settle, a first
 * Listen is thrown away and only the next one is checked.
 */
using ENGINE;
using ENGINE.SOUND;

namespace TESTS.ENGINE.SOUND;

public class MixerTests : SoundTest
{
    /// <summary>
    /// Twenty decibels are a factor of 10, so a sound has its full 0.5 at 20 and 0.05 at 0. Music
    /// has its 0.5 at 0, and 0.5 * 10^(-10/20) = 0.158 at -10. The row that lowers only the sound
    /// volume also expects 0.158, so untouched music sits at -10.
    /// </summary>
    [Theory]
    [InlineData(MixerGroup.SOUND, Mixer.SoundVolume, 20, 0.5f)]
    [InlineData(MixerGroup.SOUND, Mixer.SoundVolume, 0, 0.05f)]
    [InlineData(MixerGroup.SOUND, Mixer.SoundVolume, -10, 0)]
    [InlineData(MixerGroup.MUSIC, Mixer.MusicVolume, 0, 0.5f)]
    [InlineData(MixerGroup.MUSIC, Mixer.MusicVolume, -10, 0.158f)]
    [InlineData(MixerGroup.MUSIC, Mixer.SoundVolume, -80, 0.158f)]
    [InlineData(MixerGroup.MUSIC, Mixer.MasterVolume, -30, 0)]
    public void Each_group_has_its_volume(MixerGroup group, string parameter, float decibels, float loudness)
    {
        var tone = Tone(1);
        var source = Source(tone);
        source.MixerGroup = group;
        source.Play();
        Mixer.SetVolume(parameter, decibels);
        Assert.Equal(loudness, Listen(tone).Left, 0.01f);
    }

    [Fact]
    public void Nothing_clips_however_loud_it_is_set()
    {
        var tone = Tone(1);
        // At 40 each tone alone would peak near 5, and twenty of them in step near 100; the output
        // must still end between 0.8 and 1.
        Mixer.SetVolume(Mixer.SoundVolume, 40);
        for (var i = 0; i < 20; i++)
            Source().PlayOnce(tone);
        Assert.InRange(Listen(tone).Left, 0.8f, 1);
    }

    [Fact]
    public void Music_fades_away_when_its_scene_ends()
    {
        var tone = Tone(9, loop: true);
        var source = Source(tone);
        (source.Loop, source.Release) = (true, 0.4f);
        source.Play();
        var before = Listen(tone).Left;
        // The release lasts 0.4 seconds and each Listen covers 0.1. The first window is still
        // close to full, the third, from 0.2 to 0.3, is clearly lower, and the fifth begins when
        // the release is over.
        source.Object.SetActive(false);
        Assert.InRange(Listen(tone).Left, 0.7f * before, 1.1f * before);
        Listen(tone);
        Assert.InRange(Listen(tone).Left, 0.1f * before, 0.6f * before);
        Listen(tone);
        Assert.Equal(0, Listen(tone).Left, 0.0001f);
    }

    [Fact]
    public void A_pause_lets_nothing_sound_to_its_end()
    {
        var tone = Tone(0.3f);
        Source().PlayOnce(tone);
        Listen(tone);
        Mixer.IsPaused = true;
        // Not checked, which leaves the mixer this tenth to fall silent.
        Listen(tone);
        // These ten windows last longer than the whole tone of 0.3 seconds, so it can only be
        // heard afterwards if the pause holds its place.
        for (var i = 0; i < 10; i++)
            Assert.Equal(0, Listen(tone).Left);
        Mixer.IsPaused = false;
        Assert.Equal(0.5f, Listen(tone).Left, 0.01f);
    }

    [Fact]
    public void In_a_crowd_the_important_is_heard()
    {
        var tone = Tone(1);
        for (var i = 0; i < 100; i++)
        {
            var source = Source();
            (source.Volume, source.Priority) = (i == 70 ? 0.5f : 0.001f, i == 70 ? 0 : 128);
            source.PlayOnce(tone);
        }
        Listen(tone);
        // The important sound gives 0.5 * 0.5 = 0.25 and each quiet one 0.0005, so 48 sounds are
        // heard at once. If all 100 were mixed the sum would be near 0.30, outside the tolerance.
        Assert.Equal(0.25f + 47 * 0.0005f, Listen(tone).Left, 0.005f);
    }

    [Fact]
    public void A_placed_sound_comes_from_its_side_and_fades_with_distance()
    {
        var tone = Tone(9, loop: true);
        var source = Source(new Vector3(2, 0, 0), tone);
        (source.Loop, source.SpatialBlend, source.MinDistance, source.MaxDistance) = (true, 1, 2, 20);
        source.Play();
        var right = Listen(tone);
        Assert.True(right.Right > 2 * right.Left);
        // A listener who turns to the right has it in front.
        Listener.Rotation = Maths.Euler(0, 90, 0);
        Listen(tone);
        var front = Listen(tone);
        Assert.Equal(front.Left, front.Right, 0.01f);
        // Ten metres from the source, between the minimum of 2 and the maximum of 20, it is
        // quieter but audible. At -30 the distance is 32 and the output must be exactly 0.
        Listener.Position = new Vector3(-8, 0, 0);
        Listen(tone);
        Assert.InRange(Listen(tone).Left, 0.02f, 0.3f * front.Left);
        Listener.Position = new Vector3(-30, 0, 0);
        Listen(tone);
        Assert.Equal(0, Listen(tone).Left);
    }

    [Fact]
    public void What_comes_closer_sounds_higher_and_a_jump_changes_nothing()
    {
        var sound = Tone(4);
        var source = Source(new Vector3(0, 0, 90), sound);
        source.SpatialBlend = 1;
        source.Play();
        // 210 steps of 0.4 bring the source from 90 to 6 metres in 3.5 seconds. With the 0.3 below
        // that makes 3.8, enough only if the approach raises the pitch.
        for (var i = 0; i < 210; i++)
        {
            source.Object.Position -= new Vector3(0, 0, 0.4f);
            World.Step();
        }
        // At 24 metres a second, 4 seconds of sound are over after 3.7.
        World.Run(0.3f);
        Assert.False(source.IsPlaying);
        source.Play();
        for (var i = 0; i < 210; i++)
        {
            // Leaps of 60 metres a step must not count as speed: after 3.9 seconds the 4-second
            // tone is still playing.
            source.Object.Position = new Vector3(0, 0, i % 2 * 60);
            World.Step();
        }
        World.Run(0.4f);
        Assert.True(source.IsPlaying);
    }
}
