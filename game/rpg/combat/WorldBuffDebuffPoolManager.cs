using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>Asks for an object that shows a buff and counts its time.</summary>
public sealed class EVENT_SpawnWorldBuffDebuff(
    BuffsDebuffs buffsDebuffs, BuffDebuff buffDebuff, SceneObject parent, Action<WorldBuffDebuff>? callbackAction) : GameEvent
{
    public readonly BuffsDebuffs buffsDebuffs = buffsDebuffs;

    /// <summary>None for the buff's own.</summary>
    public BuffDebuffSO? buffDebuffSO;
    public readonly BuffDebuff buffDebuff = buffDebuff;
    public readonly SceneObject parent = parent;
    public readonly Action<WorldBuffDebuff>? callbackAction = callbackAction;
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
