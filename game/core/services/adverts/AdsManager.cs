/*
 * Starts the advert service and passes its completion on to the scene, while a separate component
 * relays that a load begins.
 */
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>Starts the advert service.</summary>
public sealed class AdsManager : SceneComponent
{
    public SceneEvent OnInitCompleteEvent = new();

    [NonSerialized] IAdvertService? _service;

    public void Init()
    {
        // Without this, a second Init would leave two subscriptions and announce one completion
        // twice.
        Leave();
        _service = Adverts.Service;
        // Comes before the start, so that a completion raised within Initialise is heard too.
        _service.Initialised += Complete;
        _service.Initialise();
    }

    protected override void OnDestroy() => Leave();

    void Complete() => OnInitCompleteEvent.Invoke();

    void Leave()
    {
        if (_service is not null)
            _service.Initialised -= Complete;
    }
}

/// <summary>Tells the scene that an advert is about to be loaded.</summary>
public sealed class LoadADSHandler : SceneComponent
{
    public enum ADType { NONE = 0, INTERSTITIAL = 1, BANNER = 2, REWARDED = 4, MREC = 8 }

    public SceneEvent OnAdBeginLoaded = new();
    public SceneEvent OnAdCompleteLoaded = new();
    public ADType adType;

    public void Invoke() => OnAdBeginLoaded.Invoke();
}
