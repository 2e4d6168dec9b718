using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.ITEMS.USE;

/// <summary>Opens a mystery box: the player gets what chance draws from its table. Whoever lives jumps out.</summary>
public sealed class USELOGIC_OpenBoxSO : UseActionSO
{
    const float Leap = 1.3f;

    /// <summary>Seen where somebody lands.</summary>
    ParticleEffectSO? _particleEffectSO;

    public override bool CanUse(Structure data) => base.CanUse(data) && GatchaSO.GetByItemSO(StackOf(data)!.ItemSO) is not null;

    public override bool Use(Structure data)
    {
        if (StackOf(data) is not { } stack || GatchaSO.GetByItemSO(stack.ItemSO) is not { } table)
            return false;
        stack.Storage?.Subtract(stack, 1);
        var given = new List<RewardData>();
        foreach (var drawn in table.GetRandom())
            Give(drawn, given, UnitOf(data)?.WorldUnit);
        GameEventsSystem.Trigger(new EVENT_OnRewardData(given));
        return true;
    }

    void Give(GatchaData drawn, List<RewardData> given, WorldUnit? opener)
    {
        var amount = drawn.amount.Value;
        switch (drawn.gatchaType)
        {
            case GatchaType.ITEM when drawn.itemSO is { } itemSO:
                RewardsManager.AddGeneratedItem(new(itemSO, amount), given, invoke: true, 1);
                break;
            case GatchaType.ITEM_GROUP when drawn.itemGroupSO?.GetRandom() is { ItemSO: { } itemSO } stack:
                stack.Amount *= amount;
                MetaGameManager.MetaData.AddRewardToStorage(stack);
                given.Add(new(itemSO, itemSO.Icon, stack.Amount, stack, stack.Stats));
                break;
            case GatchaType.SAVED_VALUE when drawn.savedValueSO is { } counter:
                counter.SavedValue.Value += amount;
                given.Add(new(counter, counter.Icon, amount, counter));
                break;
            case GatchaType.UNIT when drawn.unitSO is { } unitSO:
                LetOut(unitSO, amount, given, opener);
                break;
            case GatchaType.UNIT_GROUP when drawn.unitGroupSO?.GetRandom() is { } unitSO:
                LetOut(unitSO, amount, given, opener);
                break;
        }
    }

    void LetOut(UnitSO unitSO, float amount, List<RewardData> given, WorldUnit? opener)
    {
        if (opener?.Object is not { } body)
            return;
        var place = body.Position + FreeWay(body) * Leap;
        for (var i = 0; i < amount; i++)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(unitSO, "", false, place, body.Rotation, null));
        if (_particleEffectSO is not null)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldParticle(_particleEffectSO, null, place, Quaternion.Identity, 0, null));
        given.Add(new(unitSO, unitSO.Icon, amount, unitSO, new Stats(unitSO.BasicParameters)));
    }

    /// <summary>Whoever opens a box before a wall has room beside or behind them.</summary>
    static Vector3 FreeWay(SceneObject body)
    {
        var hits = new PhysicsHit[1];
        return new[] { body.Forward, body.Right, -body.Right }.FirstOrDefault(IsFree, -body.Forward);

        bool IsFree(Vector3 way) => Physics.SweepSphere(body.Position + Vector3.UnitY * 0.5f, 0.3f, way, Leap + 0.3f, hits, LayerMask.Of(0), TriggerMode.IGNORE) == 0;
    }
}
