using System.Globalization;
using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>An objective: it counts events in the quest's bag, and goes on a second after there were enough.</summary>
public abstract class CountingNode<TEvent>(string amountParameterID, string saveID) : QuestNodeSO where TEvent : GameEvent
{
    /// <summary>How many are wanted lies in the quest's bag, where whoever spawns them has written it.</summary>
    bool _amountFromParameter;
    string _amountParameterID = amountParameterID;

    /// <summary>Each run counts anew.</summary>
    bool _runtimeOnly;

    /// <summary>{0} is how many are wanted, {1} how many there were.</summary>
    LocalizationTextData _description = new();

    /// <summary>Two objectives of a quest share their count unless this differs.</summary>
    string _saveID = saveID;
    ModeType _modeType;

    [NonSerialized] Lifetime? _counting;
    [NonSerialized] bool _executed;

    public override bool WaitsForNews => true;
    protected string SaveID => _saveID;

    /// <summary>1 where the event counts, else 0.</summary>
    protected abstract int Worth(TEvent gameEvent);

    /// <summary>How many are wanted where nothing else says so. Asked on the authored step too, so nothing is written.</summary>
    protected abstract int Wanted(Quest quest);

    /// <summary>Somebody else may change how many this run wants, though no parameter holds it.</summary>
    protected virtual bool CanChange => true;

    /// <summary>Goes on counting, although each run counts anew.</summary>
    protected virtual bool KeepsCount => false;

    /// <summary>Listens to whatever else concerns it while it counts.</summary>
    protected virtual void ListenMore(Lifetime counting) { }

    /// <summary>What the trace says of an event.</summary>
    protected abstract string Trace(TEvent gameEvent);

    public int GetAmount(Quest quest) =>
        _amountFromParameter ? quest.Data.Get<int>(_amountParameterID)
        : quest.Data.Contain(ChangedID) ? quest.Data.Get<int>(ChangedID)
        : Wanted(quest);

    public float GetCurrentAmount(Quest? quest = null) => (quest ?? Quest).Data.Get<float>(_saveID);

    public override string GetDescription(Quest quest) => _description.Text
        .Replace("{0}", GetAmount(quest).ToString(CultureInfo.InvariantCulture))
        .Replace("{1}", GetCurrentAmount(quest).ToString(CultureInfo.InvariantCulture));

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        _executed = false;
        Quest.Data.Remove(ChangedID);
        if (!_runtimeOnly || KeepsCount)
            return;
        Quest.Data.Set(_saveID, 0f);
        Quest.UpdateQuest();
    }

    public override void Execute()
    {
        if (_counting is not { IsOver: false })
        {
            _counting = Life.Child();
            GameEventsSystem.Listen<TEvent>(_counting, new(Answer<TEvent>(Count)));
            ListenMore(_counting);
        }
        Quest.UpdateQuest();
        CheckConditions();
    }

    /// <summary>Makes the quest want more, or fewer.</summary>
    protected void ChangeAmount(MathOperationType operation, int count)
    {
        var amount = MathUtils.MathOperation(operation, GetAmount(Quest), count);
        if (_amountFromParameter)
            Quest.Data.Set(_amountParameterID, amount);
        else if (CanChange)
            Quest.Data.Set(ChangedID, amount);
        Quest.UpdateQuest();
    }

    /// <summary>What this run wants instead, for as long as it lasts.</summary>
    string ChangedID => $"{_saveID}_CHANGED";

    void Count(TEvent gameEvent)
    {
        var worth = Worth(gameEvent);
        Quest.Data.Set(_saveID, GetCurrentAmount() + worth);
        PlayerData.IsWorthSaving |= worth > 0;
        Quest.UpdateQuest();
        CheckConditions();
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Quest ({Quest.ID}) node ({Number}): {Trace(gameEvent)}");
    }

    /// <summary>Looks in a second whether there were enough by then.</summary>
    void CheckConditions() => After(1, _ =>
    {
        if (_executed || GetCurrentAmount() < GetAmount(Quest))
            return;
        _executed = true;
        _counting?.End();
        ExecuteNext();
    });
}
