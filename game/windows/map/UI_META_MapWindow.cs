using ENGINE;

namespace GAME.WINDOWS;

/// <summary>The map: whatever is chosen on it goes to the card beside it.</summary>
public sealed class UI_META_MapWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<Level?> OnLevelSelectEvent = new();

    /// <summary>Its pins choose a level here.</summary>
    UI_META_PANEL_Region? _region;

    public void Init()
    {
        _region?.Init(OnLevelSelect);
        OnInitEvent.Invoke();
    }

    public void OnLevelSelect(Level? level) => OnLevelSelectEvent.Invoke(level);
}
