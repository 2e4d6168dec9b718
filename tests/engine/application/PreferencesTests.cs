/*
 * Checks that a stored number survives World.Reset and that an unset key gives the caller's
 * fallback, here 7.
 */
using ENGINE;

namespace TESTS.ENGINE;

public class PreferencesTests : WorldTest
{
    [Fact]
    public void Numbers_outlive_a_run()
    {
        Preferences.SetFloat("PRICE OF LUCK", 0.1f);
        World.Reset();
        Assert.Equal((0.1f, 7, false), (Preferences.GetFloat("PRICE OF LUCK"), Preferences.GetFloat("PRICE", 7), Preferences.Has("PRICE")));
    }
}
