using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>
/// What a thing of the game looks like in the world. A pool lends it for one life: from its first Init to its disposal,
/// which happens once, whoever asks for it.
/// </summary>
public abstract class PooledBody<Tsource, Tself> : SceneComponent, ISpawned<Tself> where Tsource : BaseSO where Tself : PooledBody<Tsource, Tself>
{
    [NonSerialized] DictionaryPool<Tsource, Tself>? _lender;
    [NonSerialized] Tsource? _source;
    [NonSerialized] Link<BodySpawner<Tself>> _maker;
    [NonSerialized] bool _isOut;

    protected DictionaryPool<Tsource, Tself>? Lender => _lender;
    public BodySpawner<Tself>? Maker { get => _maker; set => _maker = value; }

    /// <summary>Has begun its life and not ended it.</summary>
    public bool IsOut => _isOut;

    /// <summary>Ends this life: whoever made the body hears of it, then the body itself, then it goes back to its pool.</summary>
    public void Dispose() => End(tellMaker: true);

    /// <summary>The same after some seconds of game time, unless the life ends before.</summary>
    public void Dispose(float duration) => _ = DisposeLater(duration);

    /// <summary>Ends this life and leaves its maker out.</summary>
    protected void DisposeAlone() => End(tellMaker: false);

    /// <summary>Begins a life; a body that stands in the scene has no pool.</summary>
    protected void Begin(DictionaryPool<Tsource, Tself>? lender, Tsource? source) => (_lender, _source, _isOut) = (lender, source, true);

    /// <summary>The last thing before the body goes back.</summary>
    protected abstract void OnDispose();

    void End(bool tellMaker)
    {
        if (!_isOut)
            return;
        _isOut = false;
        var maker = tellMaker ? Maker : null;
        try
        {
            maker?.OnDisposeEvent.Invoke((Tself)this);
            OnDispose();
        }
        finally
        {
            Maker = null;
            _lender?.Return(_source, (Tself)this);
        }
    }

    async Work DisposeLater(float duration)
    {
        await WhileExists.Seconds(duration);
        Dispose();
    }
}
