using ENGINE;

namespace GAME.CORE.STATE;

/// <summary>Lets the scene count. Every operation adds.</summary>
public sealed class StatisticsHandler : SceneComponent
{
    StatisticsSO _statisticsSO = null!;
    float _value;
    string _valueString = "";

    /// <summary>Where a bag of values holds the amount.</summary>
    string _valueID = StructureKey.PRICE;

    public void Invoke() => Invoke(_value);
    public void Invoke(float value) => SetStatistics(_statisticsSO, value);
    public void Invoke(Structure data) => Invoke((float)data.Get<decimal>(_valueID));
    public void InvokeString() => Invoke(_valueString);
    public void Invoke(string value) => SetStatistics(_statisticsSO, value);
    public void Invoke(StatisticsSO statisticsSO, float value) => SetStatistics(statisticsSO, value);
    public void Invoke(StatisticsSO statisticsSO, string value) => SetStatistics(statisticsSO, value);
    public void SetStatistics(StatisticsSO statisticsSO, float value) => statisticsSO.AddValue(value);
    public void SetStatistics(StatisticsSO statisticsSO, string value) => statisticsSO.AddValue(value);
}

/// <summary>Counts the seconds of game time during which its object is switched on.</summary>
public sealed class StatisticTimeHandler : SceneComponent
{
    StatisticsSO _statisticsSO = null!;

    [NonSerialized] double _currentTime;

    /// <summary>Adds what has passed so far, for a save in between.</summary>
    public void Count()
    {
        if (IsLive)
            Add();
    }

    protected override void OnEnable() => _currentTime = Time.Now;
    protected override void OnDisable() => Add();

    void Add()
    {
        _statisticsSO.AddValue((float)(Time.Now - _currentTime));
        _currentTime = Time.Now;
    }
}
