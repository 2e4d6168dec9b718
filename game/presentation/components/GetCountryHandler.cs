using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Asks for the country that the player's address belongs to.</summary>
public sealed class EVENT_GetCountry : GameEvent
{
    /// <summary>Called once, with an empty name if the country can't be found.</summary>
    public Action<string>? callbackAction;

    /// <summary>One handler answers, however many the scene has.</summary>
    internal bool IsTaken;
}

/// <summary>Finds the player's country with two services of the web.</summary>
public sealed class GetCountryHandler : SceneComponent
{
    public void Invoke() => Invoke(null);
    public void Invoke(Action<string>? callbackAction) => _ = SetCountry(callbackAction);

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_GetCountry>(WhileActive, Answer);

    void Answer(EVENT_GetCountry gameEvent)
    {
        if (gameEvent.IsTaken)
            return;
        gameEvent.IsTaken = true;
        Invoke(gameEvent.callbackAction);
    }

    async Work SetCountry(Action<string>? callbackAction)
    {
        var settings = ServiceSettings.Current;
        var country = await WhileActive.For(CountryLookup.Find(settings.AddressEcho, settings.CountryByAddress));
        callbackAction?.Invoke(country ?? "");
    }
}
