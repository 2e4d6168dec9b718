using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Asks for a sound in the world.</summary>
public sealed class EVENT_SpawnWorldSound : GameEvent
{
    public SoundSO soundSO;

    /// <summary>As seen from the parent, where there is one.</summary>
    public Vector3 position;

    /// <summary>Counts where there is no direction.</summary>
    public Quaternion rotation = Quaternion.Identity;
    public Vector3 direction;
    public SceneObject? parent;
    public Action<WorldSound>? callbackAction;

    public EVENT_SpawnWorldSound() => soundSO = null!;

    public EVENT_SpawnWorldSound(SoundSO soundSO, Vector3 position, Quaternion rotation, SceneObject? parent, Action<WorldSound>? callbackAction) =>
        (this.soundSO, this.position, this.rotation, this.parent, this.callbackAction) = (soundSO, position, rotation, parent, callbackAction);

    public EVENT_SpawnWorldSound(SoundSO soundSO, Vector3 position, Vector3 direction, SceneObject? parent, Action<WorldSound>? callbackAction) =>
        (this.soundSO, this.position, this.direction, this.parent, this.callbackAction) = (soundSO, position, direction, parent, callbackAction);

    /// <summary>For those who ask all the time. Whoever hears it doesn't keep the event.</summary>
    public static void Ask(SoundSO soundSO, Vector3 position, Quaternion rotation, Vector3 direction, SceneObject? parent)
    {
        var asked = Spare<EVENT_SpawnWorldSound>.Take();
        (asked.soundSO, asked.position, asked.rotation, asked.direction, asked.parent) = (soundSO, position, rotation, direction, parent);
        GameEventsSystem.Trigger(asked);
        Spare<EVENT_SpawnWorldSound>.GiveBack(asked);
    }
}

/// <summary>Plays the sounds that the world is asked for, all from one template.</summary>
public sealed class SoundPoolManager : SpawningPool<SoundSO, WorldSound, EVENT_SpawnWorldSound>
{
    WorldSound _template = null!;

    protected override void Spawn(EVENT_SpawnWorldSound request)
    {
        if (request.parent is { IsGone: true })
            return;
        var sound = Get(request.soundSO);
        sound.Init(this, request.soundSO);
        var place = sound.Object;
        place.SetActive(true);
        var rotation = PlacedSpawner.Facing(request.direction, request.rotation);
        if (request.parent is not null)
        {
            place.SetParent(request.parent, keepWorldPlace: false);
            (place.LocalPosition, place.LocalRotation) = (request.position, rotation);
        }
        else
            (place.Position, place.Rotation) = (request.position, rotation);
        sound.Play();
        request.callbackAction?.Invoke(sound);
    }

    protected override WorldSound GetTemplate(SoundSO sourceObject) => _template;
    protected override void Reset(WorldSound resultObject) => resultObject.Object.SetParent(Object, keepWorldPlace: false);
}
