using ENGINE.SOUND;

namespace GAME.PRESENTATION.WORLD;

/// <summary>A sound of the game and how it is played.</summary>
public sealed class SoundSO : BaseSO
{
    Sound _audioClip = null!;

    /// <summary>For sounds in the world; the manager's channels keep their own.</summary>
    MixerGroup _mixerGroup;

    /// <summary>Seconds after which a sound in the world is over; -1 leaves it there until somebody returns it.</summary>
    float _clipTime = 1;
    bool _useTime;

    /// <summary>0 is the most important, 256 the least.</summary>
    int _priority = 136;

    /// <summary>Draws the volume anew each time, from here up to the greatest; the same goes for the pitch.</summary>
    bool _randomVolume;
    float _volume = 1;
    float _volumeMax = 1;
    bool _randomPitch;
    float _pitch = 1;
    float _pitchMax = 1;
    float _stereoPan;

    /// <summary>0 is flat, 1 comes wholly from its place.</summary>
    float _spatialBlend;
    float _reverbZoneMix;
    float _dopplerLevel = 1;
    float _spread;
    RolloffMode _volumeRolloff;
    float _minDistance = 1;
    float _maxDistance = 500;

    public Sound AudioClip => _audioClip;
    public MixerGroup MixerGroup => _mixerGroup;
    public float ClipTime => _clipTime;
    public bool UserTime => _useTime;
    public int Priority => _priority;
    public bool RandomVolume => _randomVolume;
    public float Volume => _randomVolume ? GameRandom.GetFloat(_volume, _volumeMax) : _volume;
    public bool RandomPitch => _randomPitch;
    public float Pitch => _randomPitch ? GameRandom.GetFloat(_pitch, _pitchMax) : _pitch;
    public float StereoPan => _stereoPan;
    public float SpatialBlend => _spatialBlend;
    public float ReverbZoneMix => _reverbZoneMix;
    public float DopplerLevel => _dopplerLevel;
    public float Spread => _spread;
    public RolloffMode VolumeRolloff => _volumeRolloff;
    public float MinDistance => _minDistance;
    public float MaxDistance => _maxDistance;

    /// <summary>Makes a channel sound as the asset says, all but its clip and its group.</summary>
    public void ApplyTo(AudioSource channel)
    {
        channel.Priority = _priority;
        channel.Volume = Volume;
        channel.Pitch = Pitch;
        channel.StereoPan = _stereoPan;
        channel.SpatialBlend = _spatialBlend;
        channel.ReverbZoneMix = _reverbZoneMix;
        channel.DopplerLevel = _dopplerLevel;
        channel.Spread = _spread;
        channel.VolumeRolloff = _volumeRolloff;
        channel.MinDistance = _minDistance;
        channel.MaxDistance = _maxDistance;
    }
}
