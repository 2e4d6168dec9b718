using System.Numerics;
using System.Runtime.CompilerServices;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.EVENTS;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.RESOURCES;
using GAME.CORE.SAVES;
using GAME.CORE.SETTINGS;
using GAME.CORE.STATE;
using GAME.NET;
using GAME.UTILS;
using TESTS.CONTENT;

namespace TESTS.GAME.CORE;

public class SaveSystemTests : WorldTest
{
    const string Value = "VALUE";

    public SaveSystemTests() => Start();

    static int Saved { get => PlayerData.Data.GetValue<int>(Value); set => PlayerData.Data.SetValue(Value, value); }
    static string Folder => Path.Combine(App.DataFolder, "saves");

    static SaveSystemManager Start(InitializeType initializationType = InitializeType.ON_AWAKE)
    {
        World.Reset();
        GameLog.Init(GameLogType.FULL);
        Written.Load($"Template SAVES: {{SaveSystemManager: {{initializationType: {initializationType}}}}}");
        SceneObject.Create("bus").Add<GameEventsSystem>();
        return Content.Get<Template>("SAVES")!.Create<SaveSystemManager>();
    }

    static bool WasLogged(string text) => Log.Recent.Any(line => line.Text.Contains(text));

    [Fact]
    public void The_game_is_kept_whenever_the_player_looks_away()
    {
        Action[] moments = [() => App.NoticeFocus(false), () => App.NoticePause(true), App.NoticeQuit];
        for (var i = 0; i < moments.Length; i++)
        {
            Saved = i + 1;
            moments[i]();
            Start();
            Assert.Equal((i + 1, true), (Saved, PlayerData.KeyPoints.Has(0)));
        }
        Assert.Equal(["mainSaveData.save", "mainSettingsSaveData.save", "networkSaveData.save"],
            Directory.GetFiles(Folder, "*.save").Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Whoever_leaves_before_the_game_is_loaded_loses_nothing()
    {
        Saved = 1;
        App.NoticeQuit();
        Start(InitializeType.NONE);
        App.NoticeFocus(false);
        App.NoticeQuit();
        Start();
        Assert.Equal(1, Saved);
    }

    [Fact]
    public void Blocks_of_a_request_count_before_the_request()
    {
        GameEventsSystem.Trigger(new EVENT_SaveSystemSettings(saveData: true, loadData: false, blockSaving: true, blockLoading: false));
        App.NoticeFocus(false);
        Assert.False(File.Exists(Path.Combine(Folder, "mainSaveData.save")));
        Saved = 1;
        GameEventsSystem.Trigger(new EVENT_SaveSystemSettings(saveData: true, loadData: false, blockSaving: false, blockLoading: false));
        Saved = 2;
        GameEventsSystem.Trigger(new EVENT_SaveSystemSettings(saveData: false, loadData: true, blockSaving: false, blockLoading: false));
        Assert.Equal(1, Saved);
    }

    [Fact]
    public void An_older_save_is_told_at_every_start_until_it_is_repaired()
    {
        PlayerData.Data.GameVersion = "0.0.1";
        App.NoticeQuit();
        for (var start = 0; start < 2; start++)
        {
            var (manager, told) = (Start(), 0);
            manager.OnSaveDataDifferentEvent.Raised += () => told++;
            manager.LoadData();
            Assert.Equal(1, told);
            App.NoticeQuit();
        }
    }

    [Fact]
    public void A_failed_save_is_not_called_a_success()
    {
        Saved = 1;
        App.NoticeFocus(false);
        var time = PlayerData.Data.LastSaveTime;
        (Saved, PlayerData.Settings.soundVolume) = (2, -7);
        Directory.CreateDirectory(Path.Combine(Folder, "mainSaveData.save.new"));
        Log.Clear();
        App.NoticeFocus(false);
        Assert.Equal((time, false), (PlayerData.Data.LastSaveTime, WasLogged("- saved!") || WasLogged("complete!")));
        Assert.NotEmpty(Errors);
        Start();
        Assert.Equal((1, -7), (Saved, PlayerData.Settings.soundVolume));
    }

    [Fact]
    public void Where_nothing_can_be_kept_the_game_is_played_all_the_same()
    {
        App.DataFolder = Path.Combine(typeof(SaveSystemTests).Assembly.Location, "no folder");
        Start();
        App.NoticeFocus(false);
        Scenes.Find<SaveSystemManager>()!.ClearData();
        Assert.True(PlayerData.IsLoaded);
        Assert.All(Errors, line => Assert.Matches("^SaveFileStream: |is not saved!$|- failed!$", line));
    }

    [Fact]
    public void A_damaged_save_costs_only_what_came_after_the_last_start()
    {
        Saved = 1;
        App.NoticeQuit();
        Start();
        Saved = 2;
        App.NoticeQuit();
        var file = Path.Combine(Folder, "mainSaveData.save");
        var bytes = File.ReadAllBytes(file);
        File.WriteAllBytes(file, bytes[..(bytes.Length / 2)]);
        Start();
        Assert.Equal(1, Saved);
        Assert.Equal(bytes.Length / 2, new FileInfo(file + ".damaged1").Length);
    }

    [Fact]
    public void Files_of_an_older_version_get_what_they_lack()
    {
        BinarySerializator.Save(Path.Combine(Folder, "mainSaveData"), "save", RuntimeHelpers.GetUninitializedObject(typeof(SaveData)));
        BinarySerializator.Save(Path.Combine(Folder, "networkSaveData"), "save", RuntimeHelpers.GetUninitializedObject(typeof(NetworkSaveData)));
        Start();
        Assert.True(PlayerData.KeyPoints.Has(0));
        Assert.Empty(PlayerData.NetData.RecievedMails.Items);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_was_cleared_stays_away()
    {
        (Saved, PlayerData.Settings.soundVolume) = (1, -7);
        App.NoticeFocus(false);
        Scenes.Find<SaveSystemManager>()!.ClearData();
        App.NoticeQuit();
        Start();
        Assert.Equal((0, 20), (Saved, PlayerData.Settings.soundVolume));
    }

    [Theory]
    [InlineData(0.05f, 0.1f)]
    [InlineData(0.75f, 0.8f)]
    [InlineData(3, 2)]
    public void The_picture_comes_back_as_it_was_set(float scale, float expected)
    {
        GameGraphicSettings.SetRenderScale(scale);
        GameGraphicSettings.EnableShadow();
        GameGraphicSettings.SaveSettings();
        App.NoticeQuit();
        Start();
        (Renderer.PictureScale, Renderer.Shadows) = (1, false);
        GameGraphicSettings.LoadSettings();
        Assert.Equal((expected, true), (Renderer.PictureScale, Renderer.Shadows));
    }

    [Fact]
    public void Objects_are_found_by_their_exact_class_in_the_loaded_save()
    {
        Assert.Null(PlayerData.Data.ServiceLocator.GetList<SavedValue>());
        var (first, second) = (new SavedValue("X"), new SavedValue("X"));
        Assert.Same(first, GameServices.Get<SavedValue>("X"));
        Assert.Null(GameServices.Get<object>("X"));
        GameServices.Unregister(second, "X");
        Assert.Empty(PlayerData.Data.ServiceLocator.GetList<SavedValue>()!);
        Assert.Throws<ArgumentException>(() => GameServices.Register(this, "X"));
        first.Register();
        PlayerData.ReinitSaveData(new());
        Assert.Null(GameServices.Get<SavedValue>("X"));
    }

    [Fact]
    public void A_bag_keeps_each_value_with_its_class()
    {
        var counter = new SavedValue("COUNT") { Value = 3 };
        object?[] values = [true, 7, 2.5f, "text", LanguageCode.German, new Vector3(1, 2, 3), new List<int> { 4, 5 }, null];
        for (var i = 0; i < values.Length; i++)
            PlayerData.Data.SetValue($"{i}", values[i]);
        PlayerData.Data.SetValue("COUNTER", counter);
        App.NoticeQuit();
        Start();
        Assert.Equal(values, Enumerable.Range(0, values.Length).Select(i => PlayerData.Data.ParametersData[$"{i}"]));
        Assert.Same(GameServices.Get<SavedValue>("COUNT"), PlayerData.Data.GetValue<SavedValue>("COUNTER"));
        Assert.Equal(3, PlayerData.Data.GetValue<SavedValue>("COUNTER")!.Value);
    }
}
