using ENGINE;

namespace GAME.DEBUG;

/// <summary>Shows the buffs that somebody has, and gives and takes them.</summary>
public sealed class DEBUG_WorldBuffsDebuffs : SceneComponent
{
    public enum BuffDebuffRowActionType { SELECT, REMOVE }

    public sealed class BuffDebuffRow(BuffDebuff buffDebuff, Action<BuffDebuff, BuffDebuffRowActionType> callbackAction)
    {
        public BuffDebuffSO? buffDebuffSO = buffDebuff.BuffDebuffSO;
        [NonSerialized] public BuffDebuff _buffDebuff = buffDebuff;
        public Action<BuffDebuff, BuffDebuffRowActionType> _callbackAction = callbackAction;
    }

    public SceneEvent<BuffDebuff> OnBuffDebuffRowSelectedEvent = new();
    [NonSerialized] BuffsDebuffs? _buffsDebuffs;
    List<BuffDebuffRow> _table = [];

    public List<BuffDebuffRow> Table => _table;

    public void Init(IBuffs buffs)
    {
        _buffsDebuffs = buffs.BuffsDebuffs;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (_buffsDebuffs is null)
            return;
        _table.Clear();
        foreach (var buffDebuff in _buffsDebuffs.Items)
            _table.Add(new(buffDebuff, OnRowSelect));
    }

    public void AddBuffDebuff(BuffDebuffSO buffDebuffSO)
    {
        _buffsDebuffs?.Add(buffDebuffSO);
        UpdateInfo();
    }

    public void RemoveBuffDebuff(BuffDebuffSO buffDebuffSO)
    {
        _buffsDebuffs?.Remove(buffDebuffSO);
        UpdateInfo();
    }

    public void RemoveBuffDebuff(BuffDebuff buffDebuff)
    {
        _buffsDebuffs?.Remove(buffDebuff);
        UpdateInfo();
    }

    public void OnRowSelect(BuffDebuff buffDebuff, BuffDebuffRowActionType action)
    {
        if (action == BuffDebuffRowActionType.REMOVE)
            RemoveBuffDebuff(buffDebuff);
        else if (action == BuffDebuffRowActionType.SELECT)
            OnBuffDebuffRowSelectedEvent.Invoke(buffDebuff);
    }
}
