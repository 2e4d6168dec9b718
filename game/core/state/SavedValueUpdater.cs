/*
 * Relays one saved number to scene events. Init finds the asset's entry in the save, follows it
 * and sends icon and number; from then on OnChange repeats UpdateInfo at each assignment while the
 * component listens. The base runs Init again after a save is replaced, as the followed entry
 * belongs to the old one.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Shows a saved number and follows its changes.</summary>
public sealed class SavedValueUpdater : SavedValueFollower<SavedValue>
{
    public SceneEvent<Sprite?> OnSpriteInitEvent = new();
    public SceneEvent<SavedValue> OnValueUpdateEvent = new();
    public SceneEvent<float> OnValueFloatUpdateEvent = new();
    SavedValueSO _savedValueSO = null!;

    /// <summary>For a row: shows this one from now on.</summary>
    public void Init(object? savedValueSO)
    {
        // Anything else, null included, leaves the former asset bound.
        if (savedValueSO is not SavedValueSO other)
            return;
        _savedValueSO = other;
        Init();
    }

    public override void Init()
    {
        // Must come first: UpdateInfo reads Followed.
        Follow(SavedValue.Get(_savedValueSO));
        OnSpriteInitEvent.Invoke(_savedValueSO.Icon);
        UpdateInfo();
    }

    public override void UpdateInfo()
    {
        if (Followed is null)
            return;
        OnValueUpdateEvent.Invoke(Followed);
        OnValueFloatUpdateEvent.Invoke(Followed.Value);
    }

    protected override void Listen(SavedValue value) => value.OnValueChange += OnChange;
    protected override void Leave(SavedValue value) => value.OnValueChange -= OnChange;

    void OnChange(SavedValue value, float old, float current) => UpdateInfo();
}
