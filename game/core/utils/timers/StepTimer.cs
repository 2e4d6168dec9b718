namespace GAME.UTILS;

/// <summary>Counts the ticks that its owner gives it, at once.</summary>
[Serializable]
public sealed class StepTimer : CountdownTimer
{
    float _timeStep = 1;

    protected override float Step => _timeStep;
}
