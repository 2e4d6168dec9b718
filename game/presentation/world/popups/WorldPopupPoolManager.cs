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
