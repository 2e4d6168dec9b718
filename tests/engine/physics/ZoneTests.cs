/*
 * Tests how a trigger collider reports what enters, stays in and leaves it. Each test gets a zone
 * at the origin, reaching 1 to every side, with a Diary that writes each report as a sign and the
 * other object's tag. Step moves the world on once and empties the diary, so its result holds only
 * the reports of that step. Mine is a second listener, which ends the zone from within a report.
 */
using ENGINE;
using ENGINE.PHYSICS;

namespace TESTS.ENGINE.PHYSICS;

public class ZoneTests : PhysicsTest
{
    sealed class Diary : SceneComponent, IZoneListener
    {
        [NonSerialized] public readonly List<string> Lines = [];

        public string Take()
        {
            var text = string.Join(" ", Lines);
            Lines.Clear();
            return text;
        }

        public void OnZoneEnter(SceneObject other) => Lines.Add($"+{other.Tag}");
        public void OnZoneStay(SceneObject other) => Lines.Add($"={other.Tag}");
        public void OnZoneExit(SceneObject other) => Lines.Add($"-{other.Tag}");
    }

    readonly Diary _diary;

    /// <summary>
    /// xUnit creates the class anew for each test, so no zone or diary is shared between tests.
    /// </summary>
    public ZoneTests() => _diary = Box("zone", Vector3.Zero, new Vector3(2), trigger: true).Add<Diary>();

    static SceneObject Guest(string tag, Vector3 position)
    {
        var guest = Ball(tag, position);
        guest.Tag = tag;
        return guest;
    }

    string Step()
    {
        World.Step();
        return _diary.Take();
    }

    [Fact]
    public void Reports_coming_staying_and_going()
    {
        var guest = Guest("a", new Vector3(5, 0, 0));
        Assert.Equal("", Step());
        // The guest has a radius of 0.5 and the zone ends at 1, so they touch up to 1.5: 1.4 is
        // inside and 1.6 outside.
        guest.Position = new Vector3(1.4f, 0, 0);
        Assert.Equal("+a", Step());
        Assert.Equal("=a", Step());
        guest.Position = new Vector3(1.6f, 0, 0);
        Assert.Equal("-a", Step());
        Assert.Equal("", Step());
    }

    [Fact]
    public void What_is_destroyed_switched_off_or_pooled_inside_leaves_at_the_next_step()
    {
        var (destroyed, off, pooled) = (Guest("d", Vector3.Zero), Guest("o", Vector3.Zero), Guest("p", Vector3.Zero));
        Assert.Equal("+d +o +p", Step());
        destroyed.Destroy();
        off.SetActive(false);
        pooled.EndUse();
        // Exits come before entries, and the pooled guest does both in one step. The exit report
        // reads Tag, so the tag must still be readable on a destroyed object.
        Assert.Equal("-d -o -p +p", Step());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-50)]
    public void A_zone_is_not_solid(float speed)
    {
        var crate = Crate(new Vector3(0, 3, 0));
        crate.Velocity = new Vector3(0, speed, 0);
        World.Run(1.5f);
        // The bound must lie beyond the zone and grow with the speed: -3 for a plain fall, -73 for
        // a start at -50. A crate held up by the zone would stay above it.
        Assert.True(crate.Object.Position.Y < speed * 1.4f - 3);
        Assert.StartsWith("+", _diary.Take());
    }

    [Fact]
    public void A_zone_may_end_itself_when_entered()
    {
        // Entering for "a" switches the zone off, asks physics a question and destroys the zone,
        // all while reports are being given out. After that neither the entry of "b" nor the exit
        // of "a" may be reported.
        var zone = _diary.Object;
        zone.Add<Mine>();
        Guest("a", Vector3.Zero);
        Guest("b", Vector3.Zero);
        World.Run(0.1f);
        Assert.Equal("+a", _diary.Take());
        Assert.Empty(Errors);
    }

    sealed class Mine : SceneComponent, IZoneListener
    {
        public void OnZoneEnter(SceneObject other)
        {
            Object.SetActive(false);
            Physics.OverlapSphere(Object.Position, 3, new Collider[5], LayerMask.All);
            Object.Destroy();
        }

        public void OnZoneStay(SceneObject other) { }
        public void OnZoneExit(SceneObject other) { }
    }
}
