/*
 * Lets scene events act on the buffs of one named unit. In direct mode Add and Remove change the
 * unit's buffs first and then raise their event; otherwise they only raise it, and a listener has
 * to do the work. Has answers in direct mode alone.
 */
using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>Gives one unit a buff, takes it away and asks for it, as the scene wants.</summary>
public sealed class WorldBuffDebuffHandler : SceneComponent
{
    public SceneEvent<BuffDebuff> OnAddBuffDebufEvent = new();
    public SceneEvent<BuffDebuff> OnRemoveBuffDebufEvent = new();
    public SceneEvent<BuffDebuff> OnHasBuffDebufTrueEvent = new();
    public SceneEvent OnHasBuffDebufFalseEvent = new();

    /// <summary>Seconds left.</summary>
    public SceneEvent<float> OnBuffDebufTimeLeftEvent = new();
    BuffDebuffSO _buffDebuffSO = null!;

    /// <summary>Without it the events alone say what is wanted.</summary>
    bool _isDirectBuffDebuff;

    /// <summary>The unit is known by this name.</summary>
    UnitSO? _unitSO;

    /// <summary>
    /// Looked up anew at each call, so nothing is kept of a unit that has gone. In direct mode
    /// without a unit, no event is raised.
    /// </summary>
    BuffsDebuffs? BuffsDebuffs => Unit.Get(_unitSO?.ID)?.BuffsDebuffs;

    public void Add()
    {
        var buffDebuff = new BuffDebuff(_buffDebuffSO);
        if (!_isDirectBuffDebuff)
            OnAddBuffDebufEvent.Invoke(buffDebuff);
        else if (BuffsDebuffs is { } buffsDebuffs)
        {
            buffsDebuffs.Add(buffDebuff);
            OnAddBuffDebufEvent.Invoke(buffDebuff);
        }
    }

    public void Remove()
    {
        // The event carries this fresh buff, not the one taken away, and comes even if the unit
        // had none.
        var buffDebuff = new BuffDebuff(_buffDebuffSO);
        if (!_isDirectBuffDebuff)
            OnRemoveBuffDebufEvent.Invoke(buffDebuff);
        else if (BuffsDebuffs is { } buffsDebuffs)
        {
            buffsDebuffs.Remove(_buffDebuffSO);
            OnRemoveBuffDebufEvent.Invoke(buffDebuff);
        }
    }

    public void Has()
    {
        if (!_isDirectBuffDebuff || BuffsDebuffs is not { } buffsDebuffs)
            return;
        if (buffsDebuffs.Get(_buffDebuffSO) is not { } buffDebuff)
        {
            OnHasBuffDebufFalseEvent.Invoke();
            return;
        }
        // The listeners get the unit's own buff here, then its remaining seconds.
        OnHasBuffDebufTrueEvent.Invoke(buffDebuff);
        OnBuffDebufTimeLeftEvent.Invoke(buffDebuff.CurrentDuration);
    }
}
