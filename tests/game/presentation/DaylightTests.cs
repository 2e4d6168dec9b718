/*
 * Checks that a daylight change starts from the light's present strength and not from that of a
 * mood, even when the wish changes halfway.
 */
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.PRESENTATION.WORLD;
using TESTS.CONTENT;

namespace TESTS.GAME;

public class DaylightTests : WorldTest
{
    [Fact]
    public void The_light_goes_from_wherever_it_is_to_the_wanted_mood()
    {
        Written.Load("""
            Template SKY:
              Atmosphere:
              Daylight:
                light: /Sun
                atmosphere: Atmosphere
                duration: 2
                moods: {DAY: {sunIntensity: 2}, DUSK: {sunIntensity: 1}, NIGHT: {sunIntensity: 0}}
              /Sun: {Light: }
            """);
        var day = Content.Get<Template>("SKY")!.Create<Daylight>();
        var sun = day.Object.Find("Sun")!.Get<Light>()!;
        Assert.Equal(2, sun.Intensity);
        day.Show("NIGHT");
        World.Run(1);
        // Half of the duration of 2 has passed, so the light is halfway from 2 to 0.
        Assert.Equal(1, sun.Intensity, 0.05f);
        day.Show("DAY");
        World.Step();
        // Turned back midway, it goes on from 1 without a jump.
        Assert.Equal(1, sun.Intensity, 0.05f);
        World.Run(2.1f);
        Assert.Equal(2, sun.Intensity);
    }
}
