using ENGINE;

namespace GAME.META.UI.CRAFT_WINDOW;

/// <summary>The window of a station: what one can make there, and how far it is.</summary>
public sealed class META_UI_CraftWindow : PlayersWindow
{
    public SceneEvent<CraftSO> OnInitEvent = new();

    /// <summary>What the station is called.</summary>
    public SceneEvent<string> OnNameEvent = new();

    [NonSerialized] CraftSO? _craftSO;

    public void Init(Structure? data)
    {
        _craftSO = data?.Get(StructureKey.CRAFTSO) as CraftSO;
        if (_craftSO is null)
            return;
        OnNameEvent.Invoke(_craftSO.Title);
        OnInitEvent.Invoke(_craftSO);
    }
}
