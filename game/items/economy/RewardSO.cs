namespace GAME.ITEMS.ECONOMY;

public sealed class RewardSO : BaseSO;

public sealed class GeneratedReward;
