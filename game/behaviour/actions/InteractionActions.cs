using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Base of the actions that take what lies near the unit.</summary>
public abstract class TakeAction<T> : InstantAction where T : SceneComponent
{
    /// <summary>How near.</summary>
    StatsGetter _statsGetter = new();
    TriggerMode _queryTrigger;
    LayerMask _layerMask;
    protected ModeType _modeType;

    [NonSerialized] readonly Collider[] _found = new Collider[10];

    protected abstract void Take(T thing, WorldUnit unit);

    protected override void Act()
    {
        if (Unit is not { } unit)
            return;
        var count = GamePhysics.CheckOverlapSphereCast(unit.Object.Position, _statsGetter.GetValue(unit), _layerMask, _found, _queryTrigger);
        for (var i = 0; i < count; i++)
            if (_found[i].Object.Get<T>() is { } thing)
                Take(thing, unit);
    }
}

/// <summary>Takes things that lie near. What the bag doesn't hold waits in the ground storage; what that doesn't hold either lies down again.</summary>
public sealed class ACTION_INTERACTION_WotldItemInteraction : TakeAction<WorldItem>
{
    /// <summary>The ground storage; without one the player's.</summary>
    StorageSO? _storageSO;

    public override string Title => "World item interaction";

    protected override void Take(WorldItem thing, WorldUnit unit)
    {
        // Whoever wanted it may have fallen before it arrives.
        if (thing is not { IsOut: true, ItemContainer: { } carried } || unit.Storage is not { } bag)
            return;
        var taken = carried.Copy();
        thing.Interact(unit.Object, arrived => Keep(bag, taken, arrived.Object.Position));
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"ITEM: {taken.SOID} - {taken.Amount}");
    }

    void Keep(Storage bag, ItemContainer taken, Vector3 place)
    {
        var left = bag.Add(taken);
        if (left > 0)
            left = MetaGame.LeaveIn(GroundOf(bag), taken, left);
        if (left <= 0)
            return;
        GameLog.Log($"No room for {left} of {taken.SOID}");
        GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(new(taken, left), place));
    }

    Storage? GroundOf(Storage bag) =>
        _storageSO?.GetStorage() ?? (bag == Units.Instance.CurrentUnit?.Storage ? MetaGameManager.MetaData.GroundStorage : null);
}

/// <summary>Takes pickups that lie near.</summary>
public sealed class ACTION_INTERACTION_WorldBonusInteraction : TakeAction<WorldBonus>
{
    public override string Title => "World bonus interaction";

    protected override void Take(WorldBonus thing, WorldUnit unit)
    {
        if (!thing.IsOut)
            return;
        thing.Interact(unit);
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"ITEM: {thing.WorldBonusSO?.ID}");
    }
}
