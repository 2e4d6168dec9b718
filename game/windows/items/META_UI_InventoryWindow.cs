using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The player's bag, and what they wear. Each show begins with whoever the player is by then.</summary>
public sealed class META_UI_InventoryWindow : SceneComponent
{
    public SceneEvent<Unit?> OnInitEvent = new();

    [NonSerialized] Unit? _unit;

    public void Init()
    {
        _unit = Units.Instance.CurrentUnit;
        OnInitEvent.Invoke(_unit);
    }

    protected override void OnEnable() => PlayerData.OnSaveReplaced += Close;
    protected override void OnDisable() => PlayerData.OnSaveReplaced -= Close;

    /// <summary>What was put into the bag of the save before would be lost.</summary>
    void Close() => Object.Get<UISO_Initializer>()?.Hide();
}
