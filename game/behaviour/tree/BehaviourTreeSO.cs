namespace GAME.BEHAVIOUR.TREE;

public sealed class BehaviourTreeSO : BaseSO;
