/*
 * Tests when an AudioSource counts as playing and which settings a sound keeps once it has begun.
 * Most tests only move world time on and read IsPlaying, so no audio device is needed. The last
 * one renders samples through Listen, because a volume can't be seen in IsPlaying.
 */
using ENGINE;
using ENGINE.SOUND;

namespace TESTS.ENGINE.SOUND;

public class AudioSourceTests : SoundTest
{
    [Fact]
    public void A_sound_plays_as_long_as_it_is_without_any_device()
    {
        var source = Source(Tone(1));
        source.Play();
        World.Run(0.9f);
        Assert.True(source.IsPlaying);
        World.Run(0.2f);
        Assert.False(source.IsPlaying);
        // Half the pitch doubles the tone's second to two, so it still plays after 1.9 and is over
        // after 2.1.
        source.Pitch = 0.5f;
        source.Play();
        World.Run(1.9f);
        Assert.True(source.IsPlaying);
        World.Run(0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Once_played_sounds_lie_over_the_loop_and_stop_ends_both()
    {
        var source = Source(Tone(0.5f, loop: true));
        source.Loop = true;
        source.Play();
        source.PlayOnce(Tone(1));
        // Playing nothing must be accepted without disturbing what already sounds.
        source.PlayOnce(null);
        // After 5 seconds the one-second tone is long over, so only the loop can keep IsPlaying
        // true.
        World.Run(5);
        Assert.True(source.IsPlaying);
        source.PlayOnce(Tone(9));
        source.Stop();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_source_that_is_switched_off_is_silent_until_it_wakes()
    {
        var source = Source(Tone(9));
        source.Play();
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
        // Play has no effect while the object is off and isn't made up for later; the sound below
        // starts on waking because of PlayOnAwake.
        source.Play();
        Assert.False(source.IsPlaying);
        source.PlayOnAwake = true;
        source.Object.SetActive(true);
        Assert.True(source.IsPlaying);
    }

    sealed class Singer : SceneComponent
    {
        protected override void OnCreate() => Object.Get<AudioSource>()!.Play();
    }

    [Fact]
    public void Others_may_play_it_while_the_scene_is_being_created()
    {
        var part = new SceneObject("source");
        // Singer is attached ahead of the source, so its OnCreate may call Play before the source
        // has had its own turn.
        part.Attach(new Singer());
        part.Attach(new AudioSource { Clip = Tone(1) });
        part.Enter(null);
        Assert.True(part.Get<AudioSource>()!.IsPlaying);
    }

    [Fact]
    public void A_sound_played_once_keeps_the_volume_it_began_with()
    {
        var tone = Tone(2);
        var source = Source();
        source.PlayOnce(tone);
        source.Volume = 0;
        Assert.InRange(Listen(tone).Left, 0.45f, 0.51f);
    }
}
