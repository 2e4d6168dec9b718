namespace GAME.ITEMS.ECONOMY;

[Serializable]
public sealed class PriceStruct;
