/*
 * Offers a list of categories and turns the one chosen into a test on item stacks, which goes out
 * through OnFilterEvent for listeners to apply. Nothing is filtered here. The only state kept is
 * whether the panel is open.
 */
using ENGINE;
using ENGINE.CANVAS;
using GAME.RPG.CATEGORYS;

namespace GAME.WINDOWS;

/// <summary>Leaves one category of things in a list.</summary>
public sealed class META_UI_PANEL_ItemsFilter : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();

    /// <summary>None lets everything through.</summary>
    public SceneEvent<Predicate<ItemContainer>?> OnFilterEvent = new();
    ScrollView _categoryFiltersScrollView = null!;
    List<CategorySO> _categoriesSO = [];

    [NonSerialized] bool _isOpened;

    public void Init()
    {
        OnInitEvent.Invoke();
        // Raises OnHideEvent even if the panel was closed already, so whatever listens matches
        // _isOpened from the start.
        SetOpened(false);
    }

    public void UpdateInfo() => _categoryFiltersScrollView.CreateNodes(_categoriesSO, category => OnFilterSelectCallbackAction((CategorySO)category!));

    /// <summary>
    /// The test holds on to the chosen category and reads a stack's own category each time it is
    /// run.
    /// </summary>
    public void OnFilterSelectCallbackAction(CategorySO categorySO) =>
        OnFilterEvent.Invoke(stack => BaseSO.IsEqual(stack.ItemSO?.CategorySO, categorySO));

    public void OnClearFiilterButtonClick() => OnFilterEvent.Invoke(null);
    public void OnShowHideFilterButtonClick() => SetOpened(!_isOpened);

    void SetOpened(bool isOpened)
    {
        _isOpened = isOpened;
        (isOpened ? OnShowEvent : OnHideEvent).Invoke();
    }
}

/// <summary>One category to choose.</summary>
public sealed class META_UI_NODE_ItemFilterCategoryNode : SceneComponent
{
    Image _image_Icon = null!;

    /// <summary>Which of the category's pictures.</summary>
    int _iconIndex;

    /// <summary>
    /// An index past the last picture, or data that is no category, leaves the sprite null instead
    /// of throwing.
    /// </summary>
    public void Init(object? data) => _image_Icon.Sprite = (data as CategorySO)?.Icons.ElementAtOrDefault(_iconIndex);
}
