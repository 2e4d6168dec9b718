using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A hiding place somewhere in a level, which keeps what is put into it.</summary>
public sealed class META_UI_LocalStashWindow : SceneComponent
{
    const int Slots = 50;

    public SceneEvent OnInitEvent = new();

    /// <summary>For the window that shows the player's bag beside it.</summary>
    public SceneEvent<Structure> OnStashOpenEvent = new();

    [NonSerialized] StorageSO? _storageSO;

    public void Init(Structure? data)
    {
        _storageSO = data?.Get(StructureKey.STORAGE_SO) as StorageSO;
        _ = Stash;
        OnInitEvent.Invoke();
    }

    public void OnStashButtonClick()
    {
        var data = new Structure();
        data.Set(StructureKey.UNIT, Units.Instance.CurrentUnit);
        data.Set(StructureKey.STASH, Stash);
        OnStashOpenEvent.Invoke(data);
    }

    /// <summary>That of the loaded save, made at the first question for it.</summary>
    Storage? Stash => _storageSO is null ? null : Storage.Get(_storageSO.ID) ?? new Storage(_storageSO.ID, Slots, register: true);
}
