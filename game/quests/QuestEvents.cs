using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>Asks the managers of a list to add a quest, given as it is or by its asset and giver. Without a list it goes to all.</summary>
public sealed class EVENT_Quest_Add : GameEvent
{
    public readonly QuestSO? questSO;
    public readonly QuestGiver? questGiver;
    public readonly QuestsSO? questList;
    public readonly Quest? quest;

    public EVENT_Quest_Add(Quest quest, QuestsSO? questsSO) => (this.quest, questList) = (quest, questsSO);
    public EVENT_Quest_Add(QuestSO questSO, QuestGiver? questGiver, QuestsSO? questsSO) => (this.questSO, this.questGiver, questList) = (questSO, questGiver, questsSO);
}

/// <summary>The same to remove one. Its state stays as it is.</summary>
public sealed class EVENT_Quest_Remove : GameEvent
{
    public readonly QuestSO? questSO;
    public readonly QuestGiver? questGiver;
    public readonly QuestsSO? questList;
    public readonly Quest? quest;

    public EVENT_Quest_Remove(Quest quest, QuestsSO? questsSO) => (this.quest, questList) = (quest, questsSO);
    public EVENT_Quest_Remove(QuestSO questSO, QuestGiver? questGiver, QuestsSO? questsSO) => (this.questSO, this.questGiver, questList) = (questSO, questGiver, questsSO);
}

/// <summary>The player has turned to a quest in the book.</summary>
public sealed class EVENT_Quest_Chosen(Quest quest) : GameEvent
{
    public readonly Quest quest = quest;
}

/// <summary>A sign from the world that a quest may wait for.</summary>
public sealed class QuestEventSO : BaseSO, IUsed
{
    public void Invoke() => GameEventsSystem.Trigger(new EVENT_Quest_ExternalEvent(this));
}

public sealed class EVENT_Quest_ExternalEvent(QuestEventSO? questEventSO) : GameEvent
{
    public readonly QuestEventSO? questEventSO = questEventSO;
}

/// <summary>An enemy was killed.</summary>
public sealed class EVENT_Quest_KillEnemy(Unit unit) : GameEvent
{
    public readonly Unit unit = unit;
}

/// <summary>Running objectives are to want more kills, or fewer.</summary>
public sealed class EVENT_Quest_KillEnemyCountUpdate(int count, MathOperationType operationType) : GameEvent
{
    public readonly int count = count;
    public readonly MathOperationType operationType = operationType;
}

/// <summary>Somebody took a find.</summary>
public sealed class EVENT_Quest_CollectWorldBonus(WorldBonusSO? worldBonusSO) : GameEvent
{
    public readonly WorldBonusSO? worldBonusSO = worldBonusSO;
}

/// <summary>A thing broke.</summary>
public sealed class EVENT_Quest_DestroyWorldObject(WorldObjectSO? worldObjectSO) : GameEvent
{
    public readonly WorldObjectSO? worldObjectSO = worldObjectSO;
}

/// <summary>Running objectives are to want more things broken, or fewer.</summary>
public sealed class EVENT_Quest_DestroyWorldObjectCountUpdate(int count, MathOperationType operationType) : GameEvent
{
    public readonly int count = count;
    public readonly MathOperationType operationType = operationType;
}
