using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>The card of a house advert: stands over everything for some seconds, or until it is closed.</summary>
public sealed class HouseAdvertCard : SceneComponent
{
    public static bool Open(Action? clicked, Action<bool> end) => false;
}
