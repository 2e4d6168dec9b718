using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Shows what was given, below what it shows already.</summary>
public sealed class META_UI_RewardShowWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    public void Init(Structure? data)
    {
        foreach (var reward in data?.Get(StructureKey.REWARD_DATA) as List<RewardData> ?? [])
            _scrollView.CreateNode(reward, null);
        OnInitEvent.Invoke();
    }
}

/// <summary>One thing of it.</summary>
public sealed class META_UI_NODE_RewardShowNode : SceneComponent
{
    Image? _image_Icon;
    LocalizationText? _text_Value;

    public void Init(object? data)
    {
        if (data is not RewardData reward)
            return;
        _image_Icon?.Sprite = reward.icon;
        _text_Value?.Set(0, ItemData.TextOf(reward.amount), false);
    }
}
