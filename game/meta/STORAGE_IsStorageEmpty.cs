using ENGINE;

namespace GAME.META;

/// <summary>Says on request whether anything lies in a storage.</summary>
public sealed class STORAGE_IsStorageEmpty : SceneComponent
{
    public SceneEvent IsEmptyTrueEvent = new();
    public SceneEvent IsEmptyFalseEvent = new();
    StorageSO _storageSO = null!;

    /// <summary>One that nobody has opened yet is empty too.</summary>
    public void Invoke() => (Storage.Get(_storageSO.ID) is { Count: > 0 } ? IsEmptyFalseEvent : IsEmptyTrueEvent).Invoke();
}
