using ENGINE;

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
