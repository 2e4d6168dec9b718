using SERIALIZATION;

namespace GAME.CORE.SETTINGS;

/// <summary>What the player has set, in a file of its own.</summary>
[Serializable, SavedOverDefaults]
public sealed class GameSettings : INamedValues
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
}
