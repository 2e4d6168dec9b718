using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The player's bag, and what they wear. Each show begins with whoever the player is by then.</summary>
public sealed class META_UI_InventoryWindow : PlayersWindow
{
    public SceneEvent<Unit?> OnInitEvent = new();

    [NonSerialized] Unit? _unit;

    public void Init()
    {
        _unit = Units.Instance.CurrentUnit;
        OnInitEvent.Invoke(_unit);
    }
}
