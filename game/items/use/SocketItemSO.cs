namespace GAME.ITEMS.USE;

/// <summary>Sets one of it into the first free socket of what its owner wears.</summary>
public sealed class USELOGIC_SocketItemSO : UseActionSO
{
    public override bool CanUse(Structure data) => base.CanUse(data) && StackOf(data)!.Storage is not null && Find(data) is not null;

    public override bool Use(Structure data)
    {
        if (StackOf(data) is not { Storage: { } storage } stack || Find(data) is not { } socket)
            return false;
        socket.Item = stack.Item.Copy();
        storage.Subtract(stack, 1);
        foreach (var slot in UnitOf(data)!.Equipment)
            slot.ItemContainer?.Item.Sockets.Recalculate();
        UnitOf(data)!.Equipment.Recalculate();
        return true;
    }

    static Socket? Find(Structure data) => UnitOf(data)?.Equipment.Slots
        .SelectMany(slot => slot.Worn?.Item.Sockets.Items ?? []).FirstOrDefault(socket => socket.IsEmpty);
}
