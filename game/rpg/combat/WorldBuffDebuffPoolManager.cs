using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>Asks for an object that shows a buff and counts its time.</summary>
public sealed class EVENT_SpawnWorldBuffDebuff(
    BuffsDebuffs buffsDebuffs, BuffDebuff buffDebuff, SceneObject parent, Action<WorldBuffDebuff>? callbackAction) : GameEvent
{
    public BuffsDebuffs buffsDebuffs = buffsDebuffs;

    /// <summary>None for the buff's own.</summary>
    public BuffDebuffSO? buffDebuffSO;
    public BuffDebuff buffDebuff = buffDebuff;
    public SceneObject parent = parent;
    public Action<WorldBuffDebuff>? callbackAction = callbackAction;

    public EVENT_SpawnWorldBuffDebuff() : this(null!, null!, null!, null) { }

    /// <summary>For those who ask all the time. Whoever hears it doesn't keep the event.</summary>
    public static void Ask(BuffsDebuffs buffsDebuffs, BuffDebuff buffDebuff, SceneObject parent, Action<WorldBuffDebuff>? callbackAction)
    {
        var asked = Spare<EVENT_SpawnWorldBuffDebuff>.Take();
        (asked.buffsDebuffs, asked.buffDebuff, asked.parent, asked.callbackAction) = (buffsDebuffs, buffDebuff, parent, callbackAction);
        GameEventsSystem.Trigger(asked);
        Spare<EVENT_SpawnWorldBuffDebuff>.GiveBack(asked);
    }
}

/// <summary>Hangs buffs on the bodies of those who have them.</summary>
public sealed class WorldBuffDebuffPoolManager : SpawningPool<BuffDebuffSO, WorldBuffDebuff, EVENT_SpawnWorldBuffDebuff>
{
    /// <summary>For buffs that have no looks of their own.</summary>
    WorldBuffDebuff _template = null!;

    protected override void Spawn(EVENT_SpawnWorldBuffDebuff request)
    {
        if ((request.buffDebuffSO ?? request.buffDebuff.BuffDebuffSO) is not { } asset)
        {
            GameLog.LogError($"WorldBuffDebuffPoolManager: no such buff - {request.buffDebuff.SOID}");
            return;
        }
        var shown = Get(asset);
        shown.Object.SetActive(true);
        shown.Init(request.buffsDebuffs, asset, request.buffDebuff, this);
        var place = shown.Object;
        place.SetParent(request.parent, keepWorldPlace: false);
        (place.LocalPosition, place.LocalRotation, place.LocalScale) = (Vector3.One, Quaternion.Identity, Vector3.One);
        request.callbackAction?.Invoke(shown);
    }

    protected override WorldBuffDebuff GetTemplate(BuffDebuffSO sourceObject) => sourceObject.Template ?? _template;
}
