namespace GAME.PRESENTATION.WORLD;

/// <summary>Asks for a text in the world.</summary>
public sealed class EVENT_SpawnWorldPopup(
    WorldPopupSO worldPopupSO, string text, Vector3 position, Quaternion rotation, Action<WorldPopup>? callbackAction) : GameEvent
{
    public WorldPopupSO worldPopupSO = worldPopupSO;
    public string text = text;
    public Vector3 position = position;
    public Quaternion rotation = rotation;
    public Action<WorldPopup>? callbackAction = callbackAction;

    public EVENT_SpawnWorldPopup() : this(null!, "", default, default, null) { }

    /// <summary>For those who ask all the time. Whoever hears it doesn't keep the event.</summary>
    public static void Ask(WorldPopupSO worldPopupSO, string text, Vector3 position, Quaternion rotation)
    {
        var asked = Spare<EVENT_SpawnWorldPopup>.Take();
        (asked.worldPopupSO, asked.text, asked.position, asked.rotation) = (worldPopupSO, text, position, rotation);
        GameEventsSystem.Trigger(asked);
        Spare<EVENT_SpawnWorldPopup>.GiveBack(asked);
    }
}

/// <summary>Shows the texts that the scene is asked for.</summary>
public sealed class WorldPopupPoolManager : SpawningPool<WorldPopupSO, WorldPopup, EVENT_SpawnWorldPopup>
{
    public void SpawnWorldPopup(WorldPopupSO worldPopupSO, string text, Vector3 position, Quaternion rotation, Action<WorldPopup>? callbackAction)
    {
        var popup = Get(worldPopupSO);
        popup.Object.SetActive(true);
        (popup.Object.Position, popup.Object.Rotation) = (position, rotation);
        popup.Init(worldPopupSO, this, text);
        callbackAction?.Invoke(popup);
    }

    protected override void Spawn(EVENT_SpawnWorldPopup request) =>
        SpawnWorldPopup(request.worldPopupSO, request.text, request.position, request.rotation, request.callbackAction);

    protected override WorldPopup GetTemplate(WorldPopupSO sourceObject) => sourceObject.Template;
}
