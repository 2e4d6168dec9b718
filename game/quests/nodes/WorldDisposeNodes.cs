using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Ends the life of a body that an earlier step has put into the graph's bag.</summary>
public sealed class Q_Node_WORLD_DespawnWorldUnit : QuestNodeSO
{
    string _saveID = "WORLD_UNIT_1";

    public override string Title => "Dispose world unit";

    public override void Execute()
    {
        if (Find<WorldUnit>(_saveID) is not { } worldUnit)
            return;
        Data.Remove(_saveID);
        worldUnit.Dispose();
        ExecuteNext();
    }
}

/// <summary>Base of the steps that take away what has a tag.</summary>
public abstract class TaggedDisposalNode : QuestNodeSO
{
    TagSO _tagSO = null!;

    protected string TagID => _tagSO?.ID ?? "";

    protected abstract void Dispose(SceneObject tagged);

    public sealed override void Execute()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
            Dispose(tagObject.Object);
        ExecuteNext();
    }
}

public sealed class Q_Node_WORLD_DisposeGameObject : TaggedDisposalNode
{
    public override string Title => $"Dispose game object {TagID}";
    protected override void Dispose(SceneObject tagged) => tagged.Destroy();
}

/// <summary>Finds that have the tag themselves.</summary>
public sealed class Q_Node_WORLD_DisposeWorldBonus : TaggedDisposalNode
{
    public override string Title => $"Dispose world bonus {TagID}";
    protected override void Dispose(SceneObject tagged) => tagged.Get<WorldBonus>()?.Dispose();
}

/// <summary>Things on the ground that have the tag themselves.</summary>
public sealed class Q_Node_WORLD_DisposeWorldItem : TaggedDisposalNode
{
    public override string Title => $"Dispose world items {TagID}";
    protected override void Dispose(SceneObject tagged) => tagged.Get<WorldItem>()?.Dispose();
}

/// <summary>Destroys them for good, also what a pool has lent out.</summary>
public sealed class Q_Node_WORLD_DisposeWorldObject : TaggedDisposalNode
{
    public override string Title => $"Dispose world object by tag {TagID}";
    protected override void Dispose(SceneObject tagged) => tagged.Destroy();
}

/// <summary>Ends skills that have the tag themselves, at once.</summary>
public sealed class Q_Node_WORLD_DisposeWorldSkill : TaggedDisposalNode
{
    public override string Title => $"Dispose world skill {TagID}";
    protected override void Dispose(SceneObject tagged) => tagged.Get<WorldSkill>()?.Dispose(instant: true);
}
