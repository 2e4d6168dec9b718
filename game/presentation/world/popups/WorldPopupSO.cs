namespace GAME.PRESENTATION.WORLD;

/// <summary>A kind of short text in the world, such as the numbers of a hit.</summary>
public sealed class WorldPopupSO : TemplateSO<WorldPopup>;
