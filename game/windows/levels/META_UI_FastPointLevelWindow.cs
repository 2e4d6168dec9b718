using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Lets the player put up a tent in a level. From then on the map leads there.</summary>
public sealed class META_UI_FastPointLevelWindow : SceneComponent
{
    public SceneEvent OnCanSetTrueEvent = new();
    public SceneEvent OnCanSetFalseEvent = new();
    public SceneEvent OnTentSetEvent = new();
    ItemSO _tentItemSO = null!;

    /// <summary>How many tents the player has.</summary>
    LocalizationText _text_SetTent = null!;

    [NonSerialized] Storage? _storage;
    [NonSerialized] Level? _level;

    bool HasTent => _storage?.GetAmount(_tentItemSO) >= 1;

    public void Init(Structure? data)
    {
        (_storage, _level) = ((data?.Get(StructureKey.WORLDUNIT) as WorldUnit)?.Unit?.Storage, data?.Get(StructureKey.LEVEL) as Level);
        if (_storage is null || _level is null)
            return;
        _text_SetTent.Set(0, ItemData.TextOf(_storage.GetAmount(_tentItemSO)), false);
        (HasTent ? OnCanSetTrueEvent : OnCanSetFalseEvent).Invoke();
    }

    /// <summary>One tent is enough, however many there are.</summary>
    public void OnSetTentButtonClick()
    {
        if (_level is null || !HasTent)
            return;
        _storage!.Subtract(_tentItemSO, 1);
        _level.state = LevelSO.LevelState.COMPLETE;
        PlayerData.IsWorthSaving = true;
        OnTentSetEvent.Invoke();
    }
}
