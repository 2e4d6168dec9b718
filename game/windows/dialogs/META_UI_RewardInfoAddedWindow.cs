using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Lists what was given, anew each time.</summary>
public sealed class META_UI_RewardInfoAddedWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] List<RewardData> _rewardDatas = [];

    public void Init(Structure? data)
    {
        _rewardDatas = data?.Get(StructureKey.REWARD_DATA) as List<RewardData> ?? [];
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_rewardDatas, null);
}
