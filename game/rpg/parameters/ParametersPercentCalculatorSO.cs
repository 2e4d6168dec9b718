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

    public ParameterPercentStruct? Get(BaseParameterSO? source) => _parameters.Find(row => IsEqual(row.SourceParameterSO, source));

    /// <summary>What the source's percentages make of the receiver's values, in numbers of their own.</summary>
    public Stats GetStats(Stats source, Stats reciever)
    {
        var stats = new Stats();
        foreach (var percent in source.ResultBase)
            if (Get(percent.BaseParameterSO) is { RecieverParameterSO: { } asset } row && reciever.Get(asset, BaseParameterValueType.BASE_RESULT) is { } whole)
            {
                var part = new BaseParameter(asset, row.Part(whole.Value, percent.Value));
                stats.AddBase(part);
                stats.AddCurrent(part);
            }
        return stats;
    }
}
