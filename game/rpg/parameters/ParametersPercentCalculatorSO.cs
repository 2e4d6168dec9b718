using ENGINE.CONTENT;

namespace GAME.RPG.PARAMETERS;

/// <summary>Takes parameters of a source as percentages of a receiver's.</summary>
public sealed class ParametersPercentCalculatorSO : BaseSO
{
    [Row("sourceParameterSO", "recieverParameterSO")]
    public sealed class ParameterPercentStruct
    {
        BaseParameterSO _sourceParameterSO = null!;
        BaseParameterSO? _recieverParameterSO;
        int roundDigit;

        /// <summary>Less than 1 counts as 1, nothing stays nothing.</summary>
        bool roundToOne = true;

        public BaseParameterSO SourceParameterSO => _sourceParameterSO;
        public BaseParameterSO? RecieverParameterSO => _recieverParameterSO;

        internal float Part(float whole, float percent)
        {
            var part = Utils.Round(percent * (whole / 100), roundDigit);
            return roundToOne && part is > 0 and < 1 ? 1 : part;
        }
    }

    List<ParameterPercentStruct> _parameters = [];

    public List<ParameterPercentStruct> Parameters => _parameters;

    public ParameterPercentStruct? Get(BaseParameterSO? source)
    {
        foreach (var row in _parameters)
            if (IsEqual(row.SourceParameterSO, source))
                return row;
        return null;
    }

    /// <summary>What the source's percentages make of the receiver's values, in numbers of their own.</summary>
    public Stats GetStats(Stats source, Stats reciever)
    {
        var stats = new Stats();
        GetStats(source, reciever, stats);
        return stats;
    }

    /// <summary>The same in numbers that serve again and again.</summary>
    internal void GetStats(Stats source, Stats reciever, Stats parts)
    {
        parts.Clear();
        foreach (var parameter in source.Base.Items)
            Add(parameter.BaseParameterSO);
        foreach (var parameter in source.TempBase.Items)
            if (source.Base.Get(parameter.SOID) is null)
                Add(parameter.BaseParameterSO);

        void Add(BaseParameterSO? percent)
        {
            if (percent is null || Get(percent) is not { RecieverParameterSO: { } asset } row)
                return;
            var part = row.Part(asset.Fit(reciever.GetBaseResultValue(asset)), percent.Fit(source.GetBaseResultValue(percent)));
            parts.AddBase(asset, part);
            parts.AddCurrent(asset, part);
        }
    }
}
