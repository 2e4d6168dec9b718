using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Packs for coins, for crystals, for a look at an advert, or for nothing.</summary>
public sealed class META_UI_PremiumShopWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    public void Init(Structure? data) => OnInitEvent.Invoke();
}

/// <summary>What is in a pack: a single thing is described, several are listed.</summary>
public sealed class META_UI_PANEL_PremiumItemInfoPanel : SceneComponent
{
    public SceneEvent OnShowDescriptionEvent = new();
    public SceneEvent OnShowItemsEvent = new();
    ScrollView _scrollView = null!;

    public void Init(PremiumShopItemSO? item)
    {
        if (item is not { RewardSO.Count: > 1 })
        {
            OnShowDescriptionEvent.Invoke();
            return;
        }
        _scrollView.CreateNodes(item.RewardSO, null);
        OnShowItemsEvent.Invoke();
    }
}

/// <summary>One thing of it.</summary>
public sealed class META_UI_NODE_ItemPackNode : SceneComponent
{
    LocalizationText? _text_Amount;
    Image? _image_Icon;

    public void Init(object? data)
    {
        if (data is not GeneratedReward reward)
            return;
        _text_Amount?.Set(0, ItemData.TextOf(reward.amount), false);
        _image_Icon?.Sprite = reward.rewardSO.Icon;
    }
}
