using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A bag beside a stash: by itself, the player's beside what had no room in it.</summary>
public sealed class META_UI_StashWindow : SceneComponent
{
    public SceneEvent<Storage?> OnUnitInventoryEvent = new();
    public SceneEvent<Storage?> OnStashEvent = new();
    StorageSO _groundStorageSO = null!;

    [NonSerialized] Unit? _worldUnit;
    [NonSerialized] Storage? _storage;

    public void Init(Structure? data)
    {
        _worldUnit = data?.Get(StructureKey.UNIT) as Unit ?? Units.Instance.CurrentUnit;
        _storage = data?.Get(StructureKey.STASH) as Storage ?? _groundStorageSO.GetStorage();
        OnUnitInventoryEvent.Invoke(_worldUnit?.Storage);
        OnStashEvent.Invoke(_storage);
    }
}
