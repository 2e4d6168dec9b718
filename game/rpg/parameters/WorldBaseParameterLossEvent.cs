using ENGINE;

namespace GAME.RPG.PARAMETERS;

/// <summary>Tells when somebody loses some of a number and has some left. A blow that takes nothing isn't told.</summary>
public sealed class WorldBaseParameterLossEvent : Follower<Stats>
{
    public SceneEvent OnLossEvent = new();
    BaseParameterSO _baseParameterSO = null!;

    [NonSerialized] float _left;

    public void Init(Stats? stats) => Follow(stats);

    protected override void Listen(Stats stats)
    {
        Remember(stats);
        stats.OnParameterSubtractEvent += Compare;
        stats.OnStatsChangeEvent += Remember;
    }

    protected override void Leave(Stats stats)
    {
        stats.OnParameterSubtractEvent -= Compare;
        stats.OnStatsChangeEvent -= Remember;
    }

    void Remember(Stats stats) => _left = stats.GetCurrentResultValue(_baseParameterSO);

    /// <summary>Comes before the change of the whole is told.</summary>
    void Compare(BaseParameter parameter)
    {
        if (parameter.SOID == _baseParameterSO.ID && Followed!.GetCurrentResultValue(_baseParameterSO) is > 0 and var left && left < _left)
            OnLossEvent.Invoke();
    }
}
