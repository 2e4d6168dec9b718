using ENGINE;

namespace GAME.META;

/// <summary>Offers something from time to time, such as an advert, for as long as it stays.</summary>
public sealed class ADS_Timed_Panel : SceneComponent
{
    const float Stays = -1;

    public SceneEvent OnADSInitEvent = new();

    /// <summary>The offer comes.</summary>
    public SceneEvent OnADSTrueEvent = new();

    /// <summary>The offer goes.</summary>
    public SceneEvent OnADSFalseEvent = new();
    public SceneEvent OnADSClickEvent = new();

    /// <summary>The seconds until it comes.</summary>
    public SceneEvent<float> OnToShowTickEvent = new();

    /// <summary>The seconds until it goes.</summary>
    public SceneEvent<float> OnTickEvent = new();

    /// <summary>How long it stays; -1 is until somebody takes it.</summary>
    float _timeShowing = Stays;
    float _timeToShow;

    [NonSerialized] float _currentTimeToShow, _currentTimeShowing;

    [NonSerialized] bool _stopCounter, _isShowed;

    /// <summary>The first offer doesn't let one wait.</summary>
    public void Init()
    {
        ResetTime();
        _currentTimeToShow = 1;
    }

    public void ResetTime()
    {
        (_currentTimeToShow, _currentTimeShowing) = (_timeToShow, _timeShowing);
        (_stopCounter, _isShowed) = (false, false);
        OnADSFalseEvent.Invoke();
        OnADSInitEvent.Invoke();
    }

    public void OnButtonClick()
    {
        _stopCounter = true;
        OnADSClickEvent.Invoke();
    }

    public void ShowADS()
    {
        _isShowed = true;
        OnADSTrueEvent.Invoke();
    }

    public void HideADS()
    {
        _isShowed = false;
        OnADSFalseEvent.Invoke();
    }

    protected override void OnUpdate()
    {
        if (_stopCounter)
            return;
        _currentTimeToShow -= Time.Delta;
        if (_currentTimeToShow > 0)
        {
            OnToShowTickEvent.Invoke(_currentTimeToShow);
            return;
        }
        if (!_isShowed)
            ShowADS();
        if (_currentTimeShowing == Stays)
            return;
        _currentTimeShowing -= Time.Delta;
        if (_currentTimeShowing <= 0)
            ResetTime();
        else
            OnTickEvent.Invoke(_currentTimeShowing);
    }
}
