using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Shows what a reward would give, and gives nothing.</summary>
public sealed class META_UI_RewardInfoWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    Image? _image_Icon;
    ScrollView _scrollView = null!;

    [NonSerialized] RewardSO? _rewardSO;
    [NonSerialized] float _amount;

    public void Init(Structure? data)
    {
        (_rewardSO, _amount) = data?.Get(StructureKey.REWARD) switch
        {
            GeneratedSerializedReward saved => (saved.RewardSO, saved.Value),
            GeneratedReward reward => (reward.rewardSO, reward.amount),
            _ => (null, 0),
        };
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _image_Icon?.Sprite = _rewardSO?.Icon;
        _scrollView.CreateNodes(_rewardSO is null ? [] : RewardsManager.GetRewardsInfo(_rewardSO, _amount), null);
    }
}

/// <summary>One thing of it.</summary>
public sealed class META_UI_RewardInfoNode : SceneComponent
{
    Image? _icon;
    LocalizationText? _text_Name;
    LocalizationText? _text_Amount;

    public void Init(object? data)
    {
        if (data is not RewardData reward)
            return;
        _icon?.Sprite = reward.icon;
        _text_Name?.Set(0, reward.title, false);
        _text_Amount?.Set(0, TextUtils.Number(reward.amount, "N0"), false);
    }
}
