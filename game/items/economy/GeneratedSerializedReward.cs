using ENGINE.CONTENT;
using SERIALIZATION;

namespace GAME.RPG.REWARDS;

/// <summary>The same in saves and letters: how many times over is drawn once.</summary>
[Serializable, Row("rewardID", "amount"), FormerName("GAME.ITEMS.ECONOMY.GeneratedSerializedReward")]
public sealed class GeneratedSerializedReward : IChecked
{
    public string rewardID = "";
    public RangeFloatValue amount = new(1);
    float _generatedValue;

    public GeneratedSerializedReward() { }

    public GeneratedSerializedReward(GeneratedSerializedReward other)
    {
        (rewardID, amount) = (other.rewardID, other.amount.Copy());
        _generatedValue = amount.Value;
    }

    public GeneratedSerializedReward(GeneratedReward reward) => (rewardID, amount, _generatedValue) = (reward.rewardSO.ID, new(reward.amount), reward.amount);

    /// <summary>What is shown is what is given, so it is drawn at the first question.</summary>
    public float Value
    {
        get => _generatedValue == 0 ? _generatedValue = amount.Value : _generatedValue;
        set => _generatedValue = value;
    }

    public RewardSO? RewardSO => RewardSO.Get(rewardID);

    public GeneratedReward? ToGeneratedReward() => RewardSO is { } rewardSO ? new(rewardSO, Value) : null;
    public GeneratedSerializedReward Copy() => new(this);

    void IChecked.Check(Problems problems)
    {
        if (Content.Get<RewardSO>(rewardID) is null)
            problems.Add($"there is no RewardSO {rewardID}{Closest.Hint(rewardID, Content.All<RewardSO>().Select(reward => reward.ID))}");
    }
}
