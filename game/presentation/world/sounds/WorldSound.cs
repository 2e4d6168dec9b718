using ENGINE.SOUND;

namespace GAME.PRESENTATION.WORLD;

/// <summary>One sound at a place in the world, played once.</summary>
public sealed class WorldSound : Lent<SoundSO, WorldSound>
{
    bool _playOnAwake;
    bool _loop;

    [NonSerialized] AudioSource _audioSource = null!;

    public SoundPoolManager? Pool => (SoundPoolManager?)Lender;
    public SoundSO? SoundSO => Source;

    public void Init(SoundPoolManager pool, SoundSO soundSO)
    {
        Leave(pool, soundSO);
        Duration = soundSO.ClipTime;
        // The channel has no clip of its own, or it would play a second time whenever it is switched on.
        (_audioSource.PlayOnAwake, _audioSource.Loop, _audioSource.MixerGroup) = (_playOnAwake, _loop, soundSO.MixerGroup);
        soundSO.ApplyTo(_audioSource);
        _audioSource.Stop();
    }

    public void Play()
    {
        _audioSource.PlayOnce(SoundSO?.AudioClip);
        if (SoundSO is { ClipTime: not -1 })
            Dispose();
    }

    /// <summary>Lets it return when its time is over; one without a time returns in the next frame.</summary>
    public void Dispose() => CountDown();

    protected override void OnCreate() => _audioSource = Object.GetOrAdd<AudioSource>();
}
