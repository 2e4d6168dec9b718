/*
 * Turns changes in a recipe storage into runs of the graph's children. Init prepares the handlers
 * once and hands Follow the way to find the storage, to subscribe and to unsubscribe; _eventType
 * picks which storage event is heard. Added and removed recipes come in through Tell, while a
 * plain change goes straight to ExecuteNext.
 */
namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Runs its children when a recipe is learned or forgotten, or at any change of what is known.</summary>
public sealed class GB_Node_CRAFT_CraftShemeStorageEvent : GameBehaviourNodeSO
{
    public enum CraftSchemeStorageEventType { ADD, REMOVE, CHANGE }

    CraftSchemeStorageSO _craftSchemeStorageSO = null!;
    CraftSchemeStorageEventType _eventType;

    /// <summary>The blackboard then tells which recipe it was.</summary>
    bool _saveToParameter;
    /// <summary>
    /// Key for the recipe, used by ADD and REMOVE; CHANGE passes no recipe, so nothing is written
    /// for it.
    /// </summary>
    string _saveID = "";

    public override string Title => $"On storage {_eventType}";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        // Kept in a local so that the delegate subscribed below is the same one taken off later.
        var tell = Answer<CraftScheme>(Tell);
        Action change = () => Enter(static node => node.ExecuteNext());
        Follow(
            () => _craftSchemeStorageSO.Storage,
            storage =>
            {
                if (_eventType == CraftSchemeStorageEventType.ADD)
                    storage.OnCraftSchemeAddEvent += tell;
                else if (_eventType == CraftSchemeStorageEventType.REMOVE)
                    storage.OnCraftSchemeRemoveEvent += tell;
                else
                    storage.OnCraftSchemeChangeEvent += change;
            },
            storage =>
            {
                // Takes off all three whatever _eventType is; removing a handler that was not
                // added does nothing.
                storage.OnCraftSchemeAddEvent -= tell;
                storage.OnCraftSchemeRemoveEvent -= tell;
                storage.OnCraftSchemeChangeEvent -= change;
            });
    }

    public override void Execute() { }

    void Tell(CraftScheme scheme)
    {
        // Written before the children run, so that they can read it.
        if (_saveToParameter)
            Data.Set(_saveID, scheme);
        ExecuteNext();
    }
}
