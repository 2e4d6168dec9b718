/*
 * Carries requests and notices between the event bus and the scene's own wires.
 * SecondAdNetworkManager passes each request from the bus to its scene event, and
 * SecondAdNetworkRewardADS holds one request between Show and StartLoading. The other components
 * offer events for the scene to wire up, of which FourthAdNetworkManager raises its own as soon as
 * Init is called.
 */
using ENGINE;

namespace GAME.CORE.SERVICES;

// Places for further advert networks: the scene can carry them, and none of them calls a service.

/// <summary>Asks the second network for a rewarded advert.</summary>
public sealed class EVENT_SecondAdNetwork_ShowRewardAD : GameEvent
{
    public Action<bool>? callbackAction;
}

public sealed class SecondAdNetworkSettingSO : ENGINE.CONTENT.Asset
{
    string _key = "";

    public string Key => _key;
}

/// <summary>Hands requests for a rewarded advert to the scene.</summary>
public sealed class SecondAdNetworkManager : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<EVENT_SecondAdNetwork_ShowRewardAD> OnShowRewardADEvent = new();
    public InitializeType initializeType;
    public SecondAdNetworkSettingSO? secondAdNetworkSettingSO;

    /// <summary>
    /// Listening is bound to WhileActive, so no matching OnDisable takes it back here.
    /// </summary>
    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_SecondAdNetwork_ShowRewardAD>(WhileActive, OnShowRewardADEvent.Invoke);
}

public sealed class SecondAdNetworkRewardADS : SceneComponent
{
    public SceneEvent<EVENT_SecondAdNetwork_ShowRewardAD> OnSuccessEvent = new();
    public SceneEvent<EVENT_SecondAdNetwork_ShowRewardAD> OnFailEvent = new();
    public SceneEvent<EVENT_SecondAdNetwork_ShowRewardAD> OnNeedLoadEvent = new();
    public SceneEvent<EVENT_SecondAdNetwork_ShowRewardAD> OnADStartLoadingEvent = new();
    public SceneEvent<EVENT_SecondAdNetwork_ShowRewardAD> OnADLoadedEvent = new();
    public bool needLoadAD;

    /// <summary>
    /// The request last given to Show. It belongs to the running game and is kept out of the
    /// serialized data.
    /// </summary>
    [NonSerialized] EVENT_SecondAdNetwork_ShowRewardAD? _e;

    /// <summary>
    /// Only remembers the request and raises nothing; a second call replaces the first.
    /// </summary>
    public void Show(EVENT_SecondAdNetwork_ShowRewardAD e) => _e = e;
    /// <summary>
    /// Show has to come first: the "!" only quiets the compiler, and without a request the
    /// listeners are handed null.
    /// </summary>
    public void StartLoading() => OnADStartLoadingEvent.Invoke(_e!);
}

public sealed class ThirdAdNetworkManager : SceneComponent
{
    public SceneEvent OnInitCompleteEvent = new();
}

public sealed class ThirdAdNetwork_RewardADSHandler : SceneComponent
{
    public SceneEvent OnADSLoadedTrueEvent = new();
    public SceneEvent OnADSLoadedFailEvent = new();
    public SceneEvent OnADSNeedLoadEvent = new();
    public SceneEvent OnADSCompleteEvent = new();
}

public sealed class FourthAdNetworkManager : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    public void Init() => OnInitEvent.Invoke();
}

public sealed class FourthAdNetworkRewardADS : SceneComponent
{
    public SceneEvent OnSuccessEvent = new();
    public SceneEvent OnFailEvent = new();
    public SceneEvent OnADSLoadedTrueEvent = new();
    public SceneEvent OnADSLoadedFalseEvent = new();
}
