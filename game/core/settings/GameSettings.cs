using SERIALIZATION;

namespace GAME.CORE.SETTINGS;

/// <summary>What the player has set, in a file of its own.</summary>
[Serializable, SavedOverDefaults]
public sealed class GameSettings : INamedValues, IAfterLoad
{
    /// <summary>Raised after every change made through here or the graphics settings.</summary>
    [field: NonSerialized] public event Action? OnChangeEvent;

    public LanguageCode language = LanguageCode.English;

    /// <summary>In decibels, as the mixer takes them.</summary>
    public float musicVolume = -10;
    public float soundVolume = 20;
    public bool inverseCamera;
    public float sensabilityCamera = 4;
    public float renderScale = 0.5f;
    public bool shadows;
    public bool debugMode;
    Structure? _data = new();

    Structure Values => _data ??= new();

    public bool HasValue(string ID) => Values.Contain(ID);
    public T? GetValue<T>(string ID) => Values.Get<T>(ID);

    public void SetValue<T>(string ID, T value)
    {
        Values.Set(ID, value);
        OnChange();
    }

    public void OnChange() => OnChangeEvent?.Invoke();

    /// <summary>No slider would bring back what is no number.</summary>
    void IAfterLoad.OnAfterLoad()
    {
        var usual = new GameSettings();
        musicVolume = float.IsFinite(musicVolume) ? musicVolume : usual.musicVolume;
        soundVolume = float.IsFinite(soundVolume) ? soundVolume : usual.soundVolume;
        sensabilityCamera = float.IsFinite(sensabilityCamera) ? sensabilityCamera : usual.sensabilityCamera;
        renderScale = float.IsFinite(renderScale) ? renderScale : usual.renderScale;
    }
}
