/*
 * Turns a request for a unit into a body that shows it. The request carries either a unit or a
 * kind with an ID, besides the position, a callback and an optional template. Both CreateWorldUnit
 * methods build such a request and pass it to Spawn, which settles the kind, takes a body,
 * initialises it and gives it out, in that order.
 */
namespace GAME.RPG.UNIT;

/// <summary>Asks for a body: for a unit that there is, or for one of a kind.</summary>
public sealed class EVENT_SpawnWorldUnit : GameEvent
{
    public readonly UnitSO? unitSO;
    public readonly Unit? unit;

    /// <summary>A unit known by it is shown; without one a new unit is made.</summary>
    public readonly string ID = "";
    public readonly bool register;
    public readonly Vector3 position;
    public readonly Quaternion rotation;
    public readonly WorldUnit? templateOverride;
    public readonly Action<WorldUnit>? callbackAction;

    public EVENT_SpawnWorldUnit(UnitSO? unitSO, string ID, bool register, Vector3 position, Action<WorldUnit>? callback, WorldUnit? templateOverride = null)
        : this(unitSO, ID, register, position, default, callback, templateOverride) { }

    public EVENT_SpawnWorldUnit(
        UnitSO? unitSO, string ID, bool register, Vector3 position, Quaternion rotation, Action<WorldUnit>? callback, WorldUnit? templateOverride = null) =>
        (this.unitSO, this.ID, this.register, this.position, this.rotation, callbackAction, this.templateOverride) =
        (unitSO, ID, register, position, rotation, callback, templateOverride);

    /// <summary>
    /// Leaves unitSO null and ID empty, so Spawn goes by the unit alone.
    /// </summary>
    public EVENT_SpawnWorldUnit(Unit unit, Vector3 position, Quaternion rotation, Action<WorldUnit>? callback, WorldUnit? templateOverride = null) =>
        (this.unit, this.position, this.rotation, callbackAction, this.templateOverride) = (unit, position, rotation, callback, templateOverride);
}

/// <summary>Gives units their bodies.</summary>
public sealed class WorldUnitPoolManager : BodyPool<UnitSO, WorldUnit, EVENT_SpawnWorldUnit>
{
    public void CreateWorldUnit(UnitSO unitSO, string ID, bool register, Vector3 position, Quaternion rotation, Action<WorldUnit>? callback) =>
        Spawn(new(unitSO, ID, register, position, rotation, callback));

    public void CreateWorldUnit(Unit unit, Vector3 position, Quaternion rotation, Action<WorldUnit>? callback) =>
        Spawn(new(unit, position, rotation, callback));

    protected override void Spawn(EVENT_SpawnWorldUnit request)
    {
        // Somebody known comes in a body of their own kind, whatever was asked for.
        var known = request.unit ?? Unit.Get(request.ID);
        // A known unit's kind decides even when it is null: the request's unitSO is then not tried
        // and the spawn fails. The test stands before Take, so a failed request takes no body and
        // its callback isn't called.
        if ((known is null ? request.unitSO : known.UnitSO) is not { } kind)
        {
            GameLog.LogError($"WorldUnitPoolManager: no such unit - {known?.SOID ?? request.ID}");
            return;
        }
        var body = Take(kind, request.templateOverride, request.position, request.rotation);
        if (known is not null)
            body.Init(this, known);
        else
            body.Init(this, kind, request.ID, request.register);
        // Comes after Init, so that the callback is handed over only once the body has its unit.
        Give(body, request.callbackAction);
    }
}
