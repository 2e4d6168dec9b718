using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.WORLD;

/// <summary>One effect in the world, for as long as it lasts.</summary>
public sealed class ParticleEffect : Lent<ParticleEffectSO, ParticleEffect>
{
    const float Endless = -1;

    public SceneEvent OnInitEvent = new();
    public SceneEvent OnDisposeEvent = new();

    [NonSerialized] readonly Dictionary<ParticleSystem, float> _authoredFlips = [];

    /// <summary>The effect is over and goes back to its pool, where it forgets who listened.</summary>
    [field: NonSerialized] public event Action<ParticleEffect>? OnDispose;

    public ParticleEffectPoolManager? Pool => (ParticleEffectPoolManager?)Lender;
    public ParticleEffectSO? ParticleEffectSO => Source;

    protected override bool WaitsForBearer => Duration == Endless;

    /// <summary>Begins; a time of 0 or less leaves it to the asset how long it lasts.</summary>
    public void Init(ParticleEffectPoolManager pool, ParticleEffectSO particleEffectSO, float externalTime)
    {
        Leave(pool, particleEffectSO);
        SetTime(externalTime > 0 ? externalTime : particleEffectSO.DelayTime);
        OnInitEvent.Invoke();
        Object.SetActive(true);
        if (Duration != Endless)
            Dispose();
    }

    /// <summary>Changes how long it lasts in all, also on the way.</summary>
    public void SetTime(float time) => Duration = time;

    /// <summary>Lets it end when its time is over; one without a time ends in the next frame.</summary>
    public void Dispose() => CountDown();

    /// <summary>How much of its particles turns the other way, until the effect goes back.</summary>
    public void SetFlipRotation(float value)
    {
        foreach (var system in Object.GetAllBelow<ParticleSystem>(alsoInactive: true))
        {
            _authoredFlips.TryAdd(system, system.FlipRotation);
            system.FlipRotation = value;
        }
    }

    public async Work DisposeAsync()
    {
        await WhileActive.Seconds(Duration);
        Return();
    }

    protected override void OnReturn()
    {
        var ended = OnDispose;
        OnDispose = null;
        foreach (var (system, flip) in _authoredFlips)
            system.FlipRotation = flip;
        _authoredFlips.Clear();
        ended?.Invoke(this);
        OnDisposeEvent.Invoke();
    }
}
