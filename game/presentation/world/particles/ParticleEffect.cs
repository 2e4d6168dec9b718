using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>One effect in the world, for as long as it lasts.</summary>
public sealed class ParticleEffect : Lent<ParticleEffectSO, ParticleEffect>
{
    const float Endless = -1;

    public SceneEvent OnInitEvent = new();
    public SceneEvent OnDisposeEvent = new();

    [NonSerialized] float _delayTime;

    /// <summary>Raised when the effect is over.</summary>
    [field: NonSerialized] public event Action<ParticleEffect>? OnDispose;

    public ParticleEffectPoolManager? Pool => (ParticleEffectPoolManager?)Lender;
    public ParticleEffectSO? ParticleEffectSO => Source;

    /// <summary>Begins; a time of 0 or less leaves it to the asset how long it lasts.</summary>
    public void Init(ParticleEffectPoolManager pool, ParticleEffectSO particleEffectSO, float externalTime)
    {
        Leave(pool, particleEffectSO);
        SetTime(externalTime > 0 ? externalTime : particleEffectSO.DelayTime);
        OnInitEvent.Invoke();
        Object.SetActive(true);
        if (_delayTime != Endless)
            Dispose();
    }

    public void SetTime(float time) => _delayTime = time;

    /// <summary>Lets it end when its time is over; one without a time ends in the next frame.</summary>
    public void Dispose() => ReturnAfter(_delayTime);

    public async Work DisposeAsync()
    {
        await WhileActive.Seconds(_delayTime);
        Return();
    }

    protected override void OnReturn()
    {
        OnDispose?.Invoke(this);
        OnDisposeEvent.Invoke();
    }
}
