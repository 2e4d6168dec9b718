namespace GAME.BEHAVIOUR.TREE;

/// <summary>Gives a number back to the unit, never more than its most.</summary>
public sealed class ACTION_STATS_RestoreParameter : InstantAction
{
    StatsGetter _parameterStatsGetter = new();
    StatsGetter _paremeterRestoreValueGetter = new();
    StatsGetter _parameterMaxStatsGetter = new();

    /// <summary>The value above is so many per cent of the one below.</summary>
    bool _restoreByPercent;
    StatsGetter _percentRestoreStatsGetter = new();

    public override string Title => "Parameter restore value";

    protected override void Act()
    {
        if (_parameterStatsGetter.BaseParameterSO is not { } parameterSO || _parameterStatsGetter.GetStats(Unit) is not { } stats)
            return;
        var (value, most) = (_parameterStatsGetter.GetValue(Unit), _parameterMaxStatsGetter.GetValue(Unit));
        var restored = _paremeterRestoreValueGetter.GetValue(Unit);
        if (_restoreByPercent)
            restored = restored / 100 * _percentRestoreStatsGetter.GetValue(Unit);
        restored = Math.Min(Utils.Round(restored, 2), most - value);
        if (restored != 0 && value != most)
            stats.Operation(parameterSO, restored, StatsOperationType.ADD, _parameterStatsGetter.ValueType);
    }
}
