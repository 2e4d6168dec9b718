namespace GAME.RPG.PARAMETERS;

/// <summary>Says which parameters pass when one set is added to another.</summary>
public sealed class ParameterExchangerSO : BaseSO
{
    List<BaseParameterSO> _parametersExchangerSO = [];

    public List<BaseParameterSO> ParametersExchangersSO => _parametersExchangerSO;
}
