/*
 * Turns the scene's calls into requests to the advert service and the service's notices back into
 * scene events. The notices reach every enabled handler, so _isShowing marks the one whose ShowADS
 * began the showing. A showing ends with a failure, a reward or the closing of the advert,
 * whichever comes first, and that clears the mark.
 */
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>
/// Loads and shows a rewarded advert when the scene asks. Whether one is there concerns every handler; how the
/// showing went only the one that began it.
/// </summary>
public sealed class RewardADSHandler : SceneComponent
{
    public SceneEvent OnNeedLoadEvent = new();
    public SceneEvent OnBeforeLoadEvent = new();
    public SceneEvent OnLoadedEvent = new();
    public SceneEvent OnLoadFailEvent = new();
    public SceneEvent OnShowCompleteEvent = new();
    public SceneEvent OnShowFailEvent = new();

    /// <summary>
    /// Kept so that OnDisable unsubscribes from the very object OnEnable subscribed to, even if
    /// Adverts.Service has been replaced in between.
    /// </summary>
    [NonSerialized] IAdvertService? _service;
    [NonSerialized] bool _isShowing;

    static string Unit => ServiceSettings.Current.AdvertUnit;

    public void LoadADS()
    {
        GameLog.Log("Before ADS to load");
        OnBeforeLoadEvent.Invoke();
        Adverts.Service.Load(Unit);
    }

    public void ShowADS()
    {
        if (Adverts.Service.IsReady(Unit))
        {
            GameLog.Log("Show ADS");
            // Set before Show, since a service may raise DisplayFailed within that call, as
            // HouseAdverts does.
            _isShowing = true;
            Adverts.Service.Show(Unit);
        }
        else
        {
            GameLog.Log("Need ADS to load");
            OnNeedLoadEvent.Invoke();
        }
    }

    protected override void OnEnable()
    {
        _service = Adverts.Service;
        _service.Loaded += Loaded;
        _service.LoadFailed += LoadFailed;
        _service.DisplayFailed += DisplayFailed;
        _service.Hidden += Hidden;
        _service.RewardReceived += RewardReceived;
    }

    protected override void OnDisable()
    {
        _service!.Loaded -= Loaded;
        _service.LoadFailed -= LoadFailed;
        _service.DisplayFailed -= DisplayFailed;
        _service.Hidden -= Hidden;
        _service.RewardReceived -= RewardReceived;
        _isShowing = false;
    }

    void Loaded()
    {
        GameLog.Log("ADS is success loaded");
        OnLoadedEvent.Invoke();
    }

    void LoadFailed()
    {
        GameLog.Log("ADS is fail to loaded");
        OnLoadFailEvent.Invoke();
    }

    void DisplayFailed()
    {
        if (!_isShowing)
            return;
        _isShowing = false;
        OnShowFailEvent.Invoke();
    }

    /// <summary>
    /// Closing without a reward raises no scene event. After a reward the mark is already cleared,
    /// and this changes nothing.
    /// </summary>
    void Hidden() => _isShowing = false;

    void RewardReceived()
    {
        if (!_isShowing)
            return;
        // Cleared before the event, so that a listener can begin the next showing without having
        // its mark wiped.
        _isShowing = false;
        GameLog.Log("ADS showed successful");
        OnShowCompleteEvent.Invoke();
    }
}
