namespace GAME.BEHAVIOUR.TREE;

/// <summary>Empties the unit's bag.</summary>
public sealed class ACTION_STORAGE_ClearStorage : InstantAction
{
    public override string Title => "Clear unit storage";
    protected override void Act() => Unit?.Storage?.Clear();
}
