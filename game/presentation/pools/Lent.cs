using ENGINE;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.POOLS;

/// <summary>
/// What a pool lends out for a while. It goes back once: when its time is over, when somebody returns it, or when
/// it is switched off together with what it hangs on.
/// </summary>
public abstract class Lent<Tsource, Tself> : SceneComponent where Tsource : Asset where Tself : Lent<Tsource, Tself>
{
    [NonSerialized] DictionaryPool<Tsource, Tself>? _lender;
    [NonSerialized] Tsource? _source;
    [NonSerialized] bool _isOut;

    /// <summary>Counts the times that it was lent, since a pooled bearer ends its use too.</summary>
    [NonSerialized] int _times;
    [NonSerialized] double _began = double.PositiveInfinity;

    /// <summary>Seconds of game time from <see cref="CountDown"/> to the end; it goes on for a frame at least.</summary>
    [field: NonSerialized] protected float Duration { get; set; }

    protected DictionaryPool<Tsource, Tself>? Lender => _lender;
    protected Tsource? Source => _source;

    /// <summary>Whether it stays with a bearer that is only hidden for a while.</summary>
    protected virtual bool WaitsForBearer => false;

    /// <summary>Goes back to its pool, if it isn't there already.</summary>
    public void Return()
    {
        if (_lender is not null && !_isOut)
            return;
        (_isOut, _began) = (false, double.PositiveInfinity);
        try
        {
            OnReturn();
        }
        finally
        {
            _lender?.Return(_source, (Tself)this);
        }
    }

    /// <summary>Begins a new use.</summary>
    protected void Leave(DictionaryPool<Tsource, Tself>? lender, Tsource source) =>
        (_lender, _source, _isOut, _times, _began) = (lender, source, true, _times + 1, double.PositiveInfinity);

    protected void CountDown() => _began = Time.Now;

    protected virtual void OnReturn() { }

    protected override void OnUpdate()
    {
        if (Time.Now - _began >= Duration - 1e-5)
            Return();
    }

    protected override void OnDisable()
    {
        if (_isOut)
            _ = ReturnIfLeft(Object.Parent, _times);
    }

    /// <summary>What it hung on may have come back to life by the end of the frame, as itself or as somebody else.</summary>
    async Work ReturnIfLeft(Link<SceneObject> bearer, int time)
    {
        await Scenes.Life.EndOfFrame();
        if (WaitsForBearer)
            await Scenes.Life.Until(() => IsOver() || Object.IsActive || IsAlone());
        if (!IsOver() && (!Object.IsActive || IsAlone()))
            Return();

        bool IsOver() => !_isOut || _times != time || IsGone;
        bool IsAlone() => bearer.Value != Object.Parent;
    }
}
