namespace ENGINE.SOUND;

/// <summary>A channel of its own, heard from where its object is as far as it is blended into the space.</summary>
public sealed class AudioSource : SceneComponent
{
    const float Slowest = 0.05f, Fastest = 8;

    Sound? _clip;
    bool _playOnAwake;
    bool _loop;
    MixerGroup _mixerGroup;

    /// <summary>0 is the most important, 256 the least.</summary>
    int _priority = 128;

    float _volume = 1;
    float _pitch = 1;

    /// <summary>Seconds in which it fades away when it is stopped, its scene's end included.</summary>
    float _release;

    /// <summary>-1 is left, 1 is right; for the flat part.</summary>
    float _stereoPan;

    /// <summary>0 is flat, 1 comes wholly from the object's place.</summary>
    float _spatialBlend;

    /// <summary>How much of it the room answers.</summary>
    float _reverbZoneMix;
    float _dopplerLevel = 1;

    /// <summary>In degrees: 0 comes from one point, 180 from everywhere.</summary>
    float _spread;

    RolloffMode _volumeRolloff;
    float _minDistance = 1;
    float _maxDistance = 500;

    public Sound? Clip { get => _clip; set => _clip = value; }
    public bool PlayOnAwake { get => _playOnAwake; set => _playOnAwake = value; }
    public bool Loop { get => _loop; set => _loop = value; }
    public MixerGroup MixerGroup { get => _mixerGroup; set => _mixerGroup = value; }
    public int Priority { get => _priority; set => _priority = value; }
    public float Volume { get => _volume; set => _volume = value; }
    public float Pitch { get => _pitch; set => _pitch = value; }
    public float Release { get => _release; set => _release = value; }
    public float StereoPan { get => _stereoPan; set => _stereoPan = value; }
    public float SpatialBlend { get => _spatialBlend; set => _spatialBlend = value; }
    public float ReverbZoneMix { get => _reverbZoneMix; set => _reverbZoneMix = value; }
    public float DopplerLevel { get => _dopplerLevel; set => _dopplerLevel = value; }
    public float Spread { get => _spread; set => _spread = value; }
    public RolloffMode VolumeRolloff { get => _volumeRolloff; set => _volumeRolloff = value; }
    public float MinDistance { get => _minDistance; set => _minDistance = value; }
    public float MaxDistance { get => _maxDistance; set => _maxDistance = value; }

    /// <summary>Whether anything of it sounds, the sounds played once included.</summary>
    public bool IsPlaying => Mixer.IsPlaying(this);

    /// <summary>Plays its clip from the beginning, round and round where it loops.</summary>
    public void Play()
    {
        Mixer.Stop(this, alsoOnce: false);
        if (_clip is not null && IsAwake)
            Mixer.Begin(this, _clip, _loop, isOnce: false);
    }

    /// <summary>Plays a sound over all that sounds already.</summary>
    public void PlayOnce(Sound? sound)
    {
        if (sound is not null && IsAwake)
            Mixer.Begin(this, sound, loops: false, isOnce: true);
    }

    public void Stop() => Mixer.Stop(this, alsoOnce: true);

    protected override void OnEnable()
    {
        if (_playOnAwake)
            Play();
    }

    protected override void OnDisable() => Stop();
    protected override void OnDestroy() => Stop();

    /// <summary>Tells one of its sounds how it is to be heard now.</summary>
    internal void Direct(Voice voice, float seconds)
    {
        if (!voice.IsOnce)
            (voice.Volume, voice.Pitch) = (_volume, _pitch);
        voice.Motion = voice.Motion.To(Object.Position, seconds);
        var blend = Math.Clamp(_spatialBlend, 0, 1);
        var seen = Vector3.Transform(Object.Position - Listener.Position, Quaternion.Conjugate(Listener.Rotation));
        var nearness = Hearing.Nearness(_volumeRolloff, seen.Length(), _minDistance, _maxDistance);
        var gain = MathF.Max(0, voice.Volume) * Mixer.GainOf(_mixerGroup);
        voice.Ears = gain * Vector4.Lerp(Hearing.Flat(Math.Clamp(_stereoPan, -1, 1)), nearness * Hearing.Placed(seen, _spread), blend);
        voice.Room = MathF.Max(0, _reverbZoneMix);
        voice.Speed = Math.Clamp(voice.Pitch, Slowest, Fastest) * Hearing.Doppler(voice.Motion, Listener.Motion, _dopplerLevel * blend);
    }
}
