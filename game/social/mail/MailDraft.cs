namespace GAME.NET;

/// <summary>
/// The things of a letter that is being written. They have left the bag and lie in a storage of the save, so that a game that was killed
/// has them. Whatever shows them asks here before it hands one over.
/// </summary>
public static class MailDraft
{
    const string Key = "MAIL_DRAFT";

    static Storage Things => Storage.Get(Key) ?? new(Key, int.MaxValue, register: true);

    /// <summary>Takes a stack out of the bag. What it gives stands for it from then on; none where it has left the bag meanwhile.</summary>
    public static ItemContainer? Put(ItemContainer stack)
    {
        if (Units.Instance.CurrentUnit?.Storage is not { } bag || !bag.Items.Contains(stack))
            return null;
        var copy = stack.Copy();
        bag.Subtract(stack);
        Things.AddSeparate(copy);
        return copy;
    }

    public static bool Has(ItemContainer stack) => Find(stack) is not null;

    /// <summary>False where it lies here no more: somebody has it already.</summary>
    public static bool Remove(ItemContainer stack)
    {
        if (Find(stack) is not { } held)
            return false;
        Things.RemoveExactItemContainer(held);
        return true;
    }

    /// <summary>A letter didn't go, and waits for another try.</summary>
    public static void Return(ItemContainer stack) => Things.AddSeparate(stack);

    /// <summary>The letter is not written after all.</summary>
    public static void GiveBack()
    {
        if (Units.Instance.CurrentUnit is null)
            return;
        foreach (var stack in Things.Items)
        {
            Things.RemoveExactItemContainer(stack);
            MetaGameManager.MetaData.AddRewardToStorage(stack);
        }
    }

    static ItemContainer? Find(ItemContainer stack) => Things.Items.Find(stack.isSame);
}
