namespace GAME.GOOGLE;

/// <summary>Base of assets that bring tables into the game.</summary>
public abstract class GoogleSheetsLoadDataBase : BaseSO;
