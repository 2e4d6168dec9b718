/*
 * Searches a quest's authored graph for mistakes that raise no error in play, and reports each as
 * a sentence in the given problems. Run first looks at the steps one by one with their direct
 * children, graphs within included; Walk then follows the paths from the root, carrying along
 * whether the place is known. QuestSO.Check starts it only for a quest with a prefab and a title.
 * One instance serves one Run, as _seen is not emptied.
 */
using System.Reflection;
using ENGINE.CONTENT;

namespace GAME.RPG.QUEST;

/// <summary>What goes wrong quietly in a quest: the player would wait for ever, or meet its wolves in the camp.</summary>
sealed class QuestCheck(QuestSO quest, Problems problems)
{
    /// <summary>
    /// A step counts once with the place known and once without, so loops end, yet a step reached
    /// both ways is still judged for the worse one.
    /// </summary>
    readonly HashSet<(QuestNodeSO, bool)> _seen = [];

    public void Run()
    {
        if (!quest.WithAllWithin().Exists(graph => graph.nodes.Exists(step => step.EndsQuest)))
            problems.Add("the quest never ends: let a step say QUESTS_SetQuestState: {questState: COMPLETED}");
        foreach (var step in quest.WithAllWithin().SelectMany(graph => graph.nodes))
        {
            if (step is Q_Node_EVENTS_ExternalEvent { MissingSign: { } sign })
                problems.Add($"nothing ever gives the sign {sign}, so the quest would wait for ever");
            if (FieldsOf(step).Select(field => field.GetValue(step)).OfType<TagSO>().FirstOrDefault(IsNowhere) is { } tag)
                problems.Add($"{NameOf(step)} looks for the tag {tag.ID}, which nothing has");
            // Order among siblings decides: with the end at index 1 and a waiting step at 2 it
            // reports, with the waiting step at 0 it doesn't.
            if (step.childrens.Find(child => child.EndsQuest) is { } end && step.childrens.FindLast(child => child.WaitsForNews) is { } late && step.childrens.IndexOf(end) < step.childrens.IndexOf(late))
                problems.Add($"{NameOf(late)} comes when the quest is over, and hears of nothing");
            if (step is not Q_Node_QUESTS_SavePoint && TextOf(step) is { Length: > 0 } text && !char.IsWhiteSpace(text[^1]) && step.childrens.Find(child => TextOf(child).Length > 0) is { } next)
                problems.Add($"the texts of {NameOf(step)} and {NameOf(next)} run together: a save point between them shows one after the other");
        }
        Walk(quest.rootNode, isPlaced: false);
    }

    /// <summary>A run begins at the root or at any save point, in whichever scene the player is then.</summary>
    void Walk(QuestNodeSO? step, bool isPlaced)
    {
        if (step is null || !_seen.Add((step, isPlaced)))
            return;
        if (step.NeedsPlace && !isPlaced)
            problems.Add($"{NameOf(step)} would happen in any level: ask by LEVELS_IsLevel before it, after each save point");
        // Comes after the test above, so a step can't vouch for itself. A save point sets it back
        // to false for all below.
        isPlaced = step is Q_Node_LEVELS_IsLevel or Q_Node_SCENE_IsScene || (isPlaced && step is not Q_Node_QUESTS_SavePoint);
        Walk(step.Within?.rootNode, isPlaced);
        foreach (var child in step.childrens)
            Walk(child, isPlaced);
    }

    /// <summary>Only steps name it, and none of them gives it to what it brings.</summary>
    static bool IsNowhere(TagSO tag) =>
        Content.UsersOf(tag).All(user => user is QuestNodeSO step && !FieldsOf(step).Exists(field => field.GetValue(step) is List<TagSO> given && given.Contains(tag)));

    /// <summary>The step's own text, whichever quest it would tell of.</summary>
    static string TextOf(QuestNodeSO step) =>
        FieldsOf(step).Find(field => field.FieldType == typeof(LocalizationTextData) && field.Name.StartsWith("_description", StringComparison.Ordinal))
            ?.GetValue(step) is LocalizationTextData text ? text.Text : "";

    static List<FieldInfo> FieldsOf(QuestNodeSO step)
    {
        var fields = new List<FieldInfo>();
        // Reflection leaves out a base type's private fields, hence the climb, one type at a time.
        // The most derived fields come first, and Find takes those.
        for (var type = step.GetType(); type is not null; type = type.BaseType)
            fields.AddRange(type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        return fields;
    }

    static string NameOf(QuestNodeSO step) => step.GetType().Name["Q_Node_".Length..];
}
