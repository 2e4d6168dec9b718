using System.Globalization;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Gives the player rewards, and shows them.</summary>
public sealed class Q_Node_REWARDS_AddRewards : QuestNodeSO, IChecked
{
    /// <summary>What the quest's bag holds is given, not the rewards below.</summary>
    bool _rewardsFromParameter;

    /// <summary>Puts the rewards below into the quest's bag when the quest begins, so that its windows can show them.</summary>
    bool _rewardsToParameter;
    string _rewardsParameterID = StructureKey.REWARDS_LIST_1;
    List<GeneratedReward> _rewardsSO = [];

    /// <summary>{0} is what is given.</summary>
    LocalizationTextData _description = new();

    public override string Title => "Add rewards";

    public override string GetDescription(Quest quest) => _description.Text.Replace("{0}", string.Concat(
        RewardsManager.GetRewardsInfo(RewardsOf(quest)).Select(reward => string.Create(CultureInfo.InvariantCulture, $"{reward.title} - {reward.amount}"))));

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        if (_rewardsToParameter)
            Once(_rewardsParameterID, () => _rewardsSO.ConvertAll(reward => new GeneratedSerializedReward(reward)));
    }

    public override void Execute()
    {
        GameEventsSystem.Trigger(new EVENT_OnRewardData(RewardsManager.AddRewards(RewardsOf(Quest))));
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (_rewardsToParameter && _rewardsSO.Find(reward => !reward.rewardSO.IsAlwaysTheSame) is { } reward)
            problems.Add($"{reward.rewardSO.ID} is drawn again when it is given, so the player would get something else than was shown: take one with a fixed amount");
    }

    List<GeneratedReward> RewardsOf(Quest quest) =>
        !_rewardsFromParameter ? _rewardsSO
        : quest.Data.Get<List<GeneratedSerializedReward>>(_rewardsParameterID) is { } kept ? [.. kept.Select(reward => reward.ToGeneratedReward()).OfType<GeneratedReward>()]
        : _rewardsToParameter ? _rewardsSO : [];
}
