using ENGINE;

namespace GAME.META;

/// <summary>Opens a board where work hangs: what is on it, what it draws from, and how often it may be asked for more.</summary>
public sealed class META_WORLD_QuestBoard : SceneComponent
{
    public SceneEvent<Structure> OnInvokeEvent = new();
    QuestsSO _questsSO = null!;
    TimedValueSO _timedValueSO = null!;
    QuestsGeneratorsSO _questsGeneratorsSO = null!;

    public void Invoke()
    {
        var data = new Structure();
        data.Set(StructureKey.QUESTS, _questsSO);
        data.Set(StructureKey.TIMEDVALUE, _timedValueSO);
        data.Set(StructureKey.GENERATORS, _questsGeneratorsSO);
        OnInvokeEvent.Invoke(data);
    }
}
