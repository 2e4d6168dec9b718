/*
 * Hands the two units found in the window's data to listeners, one event for each side, and writes
 * the right one's fill into the header. The left unit is only passed on.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The player's bag beside a chest.</summary>
public sealed class META_UI_StorageWindow : SceneComponent
{
    public SceneEvent<Unit?> OnLeftUnitInitEvent = new();
    public SceneEvent<Unit?> OnRightUnitInitEvent = new();

    /// <summary>Takes how full the chest is as "{1}".</summary>
    LocalizationText? _text_StorageHeader;

    [NonSerialized] Unit? _leftStorage, _rightStorage;

    public void Init(Structure? data)
    {
        _leftStorage = data?.Get(StructureKey.LEFT_UNIT) as Unit;
        _rightStorage = data?.Get(StructureKey.RIGHT_UNIT) as Unit;
        OnLeftUnitInitEvent.Invoke(_leftStorage);
        OnRightUnitInitEvent.Invoke(_rightStorage);
    }

    public void UpdateInfo()
    {
        // With 12 of 40 places taken it writes "12/40"; without a right unit the header keeps its
        // earlier text.
        if (_rightStorage?.Storage is { } storage)
            _text_StorageHeader?.Set(1, $"{storage.Count}/{storage.MaxStack}", false);
    }
}
