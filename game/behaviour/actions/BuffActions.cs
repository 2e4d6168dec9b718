namespace GAME.BEHAVIOUR.TREE;

/// <summary>Gives the unit buffs.</summary>
public sealed class ACTION_BUFFDEBUFF_AddBuff : InstantAction
{
    List<BuffDebuffSO> _buffsDebuffsSO = [];

    public override string Title => "Add buffs";

    protected override void Act()
    {
        foreach (var buffDebuffSO in _buffsDebuffsSO)
            Unit?.BuffsDebuffs?.Add(buffDebuffSO);
    }
}
