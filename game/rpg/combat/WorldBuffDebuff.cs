using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>Shows a buff on whoever has it, and counts its time. Switched off with its body, it rests and the buff stays.</summary>
public sealed class WorldBuffDebuff : Lent<BuffDebuffSO, WorldBuffDebuff>
{
    const float LeastTime = 1e-5f;

    [NonSerialized] BuffsDebuffs? _buffsDebuffs;
    [NonSerialized] BuffDebuff? _buffDebuff;
    [NonSerialized] bool _isTimed;
    [NonSerialized] readonly Action _dispose;

    public WorldBuffDebuff() => _dispose = Dispose;

    public BuffDebuff? BuffDebuff => _buffDebuff;

    public void Init(BuffsDebuffs buffsDebuffs, BuffDebuffSO buffDebuffSO, BuffDebuff? buffDebuff, WorldBuffDebuffPoolManager? pool)
    {
        if (pool is not null)
            Leave(pool, buffDebuffSO);
        Object.Name = buffDebuffSO.ID;
        (_buffsDebuffs, _buffDebuff, _isTimed) = (buffsDebuffs, buffDebuff ?? new(buffDebuffSO), buffDebuffSO.BuffDebuffTimeType == BuffDebuffTimeType.TIMED);
        // Two that counted the same buff would halve its time.
        _buffDebuff.WorldBuffDebuff?.Return();
        _buffDebuff.WorldBuffDebuff = this;
        _buffDebuff.OnRemoveEvent += _dispose;
    }

    /// <summary>Ends the buff, whoever asks for it.</summary>
    public void Dispose()
    {
        if (_buffDebuff is not { } buffDebuff)
            return;
        Return();
        _buffsDebuffs?.Remove(buffDebuff);
    }

    protected override void OnReturn()
    {
        if (_buffDebuff is not { } buffDebuff)
            return;
        buffDebuff.OnRemoveEvent -= _dispose;
        // Another body may show it by now.
        if (buffDebuff.WorldBuffDebuff == this)
            buffDebuff.WorldBuffDebuff = null;
        _buffDebuff = null;
    }

    /// <summary>The buff may outlive the scene.</summary>
    protected override void OnDestroy() => OnReturn();

    protected override void OnUpdate()
    {
        if (_isTimed && _buffDebuff is { } buffDebuff && (buffDebuff.CurrentDuration -= Time.Delta) <= LeastTime)
            Dispose();
    }
}
