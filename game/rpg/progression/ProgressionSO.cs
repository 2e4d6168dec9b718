namespace GAME.RPG.PROGRESSION;

public sealed class ProgressionSO : LocalizationSO;
