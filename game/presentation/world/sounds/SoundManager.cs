using ENGINE.SOUND;

namespace GAME.PRESENTATION.WORLD;

/// <summary>
/// The channels for music, the interface and effects, and a playlist that never lets the music end. The manager
/// that began last is the one that is heard; earlier ones stay.
/// </summary>
public sealed class SoundManager : Singleton<SoundManager>
{
    InitializeType _initializeType;
    AudioSource _audio_musicSource = null!;
    AudioSource _audio_soundUISource = null!;
    AudioSource _audio_soundVFXSource = null!;

    /// <summary>Begins the playlist with its entry clip.</summary>
    bool _startWithInitClip;
    bool _playFromPlaylist;
    SoundPlaylist? _playlist;

    [NonSerialized] Sound? _currentMusicClip;

    /// <summary>Comes after what plays, and is made ready meanwhile.</summary>
    [NonSerialized] SoundSO? _nextMusic;

    public void Init()
    {
        SoundEngine.Init(this);
        InitSettings();
        if (_startWithInitClip && _playFromPlaylist)
            PlayMusic(_playlist?.GetEntryClip(), false);
    }

    public void InitSettings()
    {
        Mixer.SetVolume(Mixer.MusicVolume, PlayerData.Settings.musicVolume);
        Mixer.SetVolume(Mixer.SoundVolume, PlayerData.Settings.soundVolume);
    }

    /// <summary>What plays already goes on.</summary>
    public void PlayMusic(SoundSO? clip, bool loop)
    {
        if (clip is null || (clip.AudioClip == _currentMusicClip && _audio_musicSource.IsPlaying))
            return;
        _currentMusicClip = clip.AudioClip;
        _audio_musicSource.Stop();
        Play(_audio_musicSource, clip, loop);
    }

    public void PlayUISound(SoundSO? clip, bool loop) => Play(_audio_soundUISource, clip, loop);
    public void PlayVFXSound(SoundSO? clip, bool loop) => Play(_audio_soundVFXSource, clip, loop);
    public void StopMusic() => _audio_musicSource.Stop();
    public void StopVFX() => _audio_soundVFXSource.Stop();

    protected override void OnCreate()
    {
        if (_initializeType == InitializeType.ON_AWAKE)
            Init();
    }

    protected override void OnEnable() => PlayerData.OnSettingsReplaced += InitSettings;
    protected override void OnDisable() => PlayerData.OnSettingsReplaced -= InitSettings;

    protected override void OnStart()
    {
        if (_initializeType == InitializeType.ON_START)
            Init();
    }

    protected override void OnUpdate()
    {
        if (!_playFromPlaylist)
            return;
        if (_nextMusic is null)
        {
            _nextMusic = _playlist?.GetRandomClip();
            _nextMusic?.AudioClip.Prepare();
        }
        if (_audio_musicSource.IsPlaying)
            return;
        PlayMusic(_nextMusic, false);
        _nextMusic = null;
    }

    static void Play(AudioSource channel, SoundSO? clip, bool loop)
    {
        if (clip is null)
            return;
        clip.ApplyTo(channel);
        (channel.Clip, channel.Loop) = (clip.AudioClip, loop);
        if (loop)
            channel.Play();
        else
            channel.PlayOnce(clip.AudioClip);
    }
}
