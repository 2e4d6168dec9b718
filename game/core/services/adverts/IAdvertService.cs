namespace GAME.CORE.SERVICES;

/// <summary>A service that shows adverts which reward whoever watches them to the end. Its notices come on the main thread.</summary>
public interface IAdvertService
{
    event Action? Initialised;
    event Action? Loaded;
    event Action? LoadFailed;
    event Action? Displayed;
    event Action? DisplayFailed;
    event Action? Clicked;
    event Action? Hidden;
    event Action? RevenuePaid;
    event Action? RewardReceived;

    void Initialise();
    bool IsReady(string unit);
    void Load(string unit);
    void Show(string unit);
}

/// <summary>The advert service in use.</summary>
public static class Adverts
{
    static IAdvertService? _service;

    static Adverts() => ENGINE.World.Resetting += () => _service = null;

    public static IAdvertService Service { get => _service ??= new HouseAdverts(); set => _service = value; }
}
