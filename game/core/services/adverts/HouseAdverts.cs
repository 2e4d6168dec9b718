/*
 * Imitates an advert service on the device: Load waits for the configured seconds and then raises
 * Loaded or LoadFailed, and Show opens a card whose end comes back through End. One ready flag
 * serves all units, so the unit name makes no difference. Each Show uses up the load before it.
 */
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>Our own adverts where no service is to be had: a card that rewards whoever reads it to the end.</summary>
public sealed class HouseAdverts : IAdvertService
{
    /// <summary>A setting: the player wants none.</summary>
    const string OffID = "ADVERTS_OFF";

    bool _isReady, _isLoading;

    public event Action? Initialised;
    public event Action? Loaded;
    public event Action? LoadFailed;
    public event Action? Displayed;
    public event Action? DisplayFailed;
    public event Action? Clicked;
    public event Action? Hidden;
    public event Action? RevenuePaid;
    public event Action? RewardReceived;

    static bool IsOff => PlayerData.Settings.GetValue<bool>(OffID);

    public void Initialise() => Initialised?.Invoke();
    public bool IsReady(string unit) => _isReady && !IsOff;

    public void Load(string unit)
    {
        if (!_isLoading)
            _ = LoadSoon();
    }

    public void Show(string unit)
    {
        _isReady = false;
        if (ServiceSettings.Current.AdvertShowFails || !HouseAdvertCard.Open(() => Clicked?.Invoke(), End))
        {
            DisplayFailed?.Invoke();
            return;
        }
        Displayed?.Invoke();
        RevenuePaid?.Invoke();
    }

    void End(bool isWatched)
    {
        // The reward goes out before Hidden, because RewardADSHandler forgets its showing on
        // Hidden and would ignore a later reward.
        if (isWatched)
            RewardReceived?.Invoke();
        Hidden?.Invoke();
    }

    async Work LoadSoon()
    {
        _isLoading = true;
        try
        {
            await Scenes.Life.RealSeconds(ServiceSettings.Current.AdvertLoadSeconds);
        }
        finally
        {
            // Cleared even when the wait is cancelled, and before the notices, so that a listener
            // can call Load again at once.
            _isLoading = false;
        }
        _isReady = !ServiceSettings.Current.AdvertLoadFails && !IsOff;
        (_isReady ? Loaded : LoadFailed)?.Invoke();
    }
}
