using ENGINE;
using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Shows a saved number and follows its changes.</summary>
public sealed class SavedValueUpdater : SavedValueFollower
{
    public SceneEvent<Sprite?> OnSpriteInitEvent = new();
    public SceneEvent<SavedValue> OnValueUpdateEvent = new();
    public SceneEvent<float> OnValueFloatUpdateEvent = new();
    SavedValueSO _savedValueSO = null!;

    [NonSerialized] SavedValue? _savedValue;

    /// <summary>For a row: shows this one from now on.</summary>
    public void Init(object? savedValueSO)
    {
        if (savedValueSO is not SavedValueSO other)
            return;
        _savedValueSO = other;
        Init();
    }

    public override void Init()
    {
        if (IsBound)
            Follow(false);
        _savedValue = SavedValue.Get(_savedValueSO);
        OnSpriteInitEvent.Invoke(_savedValueSO.Icon);
        UpdateInfo();
        Follow(IsLive);
    }

    protected override bool IsBound => _savedValue is not null;

    public override void UpdateInfo()
    {
        if (_savedValue is null)
            return;
        OnValueUpdateEvent.Invoke(_savedValue);
        OnValueFloatUpdateEvent.Invoke(_savedValue.Value);
    }

    protected override void Follow(bool follow)
    {
        _savedValue!.OnValueChange -= OnChange;
        if (follow)
            _savedValue.OnValueChange += OnChange;
    }

    void OnChange(SavedValue value, float old, float current) => UpdateInfo();
}
