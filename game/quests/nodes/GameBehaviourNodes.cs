namespace GAME.RPG.QUEST;

/// <summary>Puts values of this run on the blackboard of a game-flow graph.</summary>
public sealed class Q_Node_GAMEBEHAVIOUR_ParametersSend : QuestNodeSO
{
    /// <summary>On the runner of that graph.</summary>
    TagSO _tag_GB_SO = null!;
    List<KeyToKey> _keyToKeyExchnage = [];

    public override string Title => "Game behaviour parameter send";

    public override void Execute()
    {
        if (_tag_GB_SO.FindFirstOneOfType<BEHAVIOUR.GAMEFLOW.GameBehaviourTree>()?.Data is not { } blackboard)
        {
            GameLog.LogError($"Q_Node_GAMEBEHAVIOUR_ParametersSend: {_tag_GB_SO.ID} - not found GameBehavior!");
            return;
        }
        foreach (var pair in _keyToKeyExchnage)
            blackboard.Set(pair.KeyTo, Data.Get(pair.KeyFrom));
        ExecuteNext();
    }
}
