using ENGINE.CONTENT;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Plays a sound on the manager's channels, and stops it when it is switched off.</summary>
public sealed class PlaySound : SelfStarter, ICallChecked
{
    SoundSO? _soundSO;
    bool _playMusic;
    bool _playSound;
    bool _playVFX;
    bool _loop;

    public void Play()
    {
        if (_playMusic)
            PlayMusic();
        if (_playSound)
            PlayUISound();
        if (_playVFX)
            PlayVFXSound();
    }

    /// <summary>Sounds of the interface end by themselves.</summary>
    public void Stop()
    {
        if (_playMusic)
            StopMusic();
        if (_playVFX)
            StopVFX();
    }

    public void PlayMusic() => SoundEngine.PlayMusic(_soundSO, _loop);
    public void PlayUISound() => SoundEngine.PlaySound(_soundSO, _loop);
    public void PlayVFXSound() => SoundEngine.PlayVFX(_soundSO, _loop);
    public void StopMusic() => SoundEngine.StopMusic();
    public void StopVFX() => SoundEngine.StopVFX();

    void ICallChecked.CheckCall(string operation, object? constant, Problems problems)
    {
        if (operation == nameof(Play) && !_playMusic && !_playSound && !_playVFX)
            problems.Add("nothing would be heard: give PlaySound a playSound: true, playMusic: true or playVFX: true");
    }

    protected override void Begin() => Play();
    protected override void OnDisable() => Stop();
}
