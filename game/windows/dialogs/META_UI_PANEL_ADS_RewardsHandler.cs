using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Offers one thing of several for watching an advert. What is shown is what is given.</summary>
public sealed class META_UI_PANEL_ADS_RewardsHandler : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>Somebody wants to know whether there is an advert.</summary>
    public SceneEvent OnCanShowADEvent = new();
    public SceneEvent OnStartADEvent = new();
    public SceneEvent<List<RewardData>> OnADSuccessEvent = new();
    Image? _icon_Item;
    RewardsSO _rewardsSO = null!;

    [NonSerialized] RewardSO? _currentReward;

    /// <summary>Draws what is on offer, until the next time.</summary>
    public void Init()
    {
        var rewards = _rewardsSO.Rewards;
        _currentReward = rewards.Count == 0 ? null : rewards[GameRandom.GetInt(0, rewards.Count)];
        OnInitEvent.Invoke();
    }

    public void CanShowADS() => OnCanShowADEvent.Invoke();
    public void UpdateInfo() => _icon_Item?.Sprite = _currentReward?.Icon;
    public void OnRewardADSButtonClick() => OnStartADEvent.Invoke();

    /// <summary>Only an advert seen to its end pays.</summary>
    public void OnADSWatchComplete()
    {
        if (_currentReward is not { } reward)
            return;
        OnADSuccessEvent.Invoke(RewardsManager.AddReward(new GeneratedReward(reward, 1)));
    }
}
