using ENGINE;

namespace GAME.ITEMS.CRAFTING;

/// <summary>Lets the scene look into a book of recipes, and write into it.</summary>
public sealed class WorldCraftSchemeStorage : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<List<object?>> OnListUpdateEvent = new();
    string _ID = "";
    CraftSchemeStorageSO _craftSchemeStorageSO = null!;

    [NonSerialized] CraftSchemeStorage? _schemeStorage;

    public void Init()
    {
        _schemeStorage = CraftSchemeStorage.GetStorage(_craftSchemeStorageSO) ?? CraftSchemeStorage.GetStorage(_ID) ?? new(_craftSchemeStorageSO, _ID);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => OnListUpdateEvent.Invoke([.. _schemeStorage?.Items ?? []]);
    public void AddScheme(CraftSchemeSO craftSchemeSO) => _schemeStorage?.Add(craftSchemeSO);
    public void AddScheme(CraftScheme craftScheme) => _schemeStorage?.Add(craftScheme);
}
