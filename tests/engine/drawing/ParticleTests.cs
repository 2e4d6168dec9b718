using ENGINE;
using ENGINE.DRAWING;

namespace TESTS.ENGINE;

public class ParticleTests : WorldTest
{
    static ParticleSystem Create()
    {
        var system = SceneObject.Create("sparks").Add<ParticleSystem>();
        (system.Loop, system.Rate, system.Duration, system.StartLifetime, system.StartSpeed) = (false, 60, 1, 0.5f, 4);
        system.Play();
        return system;
    }

    [Fact]
    public void Particles_live_as_long_as_they_are_told_and_a_round_ends()
    {
        var system = Create();
        World.Run(0.4f);
        Assert.InRange(system.Count, 22, 25);
        World.Run(0.4f);
        Assert.InRange(system.Count, 28, 31);
        World.Run(0.5f);
        Assert.False(system.IsPlaying);
        World.Run(0.5f);
        Assert.Equal(0, system.Count);
    }

    [Fact]
    public void They_fly_forward_and_a_new_start_leaves_nothing_of_the_old_one()
    {
        var system = Create();
        system.Object.Angles = new Vector3(0, 90, 0);
        system.Emit(20);
        World.Run(0.4f);
        Assert.InRange(system.Bounds.Max.X, 1.4f, 1.8f);
        Assert.True(system.Bounds.Min.X > -0.3f);
        system.Play();
        Assert.Equal(0, system.Count);
        system.Object.SetActive(false);
        system.Object.SetActive(true);
        Assert.True(system.IsPlaying);
    }

    [Fact]
    public void They_fly_three_times_as_far_from_an_object_of_three_times_the_size()
    {
        var system = Create();
        system.Object.LocalScale = new Vector3(3);
        system.Emit(20);
        World.Run(0.4f);
        Assert.InRange(system.Bounds.Max.Z, 4.2f, 5.4f);
    }

    [Fact]
    public void Nothing_moves_while_the_time_stands()
    {
        var system = Create();
        World.Run(0.2f);
        var count = system.Count;
        Time.Scale = 0;
        World.Run(2);
        Assert.Equal(count, system.Count);
    }

    [Fact]
    public void A_fast_object_leaves_a_trail_without_gaps()
    {
        var system = Create();
        (system.StartSpeed, system.Rate, system.StartLifetime) = (0, 600, 2);
        for (var i = 0; i < 12; i++)
        {
            system.Object.Position += new Vector3(3, 0, 0);
            World.Step();
        }
        var places = system.Places.Select(place => place.X).Order().ToArray();
        Assert.InRange(places[0], 0, 0.4f);
        Assert.InRange(places[^1], 35.6f, 36);
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0.2f, 0.4f));
    }
}
