/*
 * Defines achievements, remembers how far the player is with each, and pays out their rewards.
 * AchievementSO holds the fixed data, while Achievement holds the changing state and is found by
 * ID in the Achievements list. To claim one, AchievementSO.Execute puts itself into a Structure
 * and hands that to its ExecutableSO. ClaimAchievementSO takes it out again, asks CanClaim, marks
 * it COMPLETE, gives the rewards and then reports them.
 */
using ENGINE.DRAWING;
using GAME.RPG.GROUPS;

namespace GAME.RPG.PROGRESSION;

public enum AchievementState { HIDEN, SHOWED, OPENED, COMPLETE }

/// <summary>Something to reach: so much of what the player's life counts.</summary>
public sealed class AchievementSO : LocalizationSO
{
    Sprite? _icon;
    int _rarity;
    GroupSO? _groupSO;
    /// <summary>
    /// Only the state to begin with: it is copied when the Achievement is made, and later changes
    /// go to that object.
    /// </summary>
    AchievementState _state;
    StatisticsSO _statiscticSO = null!;
    int _progressValue;
    List<RewardSO> _rewards = [];

    /// <summary>What claiming it does.</summary>
    ExecutableSO? _executableSO;

    public Sprite? Icon => _icon;
    public int Rarity => _rarity;
    public GroupSO? GroupSO => _groupSO;
    public AchievementState State => _state;
    public StatisticsSO StatisticSO => _statiscticSO;
    public int ProgressValue => _progressValue;
    public List<RewardSO> Rewards => _rewards;

    public static AchievementSO? Get(string ID) => GameResources.GetData<AchievementSO>(ID);

    /// <summary>How far the player is with it.</summary>
    public Achievement Get() => Achievements.Instance.Add(this);

    public float GetCurrentValue() => _statiscticSO.Get()?.Value ?? 0;
    /// <summary>
    /// Merely asking adds the achievement to the player's list, because Get creates a missing
    /// entry. With a _progressValue of 10, a statistic of 9 isn't enough and 10 is.
    /// </summary>
    public bool CanClaim() => Get().State != AchievementState.COMPLETE && GetCurrentValue() >= _progressValue;

    public void Execute(Action<Structure>? callbackAction = null)
    {
        // Where no _executableSO is set, nothing runs and the callback isn't called.
        var data = new Structure();
        data.Set(StructureKey.ACHIEVEMENTSO, this);
        _executableSO?.Execute(data, callbackAction);
    }
}

/// <summary>What the save knows of an achievement.</summary>
[Serializable]
public sealed class Achievement
{
    public string ID;
    /// <summary>
    /// Not saved, so it is null after loading; the property below finds it again by ID when first
    /// asked.
    /// </summary>
    [NonSerialized] AchievementSO? _achievementSO;
    AchievementState _state;

    public Achievement(AchievementSO achievementSO) => (ID, _achievementSO, _state) = (achievementSO.ID, achievementSO, achievementSO.State);

    public AchievementSO? AchievementSO => _achievementSO ??= AchievementSO.Get(ID);
    public AchievementState State { get => _state; set => _state = value; }
}

/// <summary>All achievements that the player has come across.</summary>
[Serializable]
public sealed class Achievements
{
    const string Key = "ACHIEVEMENTS";

    public string ID = Key;
    readonly List<Achievement> _items = [];

    /// <summary>Those of the loaded save.</summary>
    public static Achievements Instance => GameServices.GetOrCreate<Achievements>(Key);

    public List<Achievement> Items => _items;

    public Achievement? Get(AchievementSO achievementSO) => _items.Find(achievement => achievement.ID == achievementSO.ID);

    /// <summary>
    /// Keeps one entry for each ID: a known achievement comes back with the state it has reached,
    /// not with a fresh one.
    /// </summary>
    public Achievement Add(AchievementSO achievementSO)
    {
        if (Get(achievementSO) is { } known)
            return known;
        var added = new Achievement(achievementSO);
        _items.Add(added);
        return added;
    }
}

/// <summary>Claims an achievement: once it is reached, and once only, the player gets its rewards.</summary>
public sealed class ClaimAchievementSO : ExecutableSO
{
    public override bool Execute(Structure data, Action<Structure>? callback = null)
    {
        // Checks again whatever the caller has checked, so a second claim ends here with false,
        // without rewards or callback.
        if (data.Get(StructureKey.ACHIEVEMENTSO) is not AchievementSO achievementSO || !achievementSO.CanClaim())
            return false;
        // Set before the rewards are given, so that anything they set off already finds the
        // achievement claimed.
        achievementSO.Get().State = AchievementState.COMPLETE;
        var given = RewardsManager.AddRewards(achievementSO.Rewards, 1);
        GameEventsSystem.Trigger(new EVENT_OnRewardData(given));
        callback?.Invoke(data);
        return true;
    }
}
