/*
 * Checks Structure, a bag that holds values of different types by key. Get converts between number
 * types, opens links and gives the zero value for a missing key. The tests also hold it to its
 * order of keys and to values that don't change behind the back of another bag. Each test gets an
 * empty _bag, as xUnit makes a new instance for it.
 */
using ENGINE;

namespace TESTS.GAME.CORE;

public class StructureTests : WorldTest
{
    readonly Structure _bag = new();

    [Fact]
    public void A_missing_key_gives_the_zero_value_and_a_null_is_a_value()
    {
        Assert.Equal((0, false, null, Vector3.Zero), (_bag.Get<int>("X"), _bag.Get<bool>("X"), _bag.Get<string>("X"), _bag.Get<Vector3>("X")));
        // Contain is the way to tell a stored null from a missing key, since Get gives null for
        // both.
        _bag.Set("X", null);
        Assert.True(_bag.Contain("X"));
        Assert.Null(_bag["X"]);
    }

    [Fact]
    public void Numbers_convert_and_anything_else_is_an_error()
    {
        foreach (var number in new object[] { 3, 3L, 3.9f, 3.9, 3.9m })
        {
            _bag.Set("NUMBER", number);
            // Whole types cut the fraction, so 3.9 gives 3 and not 4; an enum is read by its
            // number, and Wednesday is 3.
            Assert.Equal((3, 3L, DayOfWeek.Wednesday), (_bag.Get<int>("NUMBER"), _bag.Get<long>("NUMBER"), _bag.Get<DayOfWeek>("NUMBER")));
            var exact = number is int or long ? 3m : 3.9m;
            Assert.Equal((exact, (float)exact), (_bag.Get<decimal>("NUMBER"), _bag.Get<float>("NUMBER")));
            // 3.9f widened to double is about 3.9000001, hence the tolerance.
            Assert.Equal((double)exact, _bag.Get<double>("NUMBER"), 1e-6);
            Assert.Throws<InvalidCastException>(() => _bag.Get<string>("NUMBER"));
        }
        _bag.Set("TEXT", "3");
        Assert.Throws<InvalidCastException>(() => _bag.Get<int>("TEXT"));
    }

    [Fact]
    public void A_new_key_takes_the_place_that_was_freed()
    {
        _bag.Set("A", 1);
        _bag.Set("B", 2);
        _bag.Remove("A");
        // C takes the place of A before B, so the order of keys is not the order of adding.
        // AddFrom then overwrites B where it stands.
        _bag.Set("C", 3);
        var other = new Structure();
        other.Set("B", 5);
        _bag.AddFrom(other);
        Assert.Equal(["C", "B"], _bag.KeyList);
        Assert.Equal(5, _bag.Get<int>("B"));
    }

    [Fact]
    public void A_place_that_was_handed_on_stays_when_the_next_is_set()
    {
        var other = new Structure();
        _bag.Set("HERE", Vector3.UnitX);
        other.AddFrom(_bag);
        // Both ways of copying, AddFrom and the indexer, must leave the other bag with its own
        // value. If Set wrote into a place shared by both bags, UnitY would show up there too.
        other.Set("THERE", _bag["HERE"]);
        _bag.Set("HERE", Vector3.UnitY);
        Assert.Equal((Vector3.UnitY, Vector3.UnitX, Vector3.UnitX), (_bag.Get<Vector3>("HERE"), other.Get<Vector3>("HERE"), other.Get<Vector3>("THERE")));
    }

    [Fact]
    public void What_was_destroyed_or_pooled_reads_as_none()
    {
        var (destroyed, pooled) = (SceneObject.Create("destroyed"), SceneObject.Create("pooled"));
        _bag.Set("DESTROYED", destroyed);
        _bag.Set("POOLED", new Link<SceneObject>(pooled));
        Assert.Same(pooled, _bag.Get<SceneObject>("POOLED"));
        destroyed.Destroy();
        pooled.EndUse();
        Assert.Null(_bag.Get<SceneObject>("DESTROYED"));
        // Walking the bag must hide dead objects just as Get does.
        Assert.All(_bag, entry => Assert.Null(entry.Value));
    }
}
