namespace GAME.PRESENTATION.WORLD;

/// <summary>An effect of particles in the world.</summary>
public sealed class ParticleEffectSO : TemplateSO<ParticleEffect>
{
    /// <summary>Seconds until it is over; -1 leaves it there until somebody returns it.</summary>
    float _delayTime = 1;
    bool _setTimeByHand;

    public float DelayTime => _delayTime;
    public bool SetTimeByHand => _setTimeByHand;
}
