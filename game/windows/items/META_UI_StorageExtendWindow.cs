using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Sells more room in a chest, a slot at a time.</summary>
public sealed class META_UI_StorageExtendWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnCompleteEvent = new();

    /// <summary>The player can't afford it.</summary>
    public SceneEvent OnFailEvent = new();
    public SceneEvent OnMaxReachedEvent = new();

    /// <summary>Takes the slots as "{0}", and how many there can be as "{1}".</summary>
    LocalizationText? _text;
    SavedValueSO _hardValueSO = null!;
    float _price = 100;
    int _totalMaxSlots = 100;

    [NonSerialized] Unit? _rightStorage;

    public void Init(Structure? data)
    {
        _rightStorage = data?.Get(StructureKey.RIGHT_UNIT) as Unit;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_rightStorage is not { } unit)
            return;
        _text?.Set(0, $"{unit.Storage.MaxStack}", false);
        _text?.Set(1, $"{_totalMaxSlots}", false);
    }

    /// <summary>The slot becomes the chest's own, so that it stays whatever the chest is equipped with.</summary>
    public void OnBuyStorageCellButtonClick()
    {
        if (_rightStorage is not { } unit)
            return;
        if (unit.Storage.MaxStack >= _totalMaxSlots)
            OnMaxReachedEvent.Invoke();
        else if (!Till.Pay(_hardValueSO, _price))
            OnFailEvent.Invoke();
        else
        {
            unit.Stats.SetBase(BaseParameterType.STORAGE_SLOT, unit.Stats.GetBaseValue(BaseParameterType.STORAGE_SLOT) + 1);
            unit.Recalculate(saveTempCurrent: true);
            OnCompleteEvent.Invoke();
        }
    }
}
