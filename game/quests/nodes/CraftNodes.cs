namespace GAME.RPG.QUEST;

/// <summary>Lets all recipes of a book be forgotten.</summary>
public sealed class Q_Node_CRAFT_ClearAllRecipes : QuestNodeSO
{
    CraftSchemeStorageSO _craftSchemeStorageSO = null!;

    public override string Title => "Clear all craft schemes";

    public override void Execute()
    {
        CraftSchemeStorage.GetStorage(_craftSchemeStorageSO)?.Clear();
        ExecuteNext();
    }
}
