using GAME.RPG.UNIT_THOUGHT_SYSTEM;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Remembers one of the unit's thoughts on the blackboard.</summary>
public sealed class ACTION_THOUGHTS_GetRandomThoughts : InstantAction
{
    ThoughtSO _thoughtSO = null!;
    string _saveID = "THOUGHT_TEXT";

    public override string Title => "Get random thughts";
    protected override void Act() => _data.Set(_saveID, _thoughtSO.GetThought());
}
