using GAME.CORE.SAVES;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.USE;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;

namespace TESTS.GAME.ITEMS;

public class AttachmentTests() : ItemTest("""
    PropertySO: [WEAPON, FOR_WEAPONS, ARMOUR, FOR_ARMOUR, SCOPE, GRIP, BARREL, PADDING]
    ItemSO _PART: {maxStack: 5, individualParameters: {SLASH_DAMAGE: 3}}
    ItemSO from _PART:
      GLASS: {propertys: [FOR_WEAPONS, SCOPE]}
      LENS: {propertys: [FOR_WEAPONS, SCOPE]}
      STRAP: {propertys: [FOR_WEAPONS, GRIP]}
      TUBE: {propertys: [FOR_WEAPONS, BARREL]}
      SCREW: {propertys: FOR_WEAPONS}
      KNIFE: {propertys: [WEAPON, FOR_WEAPONS, SCOPE]}
      WOOL: {propertys: [FOR_ARMOUR, PADDING]}
    ItemSO:
      RIFLE: {maxStack: 1, propertys: [WEAPON, SCOPE, GRIP], individualParameters: {SOCKET_SLOT: 2, SLASH_DAMAGE: 8}}
      COAT: {maxStack: 1, propertys: [ARMOUR, PADDING], individualParameters: {SOCKET_SLOT: 1}}
    """)
{
    static PropertySO Trait(string ID) => Asset<PropertySO>(ID);

    static Attachments Rules => new(Trait("WEAPON"), Trait("FOR_WEAPONS"), Trait("ARMOUR"), Trait("FOR_ARMOUR"), [Trait("PADDING"), Trait("SCOPE"), Trait("GRIP"), Trait("BARREL")]);

    string Offer(ItemContainer host) => string.Join(" ", Me.Storage.GetByFilter(stack => Rules.Fits(stack, host)).Select(stack => stack.SOID));

    static Socket Place(ItemContainer host, int index) => host.Item.Sockets.Items[index];

    [Fact]
    public void A_thing_takes_what_is_made_for_it_and_of_each_type_one()
    {
        var (rifle, coat) = (InBag("RIFLE"), InBag("COAT"));
        foreach (var part in new[] { "GLASS", "LENS", "STRAP", "TUBE", "SCREW", "KNIFE", "WOOL" })
            Me.Storage.Add(New(part, 3));
        Assert.Equal(("GLASS LENS STRAP", "WOOL"), (Offer(rifle), Offer(coat)));
        Assert.Equal("SCOPE GRIP", string.Join(" ", Rules.TypesOf(rifle).Select(type => type.ID)));

        var glass = Me.Storage.GetByType(Kind("GLASS"))[0];
        Assert.True(Rules.Put(glass, rifle, Place(rifle, 0)));
        Assert.Equal((2, "STRAP", 11), (glass.Amount, Offer(rifle), rifle.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE)));
        Assert.False(Rules.Put(Me.Storage.GetByType(Kind("LENS"))[0], rifle, Place(rifle, 1)));
        Assert.False(Rules.Put(Me.Storage.GetByType(Kind("STRAP"))[0], rifle, Place(rifle, 0)));
        Assert.NotSame(glass.Item, Place(rifle, 0).Item);
    }

    [Fact]
    public void What_comes_out_lies_in_the_bag_or_in_the_basket()
    {
        var rifle = InBag("RIFLE");
        Rules.Put(InBag("GLASS"), rifle, Place(rifle, 0));
        Rules.Put(InBag("STRAP"), rifle, Place(rifle, 1));
        Assert.True(Attachments.TakeOut(rifle, Place(rifle, 1), Me.Storage, Ground));
        while (Me.Storage.EmptyStack > 0)
            Me.Storage.AddSeparate(New("PELT"));
        Assert.True(Attachments.TakeOut(rifle, Place(rifle, 0), Me.Storage, Ground));
        Assert.False(Attachments.TakeOut(rifle, Place(rifle, 0), Me.Storage, Ground));
        Assert.Equal((1, "GLASS 1", 8), (Me.Storage.GetAmount(Kind("STRAP")), In(Ground), rifle.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE)));
    }

    [Fact]
    public void An_old_save_gains_the_traits_that_its_things_have_by_now()
    {
        var rifle = InBag("RIFLE");
        rifle.Item.Propertys.Items.Clear();
        PlayerData.SaveData();
        PlayerData.LoadData();
        Assert.Equal(3, Me.Storage.Items[0].Item.Propertys.Items.Count);
    }
}
