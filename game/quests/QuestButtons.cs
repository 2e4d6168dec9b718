/*
 * Builds the buttons once at the start, then rewrites the text from the same quest list that the
 * clicks change. Nothing else links the two, so a change shows at the next pass, up to 0.2 seconds
 * later.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>A button for each quest of the content, to try them: it gives the quest, or takes it back. Below stands what is to do.</summary>
public sealed class QuestButtons : SceneComponent
{
    QuestsSO _questsSO = null!;
    UnitSO _questGiverSO = null!;
    Button _button = null!;
    Label _text = null!;

    protected override void OnStart()
    {
        foreach (var questSO in Content.All<QuestSO>().Where(quest => quest.Prefab is not null).OrderBy(quest => quest.Name))
        {
            var button = SceneObject.Create(_button, Object)!;
            button.Object.Name = questSO.Name;
            button.Object.GetBelow<Label>()!.Text = questSO.Name.Replace('_', ' ');
            // Each pass has its own questSO, so each button keeps the quest it was made for.
            button.OnClickEvent.Raised += () => GiveOrTake(questSO);
        }
        _ = Tell();
    }

    void GiveOrTake(QuestSO questSO)
    {
        var (quests, giver) = (Quests.Get(_questsSO), new QuestGiver(_questGiverSO));
        if (!quests.Remove(quests.GetQuest(questSO, giver)))
            quests.Add(new Quest(questSO) { QuestGiver = giver });
    }

    async Work Tell()
    {
        // The first pass comes before any wait. A quest that the content no longer has shows only
        // its state.
        for (; ; await WhileExists.Seconds(0.2))
            _text.Text = string.Join("\n\n", Quests.Get(_questsSO).Select(quest => $"<b>{quest.QuestSO?.Title}</b> {quest.QuestState}\n{quest.RuntimeDescription}"));
    }
}
