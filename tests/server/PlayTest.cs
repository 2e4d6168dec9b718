using System.Text.RegularExpressions;
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.NET;
using GAME.PRESENTATION.UI;

namespace TESTS.ONLINE;

/// <summary>Base of tests in which several people use the game's own windows, one after the other.</summary>
public abstract partial class PlayTest : ServerTest
{
    readonly Dictionary<string, SaveData> _players = [];

    protected static float Coins { get => SavedValueSO.Get("COINS")!.Value; set => SavedValueSO.Get("COINS")!.SavedValue.Value = value; }

    protected void Open(ServerType door)
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        LocalServer.Port = Server.Port;
        Scenes.Load(Content.Get<Scene>("WINDOWS")!);
        World.Run(1);
        NetworkSystem.Init(Content.Get<ServerSO>(door == ServerType.TCP ? "GAME_SERVER" : "WEB"));
    }

    /// <summary>The game's server is there from now on.</summary>
    protected static void Reach(int port)
    {
        LocalServer.Port = port;
        NetworkSystem.Init(Content.Get<ServerSO>("GAME_SERVER"));
    }

    /// <summary>One question in four gets lost, and the player tries again and again.</summary>
    protected void OnABadRoad(int seed, Action attempt, Func<bool> hasWorked)
    {
        var luck = new Random(seed);
        using var road = new BadRoad(Server.Port) { Loses = _ => luck.Next(4) == 0 };
        Reach(road.Port);
        for (var tries = 0; tries < 40 && !hasWorked(); tries++)
        {
            attempt();
            for (var end = DateTime.UtcNow.AddSeconds(0.3); DateTime.UtcNow < end && !hasWorked(); Thread.Sleep(1))
                World.Step();
        }
        Assert.True(hasWorked(), "It has never worked.");
        Reach(Server.Port);
    }

    /// <summary>Plays on as somebody else, who is registered the first time.</summary>
    protected void Be(string name)
    {
        Close();
        NetworkSystem.IsLogined = true;
        if (_players.TryGetValue(name, out var known))
        {
            PlayerData.ReinitSaveData(known);
            return;
        }
        PlayerData.ReinitSaveData(_players[name] = new());
        var profile = new PlayerProfile($"{name}@far.camp", name, "secret", null);
        Assert.True(Answer(NetworkSystem.RegisterPlayerProfile(profile)));
        PlayerData.Data.ServerProfile.SetFromProfile(profile);
        Coins = 1000;
    }

    protected static void Close()
    {
        foreach (var window in Scenes.FindAll<UISO_Initializer>().FindAll(static window => window.Object.Get<Canvas>() is { TakesKeys: true, IsLive: true }))
            window.Hide();
        World.Run(0.5f);
    }

    protected static void Show(string window)
    {
        Content.Get<UISO>(window)!.ShowUI();
        World.Run(0.1f);
    }

    /// <summary>Until the server's answer stands in the window.</summary>
    protected static void Await(Func<bool> holds, string what)
    {
        for (var end = DateTime.UtcNow.AddSeconds(15); !holds() && DateTime.UtcNow < end; Thread.Sleep(1))
            World.Step();
        Assert.True(holds(), what);
    }

    protected static T The<T>() where T : SceneComponent => Scenes.Find<T>()!;

    protected static void Await(string text) => Await(() => Scenes.FindAll<Label>().Exists(label => Reads(label, text)), $"\"{text}\" is nowhere to be seen.");

    /// <summary>As it is seen: without colours, and without the silent letters in what players write themselves.</summary>
    static bool Reads(Label label, string text) => label.IsLive && Colours().Replace(label.Text, "").Replace($"{Label.Silent}", "") == text;

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex Colours();

    /// <summary>Clicks the button or the row with that text.</summary>
    protected static void Click(string text)
    {
        Await(text);
        var label = Scenes.FindAll<Label>().First(label => Reads(label, text));
        label.Object.GetAbove<Button>()!.Click();
        World.Run(0.1f);
    }

    protected static void Write(string part, string text) => Scenes.FindAll<InputField>().First(field => field.IsLive && field.Object.Name == part).Text = text;
}
