using ENGINE.CONTENT;

namespace GAME.PRESENTATION.WORLD;

/// <summary>An effect of particles in the world.</summary>
public sealed class ParticleEffectSO : BaseSO, IChecked
{
    ParticleEffect _template = null!;

    /// <summary>Seconds until it is over; -1 leaves it there until somebody returns it.</summary>
    float _delayTime = 1;
    bool _setTimeByHand;

    public ParticleEffect Template => _template;
    public float DelayTime => _delayTime;
    public bool SetTimeByHand => _setTimeByHand;

    void IChecked.Check(Problems problems)
    {
        if (_template is null)
            problems.Add($"{Name} has no template");
    }
}
