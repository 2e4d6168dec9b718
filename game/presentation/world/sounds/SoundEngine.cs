using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Plays music and flat sounds from anywhere; without a manager in the scene it is silent.</summary>
public static class SoundEngine
{
    static Link<SoundManager> _soundManager;

    static SoundManager? Manager => _soundManager;

    public static void Init(SoundManager soundManager) => _soundManager = soundManager;

    /// <summary>Makes changed volumes heard.</summary>
    public static void ChangeSettings() => Manager?.InitSettings();

    public static void PlayMusic(SoundSO? clip, bool loop) => Manager?.PlayMusic(clip, loop);
    public static void PlaySound(SoundSO? clip, bool loop) => Manager?.PlayUISound(clip, loop);
    public static void PlayVFX(SoundSO? clip, bool loop) => Manager?.PlayVFXSound(clip, loop);
    public static void StopMusic() => Manager?.StopMusic();
    public static void StopVFX() => Manager?.StopVFX();
}
