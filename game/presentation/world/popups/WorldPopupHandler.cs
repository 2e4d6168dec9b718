using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Lets the scene show texts in the world, by itself where this object is.</summary>
public sealed class WorldPopupHandler : SceneComponent
{
    public SceneEvent<WorldPopup> OnPopupSpawnedEvent = new();
    WorldPopupSO _worldPopupSO = null!;
    LocalizationTextData _textData = new();

    public void Invoke() => Invoke(_textData.Text);
    public void Invoke(string text) => Invoke(text, Object.Position, Object.Rotation);
    public void Invoke(string text, Vector3 position, Quaternion rotation) => Invoke(_worldPopupSO, text, position, rotation);

    public void Invoke(WorldPopupSO worldPopupSO, string text, Vector3 position, Quaternion rotation) =>
        GameEventsSystem.Trigger(new EVENT_SpawnWorldPopup(worldPopupSO, text, position, rotation, OnPopupSpawnedEvent.Invoke));
}
