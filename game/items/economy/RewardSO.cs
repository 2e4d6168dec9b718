using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.ITEMS.ECONOMY;

/// <summary>Something that the player gets: things, money, a point reached.</summary>
public sealed class RewardSO : BaseSO, IChecked, IKeyPointUser
{
    public enum RewardBonusType { ITEM, UNIT, SAVED_VALUE, LEVEL, PARAMETER, KEY_POINT, STATISTICS, TIMED_VALUE }

    Sprite? _icon;

    /// <summary>Only the list of this kind counts.</summary>
    RewardBonusType _rewardBonusType;

    /// <summary>Of saved and timed values.</summary>
    RangeFloatValue _amount = new(1);
    bool _visible = true;

    /// <summary>One of the things, not all.</summary>
    bool _isRandomOne;
    List<GeneratedItemContainer> _generatedItems = [];
    List<UnitSO> _unitsSO = [];
    List<SavedValueSO> _savedValuesSO = [];
    List<LevelSO> _levelsSO = [];
    List<GeneratedBaseParameter> _parameters = [];
    List<KeyPointSO> _keyPointsSO = [];
    List<StatisticsSO> _statisticsSO = [];
    List<TimedValueSO> timedValueSO = [];

    public Sprite? Icon => _icon;
    public RewardBonusType RewardType => _rewardBonusType;
    public RangeFloatValue Amount => _amount;
    public bool Visible => _visible;
    public bool IsRandomOne => _isRandomOne;
    public List<GeneratedItemContainer> GeneratedItems => _generatedItems;
    public List<UnitSO> Units => _unitsSO;
    public List<SavedValueSO> SavedValues => _savedValuesSO;
    public List<LevelSO> Levels => _levelsSO;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public List<KeyPointSO> KeyPoints => _keyPointsSO;
    public List<StatisticsSO> Statistics => _statisticsSO;
    public List<TimedValueSO> TimedValues => timedValueSO;

    /// <summary>What is shown before it is given is what is given.</summary>
    public bool IsAlwaysTheSame => _rewardBonusType != RewardBonusType.ITEM ? IsFixed(_amount)
        : !_isRandomOne && _generatedItems.TrueForAll(item => IsFixed(item.Amount) && item.SpawnChance >= 1);

    public static RewardSO? Get(string ID) => GameResources.GetData<RewardSO>(ID);

    /// <summary>What each kind gives; unless it is to be given, it is only told.</summary>
    internal void Give(List<RewardData> told, bool invoke, float amountMod)
    {
        switch (_rewardBonusType)
        {
            case RewardBonusType.ITEM when _isRandomOne:
                if (_generatedItems.Count > 0)
                    RewardsManager.AddGeneratedItem(_generatedItems[GameRandom.GetInt(0, _generatedItems.Count)], told, invoke, amountMod);
                break;
            case RewardBonusType.ITEM:
                foreach (var item in _generatedItems)
                    RewardsManager.AddGeneratedItem(item, told, invoke, amountMod);
                break;
            case RewardBonusType.UNIT:
                foreach (var unit in _unitsSO)
                    Add(unit, unit.Icon, 1, _ => MetaGameManager.MetaData.AddRewardUnit(unit), new Stats(unit.BasicParameters));
                break;
            case RewardBonusType.SAVED_VALUE:
                foreach (var counter in _savedValuesSO)
                    Add(counter, counter.Icon, _amount.Value * amountMod, value => counter.SavedValue.Value += value);
                break;
            case RewardBonusType.LEVEL:
                foreach (var level in _levelsSO)
                    Add(level, level.Icon, 1, _ => MetaGameManager.MetaData.AddLevel(level));
                break;
            case RewardBonusType.PARAMETER:
                foreach (var generated in _parameters)
                {
                    var parameter = generated.Generate();
                    parameter.Value *= amountMod;
                    if (invoke)
                        MetaGameManager.MetaData.AddStatsParameter(parameter);
                    told.Add(new(parameter.BaseParameterSO, parameter.BaseParameterSO?.Icon, parameter.Value, parameter));
                }
                break;
            case RewardBonusType.KEY_POINT:
                foreach (var keyPoint in _keyPointsSO)
                    Add(keyPoint, keyPoint.Icon, 1, _ => keyPoint.SaveKeyPoint());
                break;
            case RewardBonusType.STATISTICS:
                foreach (var statistic in _statisticsSO)
                    Add(statistic, statistic.Icon, 1, statistic.AddValue);
                break;
            case RewardBonusType.TIMED_VALUE:
                foreach (var counter in timedValueSO)
                    Add(counter, counter.Icon, _amount.Value * amountMod, value => counter.TimedValue.Value += value);
                break;
        }

        void Add(LocalizationSO asset, Sprite? icon, float amount, Action<float> give, Stats? stats = null)
        {
            if (invoke)
                give(amount);
            told.Add(new(asset, icon, amount, asset, stats));
        }
    }

    static bool IsFixed(RangeFloatValue amount) => amount.Ends.Least == amount.Ends.Most;

    /// <summary>The player sees what is given, so it needn't be asked for elsewhere.</summary>
    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.SET | KeyPointUse.ASKED;

    public void Check(Problems problems)
    {
        if (_rewardBonusType is RewardBonusType.UNIT or RewardBonusType.LEVEL or RewardBonusType.PARAMETER)
            problems.Add($"a reward of the kind {_rewardBonusType} would be shown and give nothing");
    }
}

/// <summary>Several rewards that go together.</summary>
public sealed class RewardsSO : BaseSO
{
    Sprite? _icon;
    List<RewardSO> _rewards = [];

    public Sprite? Icon => _icon;
    public List<RewardSO> Rewards => _rewards;
}

/// <summary>A reward, so many times over.</summary>
[Row("rewardSO", "amount")]
public sealed class GeneratedReward
{
    public RewardSO rewardSO = null!;
    public float amount = 1;

    public GeneratedReward() { }
    public GeneratedReward(RewardSO rewardSO, float amount) => (this.rewardSO, this.amount) = (rewardSO, amount);
}
