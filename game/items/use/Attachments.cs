namespace GAME.ITEMS.USE;

/// <summary>
/// What fits into the sockets of weapons and armour: things made for that, of the types that the one in question takes,
/// and of each type only one.
/// </summary>
public sealed class Attachments
{
    /// <summary>Marks weapons, and what is made for them; the same for armour.</summary>
    PropertySO? _weapon, _forWeapons, _armor, _forArmor;
    List<PropertySO> _types;

    public Attachments(PropertySO? weapon, PropertySO? forWeapons, PropertySO? armor, PropertySO? forArmor, List<PropertySO> types) =>
        (_weapon, _forWeapons, _armor, _forArmor, _types) = (weapon, forWeapons, armor, forArmor, types);

    /// <summary>What marks the things that are made for this one; none for what is neither weapon nor armour.</summary>
    public PropertySO? KindFor(ItemContainer host) => host.HasProperty(_armor) ? _forArmor : host.HasProperty(_weapon) ? _forWeapons : null;

    public List<PropertySO> TypesOf(ItemContainer host) =>
        [.. host.Item.Propertys.Items.Select(static property => property.PropertySO).OfType<PropertySO>().Where(_types.Contains)];

    /// <summary>Whether another one may go into it now.</summary>
    public bool Fits(ItemContainer attachment, ItemContainer host)
    {
        if (KindFor(host) is not { } kind || !attachment.HasProperty(kind) || attachment.HasProperty(_weapon) || attachment.HasProperty(_armor))
            return false;
        return attachment.HasOneOfPropertys(TypesOf(host)) && !host.Item.Sockets.Items.Exists(socket => !socket.IsEmpty && SharesType(socket.Item!, attachment, kind));
    }

    /// <summary>One of the stack goes into an empty socket.</summary>
    public bool Put(ItemContainer attachment, ItemContainer host, Socket socket)
    {
        if (!socket.IsEmpty || attachment.Storage is not { } bag || !Fits(attachment, host))
            return false;
        var taken = attachment.Item.Copy();
        if (bag.Subtract(attachment, 1) > 0)
            return false;
        socket.Item = taken;
        host.Item.Sockets.Recalculate();
        return true;
    }

    /// <summary>It goes into the bag, or where all goes that has no room there.</summary>
    public static bool TakeOut(ItemContainer host, Socket socket, Storage bag, Storage? ground)
    {
        if (socket.IsEmpty)
            return false;
        var taken = new ItemContainer(socket.Item!, 1);
        if (bag.Add(taken) is var left and > 0 && MetaGame.LeaveIn(ground, taken, left) > 0)
            return false;
        socket.Item = null;
        host.Item.Sockets.Recalculate();
        return true;
    }

    /// <summary>For what is about to be used up: whatever was set into it goes back to the player.</summary>
    public static void SaveFrom(ItemContainer host)
    {
        foreach (var socket in host.Item.Sockets.Items.Where(static socket => !socket.IsEmpty))
        {
            MetaGameManager.MetaData.AddRewardToStorage(new(socket.Item!, 1));
            socket.Item = null;
        }
        host.Item.Sockets.Recalculate();
    }

    static bool SharesType(Item held, ItemContainer attachment, PropertySO kind) =>
        held.Propertys.Items.Exists(property => property.PropertySO is { } type && !BaseSO.IsEqual(type, kind) && attachment.HasProperty(type));
}
