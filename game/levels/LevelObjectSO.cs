namespace GAME.LEVELS;

public sealed class LevelObjectSO : BaseSO;

public sealed class LevelObjectGroupSO : BaseSO;
