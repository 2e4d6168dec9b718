using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>How often adverts may come between.</summary>
public sealed class ADS_SO : BaseSO
{
    /// <summary>Seconds, at the least.</summary>
    float _interstitialDelayTime = 300;

    public float InterstitialDelayTime => _interstitialDelayTime;
}

/// <summary>When the last advert came between; kept in the save.</summary>
[Serializable]
public sealed class ADSTimers
{
    public const string ID = "ADSTIMERS";

    DateTime _lastTimeInterstitialADS;

    /// <summary>The one of the loaded save.</summary>
    public static ADSTimers Inctance => GameServices.GetOrCreate<ADSTimers>(ID);

    public DateTime LastTimeInterstitialADS { get => _lastTimeInterstitialADS; set => _lastTimeInterstitialADS = value; }

    public static ADSTimers? Get() => GameServices.Get<ADSTimers>(ID);
    public void Register() => GameServices.Register(this, ID);
}

/// <summary>Tells the scene when it is time for an advert.</summary>
public sealed class ADSTimeHandler : SelfStarter
{
    public SceneEvent OnADSWatchEvent = new();
    ADS_SO _ADS_SO = new();

    public void Invoke() => UpdateInfo();

    public void UpdateInfo()
    {
        var last = ADSTimers.Inctance.LastTimeInterstitialADS;
        GameLog.Log($"Interstitial watch cheking {last}!");
        if ((Time.LocalNow - last).TotalSeconds < _ADS_SO.InterstitialDelayTime)
            return;
        GameLog.Log("Interstitial time!");
        OnADSWatchEvent.Invoke();
    }

    public void ResetTime()
    {
        GameLog.Log("Interstitial reset time!");
        ADSTimers.Inctance.LastTimeInterstitialADS = Time.LocalNow;
    }

    public void ResetTimer() => ResetTime();

    protected override void Begin() => UpdateInfo();
}
