using ENGINE;

namespace GAME.CORE.STATE;

/// <summary>Lets the scene watch the player's progress flags.</summary>
public sealed class KeyPointListHandler : SelfStarter
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnKeyPointAddEvent = new();
    public SceneEvent OnKeyPointRemoveEvent = new();
    public SceneEvent OnKeyPointHasTrueEvent = new();
    public SceneEvent OnKeyPointHasFalseEvent = new();
    KeyPointListSO _keyPointListSO = null!;

    [NonSerialized] KeyPoints? _keyPoints;

    public void Init()
    {
        Follow();
        OnInitEvent.Invoke();
    }

    /// <summary>Tells whether one flag of the list is set at least.</summary>
    public void UpdateInfo() =>
        (_keyPointListSO.Items.Exists(asset => asset.KeyPointExist()) ? OnKeyPointHasTrueEvent : OnKeyPointHasFalseEvent).Invoke();

    protected override void Begin() => Init();

    protected override void OnEnable()
    {
        Follow();
        PlayerData.OnSaveReplaced += Follow;
    }

    protected override void OnDisable()
    {
        PlayerData.OnSaveReplaced -= Follow;
        Leave();
    }

    void Follow()
    {
        Leave();
        if (!IsLive)
            return;
        _keyPoints = PlayerData.KeyPoints;
        _keyPoints.KeyPointAddedEvent += OnAdded;
        _keyPoints.KeyPointRemovedEvent += OnRemoved;
    }

    void Leave()
    {
        if (_keyPoints is null)
            return;
        _keyPoints.KeyPointAddedEvent -= OnAdded;
        _keyPoints.KeyPointRemovedEvent -= OnRemoved;
        _keyPoints = null;
    }

    void OnAdded(KeyPoint point) => OnKeyPointAddEvent.Invoke();
    void OnRemoved(KeyPoint point) => OnKeyPointRemoveEvent.Invoke();
}
