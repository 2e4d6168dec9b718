/*
 * Holds a saved number's icon and starting value, and reaches the current number through the save.
 */
using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Declares a number that the save keeps.</summary>
public sealed class SavedValueSO : LocalizationSO
{
    Sprite? _icon;
    float _initValue;

    public Sprite? Icon => _icon;
    public float InitValue => _initValue;

    /// <summary>
    /// Even a read can create and register the save's entry.
    /// </summary>
    public SavedValue SavedValue => SavedValue.Get(this);
    public float Value => SavedValue.Value;

    public static SavedValueSO? Get(string ID) => GameResources.GetData<SavedValueSO>(ID);
}
