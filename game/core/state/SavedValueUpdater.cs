using ENGINE;
using ENGINE.DRAWING;
using GAME.CORE.SAVES;

namespace GAME.CORE.STATE;

/// <summary>Shows a saved number and follows its changes.</summary>
public sealed class SavedValueUpdater : SelfStarter
{
    public SceneEvent<Sprite?> OnSpriteInitEvent = new();
    public SceneEvent<SavedValue> OnValueUpdateEvent = new();
    public SceneEvent<float> OnValueFloatUpdateEvent = new();
    SavedValueSO _savedValueSO = null!;

    [NonSerialized] SavedValue? _savedValue;

    public void Init()
    {
        Follow(false);
        _savedValue = SavedValue.Get(_savedValueSO);
        OnSpriteInitEvent.Invoke(_savedValueSO.Icon);
        UpdateInfo();
        Follow(IsLive);
    }

    public void UpdateInfo()
    {
        if (_savedValue is null)
            return;
        OnValueUpdateEvent.Invoke(_savedValue);
        OnValueFloatUpdateEvent.Invoke(_savedValue.Value);
    }

    protected override void Begin() => Init();

    protected override void OnEnable()
    {
        Follow(true);
        PlayerData.OnSaveReplaced += OnSaveReplaced;
    }

    protected override void OnDisable()
    {
        Follow(false);
        PlayerData.OnSaveReplaced -= OnSaveReplaced;
    }

    void Follow(bool follow)
    {
        if (_savedValue is null)
            return;
        _savedValue.OnValueChange -= OnChange;
        if (follow)
            _savedValue.OnValueChange += OnChange;
    }

    void OnChange(SavedValue value, float old, float current) => UpdateInfo();

    void OnSaveReplaced()
    {
        if (_savedValue is not null)
            Init();
    }
}
