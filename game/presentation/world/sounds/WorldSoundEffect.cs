using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Makes sounds in the world, when the scene asks or by itself. Without a sound of its own it makes none.</summary>
public sealed class WorldSoundEffect : PlacedSpawner
{
    SoundSO? _soundSO;

    /// <summary>ON_START plays whenever it is switched on.</summary>
    InitializeType _spawnType;
    bool _disposeOnDisable;

    [NonSerialized] Link<WorldSound> _worldSound;

    public void Play() => Play(_soundSO);
    public void Play(SoundSO? soundSO) => Play(soundSO, SpawnPosition, SpawnRotation);
    public void Play(SoundSO? soundSO, Vector3 position, Quaternion rotation) => Play(soundSO, position, rotation, SpawnParent);

    public void Play(SoundSO? soundSO, Vector3 position, Quaternion rotation, SceneObject? parent)
    {
        if (_soundSO is not null && soundSO is not null)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldSound(soundSO, position, rotation, parent, sound => _worldSound = sound));
    }

    public void Init(SoundSO soundSO) => _soundSO = soundSO;
    public void Init(SoundSO soundSO, Vector3 position, Quaternion rotation) => (_soundSO, _position, _rotation) = (soundSO, position, rotation);

    public void Init(SoundSO soundSO, Vector3 position, Quaternion rotation, SceneObject? parent) =>
        (_soundSO, _position, _rotation, _parent) = (soundSO, position, rotation, parent);

    /// <summary>Ends the latest sound and all that hang on this object.</summary>
    public void Return() => ForEachSound(static sound => sound.Return());

    /// <summary>The same, when their time is over.</summary>
    public void Dispose() => ForEachSound(static sound => sound.Dispose());

    protected override void OnCreate()
    {
        if (_spawnType == InitializeType.ON_AWAKE)
            Play();
    }

    protected override void OnEnable()
    {
        if (_spawnType == InitializeType.ON_START)
            Play();
    }

    protected override void OnDisable()
    {
        if (_disposeOnDisable)
            Return();
    }

    void ForEachSound(Action<WorldSound> end)
    {
        if (_worldSound.Value is { } latest)
            end(latest);
        // Backwards, since a sound that returns leaves its place.
        for (var i = Object.Children.Count - 1; i >= 0; i--)
            if (Object.Children[i].Get<WorldSound>() is { } sound)
                end(sound);
    }
}
