using System.Globalization;
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>How far the player has come in the level, and what waits at its end for those who get there for the first time.</summary>
public sealed class META_UI_LevelWindow : SceneComponent
{
    const string LEVEL_REWARD_ID = "LEVEL_REWARD_RECIEVED";

    /// <summary>The pictures of the meter, in this order. The first stands for a place that isn't needed.</summary>
    const string Symbols = "o0m123456789";
    const int Digits = 4;

    public SceneEvent OnInitEvent = new();

    /// <summary>Whether the reward has been given, now or at an earlier visit.</summary>
    public SceneEvent OnRewardTrueEvent = new();
    public SceneEvent OnRewardFalseEvent = new();
    public SceneEvent OnRewardGiveEvent = new();
    public SceneEvent<Structure> OnShowRewardInfoEvent = new();
    LocalizationText _text_LevelName = null!;
    Bar _bar_LevelProgress = null!;
    LocalizationText _text_LevelProgress = null!;

    /// <summary>The digits of the meter, from left to right.</summary>
    List<UI_ImageSetter> _imageSetters = [];
    string _counterID = StructureKey.COUNTER_1;

    /// <summary>Metres for each step of the counter.</summary>
    int _mod = 10;

    /// <summary>How many metres there are. Without it the level itself knows.</summary>
    string _counterMaxID = "COUNTER_MAX_1";

    [NonSerialized] Structure? _data;
    [NonSerialized] Level? _level;
    [NonSerialized] GeneratedReward? _reward;
    [NonSerialized] bool _rewardRecieved;
    [NonSerialized] int _maxDistance, _currentMeters;
    [NonSerialized] int[] _indexList = [];

    public void Init(Structure? data)
    {
        (_data, _level) = (data, Levels.Instance.Current);
        if (_level is null)
            return;
        _reward = _level.LevelSO?.RewardOneTime.FirstOrDefault();
        _rewardRecieved = _reward is null || _level.GetValue<bool>(LEVEL_REWARD_ID);
        _maxDistance = data?.Contain(_counterMaxID) == true ? data.Get<int>(_counterMaxID) : Maths.ToInt(_level.Stats.GetBaseValue(BaseParameterType.METERS));
        ShowName();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _currentMeters = (_data?.Get<int>(_counterID) ?? 0) * _mod;
        _bar_LevelProgress.Set(_maxDistance == 0 ? 0 : (float)_currentMeters / _maxDistance);
        _text_LevelProgress.Set(0, $"{_currentMeters}/{_maxDistance}", false);
        CheckFirstTimePass();
    }

    public void UpdateMeters()
    {
        UpdateIndexes(_currentMeters.ToString(CultureInfo.InvariantCulture).PadLeft(Digits, Symbols[0]) + "m");
        for (var i = 0; i < _imageSetters.Count; i++)
            _imageSetters[i].Set(_indexList[i]);
    }

    /// <summary>Which picture each digit of the meter shows. Without a sign for it, it stays as it was.</summary>
    public void UpdateIndexes(string text)
    {
        for (var i = 0; i < _indexList.Length && i < text.Length; i++)
            _indexList[i] = CharToIndex(text[i]);
    }

    public int CharToIndex(char symbol) => Math.Max(Symbols.IndexOf(symbol), 0);

    /// <summary>Noted before it is given, so that it is given once.</summary>
    public void CheckFirstTimePass()
    {
        if (_rewardRecieved || _level is null || _maxDistance <= 0 || _currentMeters < _maxDistance)
            return;
        _level.SetValue(LEVEL_REWARD_ID, true);
        _rewardRecieved = true;
        GameEventsSystem.Trigger(new EVENT_OnRewardData(RewardsManager.AddReward(_reward!)));
        OnRewardGiveEvent.Invoke();
    }

    public void CheckLevelReward() => (_rewardRecieved ? OnRewardTrueEvent : OnRewardFalseEvent).Invoke();

    public void OnShowRewardButtonClick()
    {
        if (_reward is null)
            return;
        var data = new Structure();
        data.Set(StructureKey.REWARD, _reward);
        OnShowRewardInfoEvent.Invoke(data);
    }

    protected override void OnCreate() => _indexList = new int[_imageSetters.Count];
    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => ShowName());

    void ShowName() => _text_LevelName.Set(0, _level?.LevelSO?.Title ?? "", false);
}
