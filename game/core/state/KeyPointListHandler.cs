/*
 * Follows the progress flags of the loaded save and passes additions and removals on to the scene.
 * PlayerData.OnSaveReplaced makes it follow the new save's flags when another one is loaded.
 * UpdateInfo stands apart: it answers only when called.
 */
using ENGINE;

namespace GAME.CORE.STATE;

/// <summary>Lets the scene watch the player's progress flags.</summary>
public sealed class KeyPointListHandler : StartingFollower<KeyPoints>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnKeyPointAddEvent = new();
    public SceneEvent OnKeyPointRemoveEvent = new();
    public SceneEvent OnKeyPointHasTrueEvent = new();
    public SceneEvent OnKeyPointHasFalseEvent = new();
    /// <summary>
    /// Only UpdateInfo uses this list. An empty one counts as no flag set and raises
    /// OnKeyPointHasFalseEvent.
    /// </summary>
    KeyPointListSO _keyPointListSO = null!;

    public void Init()
    {
        FollowLoaded();
        OnInitEvent.Invoke();
    }

    /// <summary>Tells whether one flag of the list is set at least.</summary>
    public void UpdateInfo() =>
        (_keyPointListSO.Items.Exists(asset => asset.KeyPointExist()) ? OnKeyPointHasTrueEvent : OnKeyPointHasFalseEvent).Invoke();

    protected override void Begin() => Init();

    protected override void OnEnable()
    {
        // The save may have been replaced while this was disabled and not listening, so the
        // present flags are fetched anew.
        FollowLoaded();
        PlayerData.OnSaveReplaced += FollowLoaded;
    }

    protected override void OnDisable()
    {
        PlayerData.OnSaveReplaced -= FollowLoaded;
        base.OnDisable();
    }

    protected override void Listen(KeyPoints keyPoints)
    {
        keyPoints.KeyPointAddedEvent += OnAdded;
        keyPoints.KeyPointRemovedEvent += OnRemoved;
    }

    protected override void Leave(KeyPoints keyPoints)
    {
        // Has to mirror Listen, or flags that are no longer followed would go on raising scene
        // events.
        keyPoints.KeyPointAddedEvent -= OnAdded;
        keyPoints.KeyPointRemovedEvent -= OnRemoved;
    }

    void FollowLoaded() => Follow(PlayerData.KeyPoints);
    /// <summary>
    /// Raised for a flag outside _keyPointListSO as well.
    /// </summary>
    void OnAdded(KeyPoint point) => OnKeyPointAddEvent.Invoke();
    void OnRemoved(KeyPoint point) => OnKeyPointRemoveEvent.Invoke();
}
