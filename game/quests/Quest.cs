using ENGINE;

namespace GAME.RPG.QUEST;

public enum QuestState { RUNNING, READY_FOR_COMPLETE, AWAIT_COMPLETION, FAILED, COMPLETED }

/// <summary>Whoever gave a quest: a unit of some kind, each time another.</summary>
[Serializable]
public sealed class QuestGiver(UnitSO unitSO)
{
    public string ID = Guid.NewGuid().ToString();
    public string SOID = unitSO.ID;

    public override bool Equals(object? other) => other is QuestGiver giver && giver.ID == ID;
    public override int GetHashCode() => ID.GetHashCode();
    public override string ToString() => SOID;
}

/// <summary>A quest that the player has: how far it is, and whatever its steps keep.</summary>
[Serializable]
public sealed class Quest
{
    /// <summary>Its objectives are met; it can be handed in.</summary>
    [field: NonSerialized] public event Action<Quest>? OnReadyForCompleteEvent;
    [field: NonSerialized] public event Action<Quest>? OnCompletedEvent;
    [field: NonSerialized] public event Action<Quest>? OnFailedEvent;

    /// <summary>Some progress, which whoever shows the quest wants to know.</summary>
    [field: NonSerialized] public event Action<Quest>? OnUpdateEvent;

    /// <summary>It leaves a list.</summary>
    [field: NonSerialized] public event Action<Quest>? OnRemoveEvent;

    /// <summary>Raised after the state was set, also to what it was.</summary>
    [field: NonSerialized] public event Action<Quest>? OnStateChangeEvent;

    /// <summary>The same for the lists that hold it, after all others.</summary>
    [field: NonSerialized] public event Action<Quest>? OnInternalStateChangeEvent;

    public string ID;
    public string SOID;
    [NonSerialized] QuestSO? _questSO;
    QuestGiver? _questGiver;
    QuestState _questState;
    Structure _data = new();
    string _lastSavePointGUID = "";

    // Belongs to the saved form.
#pragma warning disable CS0414
    bool _activeQuest = true;
#pragma warning restore CS0414

    [NonSerialized] Lifetime? _waits;

    /// <summary>Without an ID it gets one of its own.</summary>
    public Quest(QuestSO questSO, string ID = "") =>
        (this.ID, SOID, _questSO) = (string.IsNullOrEmpty(ID) ? Guid.NewGuid().ToString() : ID, questSO.ID, questSO);

    /// <summary>None when the content no longer has it.</summary>
    public QuestSO? QuestSO => _questSO?.ID == SOID ? _questSO : _questSO = QuestSO.Get(SOID);
    public QuestGiver? QuestGiver { get => _questGiver; set => _questGiver = value; }
    public QuestState QuestState => _questState;

    /// <summary>Saved with the quest: numbers that were drawn for it, and how far its steps are.</summary>
    public Structure Data => _data;

    /// <summary>Where the next run begins.</summary>
    public string LastSavePointGUID { get => _lastSavePointGUID; set => _lastSavePointGUID = value; }
    public bool IsComplete => _questState is QuestState.FAILED or QuestState.COMPLETED;

    public string Description => GetParametrizedDescription();
    public string RuntimeDescription => GetRuntimeDescription();

    /// <summary>Owns what may still happen after the quest's end. It ends with the scene, with the save, and when the quest is dropped.</summary>
    internal Lifetime Waits => _waits is { IsOver: false } ? _waits : _waits = LifeOfSceneAndSave();

    public static Quest Create(QuestSO questSO, string ID) => new(questSO, ID);

    public void Init() => (_questState, _activeQuest) = (QuestState.RUNNING, true);

    public void SetState(QuestState state)
    {
        PlayerData.IsWorthSaving = true;
        switch (state)
        {
            case QuestState.READY_FOR_COMPLETE: ReadyForComplete(); break;
            case QuestState.FAILED: Fail(); break;
            case QuestState.COMPLETED: Complete(); break;
            default: _questState = state; break;
        }
        OnStateChangeEvent?.Invoke(this);
        OnInternalStateChangeEvent?.Invoke(this);
    }

    public void ReadyForComplete()
    {
        _questState = QuestState.READY_FOR_COMPLETE;
        OnReadyForCompleteEvent?.Invoke(this);
    }

    public void Complete()
    {
        _questState = QuestState.COMPLETED;
        QuestsInfo.Instance.AddCompleted(SOID);
        OnCompletedEvent?.Invoke(this);
    }

    public void Fail()
    {
        _questState = QuestState.FAILED;
        QuestsInfo.Instance.AddFailed(SOID);
        OnFailedEvent?.Invoke(this);
    }

    public void UpdateQuest() => OnUpdateEvent?.Invoke(this);

    /// <summary>Says that it leaves a list; the list takes it out.</summary>
    public void Remove() => OnRemoveEvent?.Invoke(this);

    /// <summary>Back to its first day. Nobody is told.</summary>
    public void Reset()
    {
        _lastSavePointGUID = "";
        _data.Clear();
        Init();
    }

    /// <summary>The full description with the quest's own numbers.</summary>
    public string GetParametrizedDescription() => QuestSO?.GetQuestDescriptionWithParameters(this) ?? "";

    /// <summary>What is to do now, as the steps tell it.</summary>
    public string GetRuntimeDescription() => QuestSO?.DescriptionType switch
    {
        QuestSO.QuestDescriptionVisibilityType.FULL => QuestSO.GetQuestFullDescription(this),
        QuestSO.QuestDescriptionVisibilityType.FROM_SAVE_POINT => QuestSO.GetQuestDescriptionFromSavePoint(this),
        QuestSO.QuestDescriptionVisibilityType.TO_SAVE_POINT => QuestSO.GetQuestDescriptionToSavePoint(this),
        _ => "",
    };

    static Lifetime LifeOfSceneAndSave()
    {
        var life = Scenes.Life.Child();
        PlayerData.OnSaveReplaced += life.End;
        life.OnEnd(() => PlayerData.OnSaveReplaced -= life.End);
        return life;
    }
}
