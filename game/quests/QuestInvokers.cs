using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Lets the scene give a sign that quests wait for. What a quest spawns gets one with the quest's own.</summary>
public sealed class Quest_ExternalEvent_EventInvoke : SelfStarter
{
    public SceneEvent OnInitEvent = new();

    QuestEventSO? _questEventSO;

    protected override void Begin() => Init(_questEventSO);

    public void Init(QuestEventSO? questEventSO)
    {
        _questEventSO = questEventSO;
        OnInitEvent.Invoke();
    }

    public void InvokeEvent() => InvokeEvent(_questEventSO);
    public void InvokeEvent(QuestEventSO? questEventSO) => GameEventsSystem.Trigger(new EVENT_Quest_ExternalEvent(questEventSO));
    public void Invoke(QuestEventSO? questEventSO) => InvokeEvent(questEventSO);
}

/// <summary>Tells quests that the find on which it sits was taken.</summary>
public sealed class Quest_CollectBonus_EventInvoke : SceneComponent
{
    [NonSerialized] WorldBonusSO? _worldBonusSO;

    public void Init(WorldBonus worldBonus) => _worldBonusSO = worldBonus.WorldBonusSO;
    public void Invoke() => GameEventsSystem.Trigger(new EVENT_Quest_CollectWorldBonus(_worldBonusSO));
}

/// <summary>Tells quests that the thing on which it sits broke.</summary>
public sealed class Quest_DestroyWorldObject_EventInvoke : SceneComponent
{
    [NonSerialized] WorldObjectSO? _worldObjectSO;

    public void Init(WorldObject worldObject) => _worldObjectSO = worldObject.WorldObjectSO;
    public void Invoke() => GameEventsSystem.Trigger(new EVENT_Quest_DestroyWorldObject(_worldObjectSO));
}

/// <summary>Tells quests that a unit was killed.</summary>
public sealed class Quest_KillEnemy_EventInvoke : SceneComponent
{
    public void Invoke(WorldUnit worldUnit)
    {
        if (worldUnit.Unit is { } unit)
            Invoke(unit);
    }

    public void Invoke(Unit unit) => GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(unit));
}
