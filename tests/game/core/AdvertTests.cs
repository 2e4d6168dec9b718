using ENGINE;
using GAME.CORE.SAVES;
using GAME.CORE.SERVICES;
using TESTS.CONTENT;

namespace TESTS.GAME.CORE;

public class AdvertTests : WorldTest
{
    readonly List<string> _notices = [];

    public AdvertTests() => Written.Load("Template HOUSE_ADVERT: {HouseAdvertCard: {seconds: 3}}");

    RewardADSHandler AddPanel(string name)
    {
        var handler = SceneObject.Create(name).Add<RewardADSHandler>();
        handler.OnNeedLoadEvent.Raised += () => _notices.Add($"{name} needs one");
        handler.OnLoadedEvent.Raised += () => _notices.Add($"{name} loaded");
        handler.OnLoadFailEvent.Raised += () => _notices.Add($"{name} not loaded");
        handler.OnShowCompleteEvent.Raised += () => _notices.Add($"{name} rewarded");
        handler.OnShowFailEvent.Raised += () => _notices.Add($"{name} not shown");
        return handler;
    }

    void Expect(params string[] notices)
    {
        Assert.Equal(notices, _notices);
        _notices.Clear();
    }

    [Fact]
    public void An_advert_rewards_once_whoever_asked_for_it_and_only_when_watched()
    {
        var (shop, chest) = (AddPanel("shop"), AddPanel("chest"));
        shop.ShowADS();
        Expect("shop needs one");
        for (var seconds = 1; seconds <= 4; seconds += 3)
        {
            shop.LoadADS();
            World.Run(2);
            Expect("shop loaded", "chest loaded");
            shop.ShowADS();
            World.Run(seconds);
            Assert.Equal(0, Time.Scale);
            Scenes.Find<HouseAdvertCard>()!.Close();
            World.Step();
            Assert.Equal(1, Time.Scale);
            Expect(seconds > 3 ? ["shop rewarded"] : []);
        }
    }

    [Fact]
    public void Failures_are_told()
    {
        var panel = AddPanel("shop");
        ServiceSettings.Current = new() { AdvertLoadFails = true };
        panel.LoadADS();
        World.Run(2);
        Expect("shop not loaded");
        ServiceSettings.Current = new();
        PlayerData.Settings.SetValue("ADVERTS_OFF", true);
        panel.LoadADS();
        World.Run(2);
        Expect("shop not loaded");
        PlayerData.Settings.SetValue("ADVERTS_OFF", false);
        ServiceSettings.Current = new() { AdvertShowFails = true };
        panel.LoadADS();
        World.Run(2);
        panel.ShowADS();
        Expect("shop loaded", "shop not shown");
    }

    [Fact]
    public void Adverts_come_between_only_after_their_pause_and_that_belongs_to_the_save()
    {
        var now = DateTimeOffset.Now;
        Time.DeviceClock = () => now;
        PlayerData.ReinitSaveData(new());
        var pacing = SceneObject.Create("pacing").Add<ADSTimeHandler>();
        pacing.OnADSWatchEvent.Raised += () => _notices.Add("advert");
        pacing.Invoke();
        pacing.ResetTime();
        now = now.AddSeconds(299);
        pacing.Invoke();
        Expect("advert");
        now = now.AddSeconds(1);
        pacing.Invoke();
        Expect("advert");
        pacing.ResetTime();
        PlayerData.ReinitSaveData(new());
        pacing.Invoke();
        Expect("advert");
    }
}
