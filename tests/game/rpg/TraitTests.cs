/*
 * Checks that the collections of properties and of object states hold an entry once, pass over
 * null, and give copies that change without touching their source.
 */
using GAME.CORE.RESOURCES;
using GAME.CORE.SAVES;
using GAME.RPG.COMBAT;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class TraitTests : WorldTest
{
    public TraitTests() => Written.Load("""
        PropertySO: [BEAST, BOSS]
        ObjectStateSO: [STUN, FIRE]
        """);

    [Fact]
    public void A_trait_is_there_once_and_a_copy_gains_its_own()
    {
        var (beast, boss) = (GameResources.GetData<PropertySO>("BEAST"), GameResources.GetData<PropertySO>("BOSS"));
        var traits = new Propertys([beast!, beast!]);
        // The round trip through bytes comes before Copy, so both must keep the single BEAST for
        // the count of 2 to hold.
        var copy = BinarySerializator.DeserializeData<Propertys>(BinarySerializator.SerializeData(traits))!.Copy();
        copy.Add(boss);
        copy.Add(null);
        Assert.Equal((1, 2, false), (traits.Items.Count, copy.Items.Count, traits.Has(boss)));
    }

    [Fact]
    public void A_state_comes_once_and_goes()
    {
        var (stun, fire) = (ObjectStateSO.Get("STUN"), ObjectStateSO.Get("FIRE"));
        var states = new ObjectStates();
        // Adding a state again returns the entry that is already there.
        Assert.Same(states.Add(stun), states.Add(stun));
        Assert.Null(states.Add((ObjectStateSO?)null));
        states.Add(fire);
        var copy = states.Copy();
        Assert.Null(copy.Remove(null));
        Assert.Equal("STUN", copy.Remove(stun)!.ToString());
        // Removing from the copy leaves the source whole. The text joins states in the order
        // added, without a separator.
        Assert.Equal(("STUNFIRE", "FIRE"), (states.ToString(), copy.ToString()));
    }
}
