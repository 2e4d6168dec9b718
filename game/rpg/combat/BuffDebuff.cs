using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>A buff that somebody has, with numbers of its own. Its time is counted by the world object that shows it.</summary>
[Serializable]
public sealed class BuffDebuff : IStats, IProperty
{
    [field: NonSerialized] public event Action? OnRemoveEvent;

    public readonly string ID = Guid.NewGuid().ToString();
    public readonly string SOID;
    [NonSerialized] BuffDebuffSO? _buffDebuffSO;
    [NonSerialized] Link<WorldBuffDebuff> _worldBuffDebuff;
    readonly Stats _stats;
    readonly Propertys _propertys;
    float _duration;
    float _currentDuration;

    public BuffDebuff(BuffDebuffSO buffDebuffSO)
    {
        (SOID, _buffDebuffSO, _stats, _propertys) = (buffDebuffSO.ID, buffDebuffSO, new(buffDebuffSO.Parameters), new(buffDebuffSO.Propertys));
        Init();
    }

    /// <summary>The same buff for somebody else: its time begins anew.</summary>
    public BuffDebuff(BuffDebuff other)
    {
        (SOID, _buffDebuffSO, _stats, _propertys) = (other.SOID, other._buffDebuffSO, other._stats.Copy(), other._propertys.Copy());
        IsCopy = true;
        Init();
    }

    /// <summary>Nobody else has it in hand.</summary>
    [field: NonSerialized] internal bool IsCopy { get; }

    public BuffDebuffSO? BuffDebuffSO => _buffDebuffSO ??= BuffDebuffSO.Get(SOID);

    /// <summary>What shows it and counts its time, if anything does.</summary>
    public WorldBuffDebuff? WorldBuffDebuff { get => _worldBuffDebuff; set => _worldBuffDebuff = value; }
    public Stats Stats => _stats;
    public Propertys Propertys => _propertys;
    public float Duration => _duration;

    /// <summary>Seconds left.</summary>
    public float CurrentDuration { get => _currentDuration; set => _currentDuration = value; }

    /// <summary>1 when it has just begun, 0 at its end.</summary>
    public float Percent => _duration > 0 ? _currentDuration / _duration : 0;

    /// <summary>Begins its time anew, as long as its numbers say.</summary>
    public void Init() => _duration = _currentDuration = _stats.GetValue(BuffDebuffSO?.DurationParameterSO, BaseParameterValueType.CURRENT_RESULT) ?? 0;

    /// <summary>Draws its numbers anew, for the next who gets it.</summary>
    internal void Renew()
    {
        _stats.Draw(BuffDebuffSO!.Parameters);
        Init();
    }

    /// <summary>Begins anew as another of its kind. Nobody listens to it any more.</summary>
    internal void Become(BuffDebuff other)
    {
        OnRemoveEvent = null;
        _stats.Clear();
        _stats.Add(other._stats);
        _propertys.Become(other._propertys);
        Init();
    }

    public void Recalculate() => Init();
    public void Dispose() => OnRemoveEvent?.Invoke();
    public BuffDebuff Copy() => new(this);
}
