/*
 * Fills a scroll list from the LevelSO resources and passes the selected level on through
 * OnLevelSelectEvent, while a node shows the icon and title of its level.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.META.UI.ADMIN_PANEL_WINDOW;

/// <summary>Every level there is, to go to at once.</summary>
public sealed class META_UI_PANEL_LevelAdminPanel : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<LevelSO> OnLevelSelectEvent = new();
    ScrollView _scrollView = null!;

    public void Init() => OnInitEvent.Invoke();
    public void UpdateInfo() => _scrollView.CreateNodes(GameResources.GetResourceList<LevelSO>(), OnLevelSelectCallback);
    public void OnLevelSelectCallback(object? data) => OnLevelSelectEvent.Invoke((LevelSO)data!);
}

public sealed class META_UI_NODE_LevelAdminNode : SceneComponent
{
    Image _icon = null!;
    LocalizationText _text_Name = null!;

    public void Init(object? data)
    {
        // The data must be a LevelSO: another type fails at this cast, null at the first use
        // below.
        var levelSO = (LevelSO)data!;
        _icon.Sprite = levelSO.Icon;
        _text_Name.Set(levelSO.Title, 0, false);
    }
}
