namespace GAME.BEHAVIOUR.TREE;

/// <summary>Tells the quests that the unit was killed.</summary>
public sealed class ACTION_QUESTS_KillEnemyEvent : InstantAction
{
    public override string Title => "Kill enemy event";

    protected override void Act()
    {
        if (Unit?.Unit is { } killed)
            GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(killed));
    }
}
