using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>The music of a scene.</summary>
public sealed class SoundPlaylist : SceneComponent
{
    SoundSO? _entrySoundSO;
    List<SoundSO> _musicClipList = [];

    public SoundSO? GetRandomClip() => _musicClipList.Count > 0 ? _musicClipList[GameRandom.GetInt(0, _musicClipList.Count)] : null;
    public SoundSO? GetEntryClip() => _entrySoundSO;
}
