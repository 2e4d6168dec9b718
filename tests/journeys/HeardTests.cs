using ENGINE;
using ENGINE.INPUT;
using ENGINE.SOUND;
using GAME.CORE.STATE;

namespace TESTS.JOURNEYS;

public class HeardTests : Journey
{
    [Fact]
    public void Keys_are_heard_as_clicks_are()
    {
        Open("CAMP");
        foreach (var key in new[] { Key.B, Key.C, Key.J, Key.M, Key.O })
            Assert.Equal((key, true, true), (key, IsHeard(key), IsHeard(key)));
        Asset<KeyPointSO>("MARTA_MET").SaveKeyPoint();
        Walk(3, -4.6f);
        Tap(Key.E);
        World.Run(1);
        Assert.True(IsHeard(Key.DIGIT_1));
    }

    static bool IsHeard(Key key)
    {
        var channels = Part("Managers").Find("Sound")!.GetAllBelow<AudioSource>().Where(static channel => channel.MixerGroup == MixerGroup.SOUND).ToList();
        channels.ForEach(static channel => channel.Clip = null);
        Tap(key);
        return channels.Exists(static channel => channel.Clip is not null);
    }
}
