using ENGINE;

namespace GAME.META.GOOGLE;

/// <summary>Marks the object that the game's tables belong to.</summary>
public sealed class GOOGLESHHETS_GameDataHandler : SceneComponent;
