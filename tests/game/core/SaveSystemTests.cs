/*
 * Plays through the life of the save files: saving, restarting, damage, locks and files of older
 * versions. Start stands for a new start of the game: it resets the world and creates a
 * SaveSystemManager, which loads what lies in the saves folder. A typical test changes PlayerData,
 * lets an App notice save it, does something to the files, calls Start again and looks at
 * PlayerData, SaveTroubles and the log. These are static, so the files are what carries a value
 * from one start to the next.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.EVENTS;
using GAME.CORE.LOCALIZATION;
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

    /// <summary>
    /// Gives each test a loaded game before its first line.
    /// </summary>
    public SaveSystemTests() => Start();

    /// <summary>
    /// Goes to PlayerData.Data on each access, so after Start it reads the newly loaded data and
    /// not the old object.
    /// </summary>
    static int Saved { get => PlayerData.Data.GetValue<int>(Value); set => PlayerData.Data.SetValue(Value, value); }
    static string Folder => Path.Combine(App.DataFolder, "saves");

    /// <summary>
    /// The event bus is created before the manager, which with ON_AWAKE loads during Create. With
    /// NONE nothing is loaded until somebody asks for it.
    /// </summary>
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
        // Losing the focus, being paused and quitting each have to save without the help of the
        // others, so a restart follows each moment.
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
    public void A_copy_lies_beside_the_save_whatever_its_version_says()
    {
        // The version becomes part of a file name. Slashes and the space are dropped and the rest
        // is cut to 32 characters: "....1.2" has 7, so 25 of the 400 x remain. The second copy
        // gets "-2" and does not replace the first.
        PlayerData.Data.GameVersion = "/../../1.2 " + new string('x', 400);
        Assert.True(PlayerData.KeepCopy() && PlayerData.KeepCopy());
        var name = $"mainSaveData-....1.2{new string('x', 25)}";
        Assert.Equal([$"{name}-2.save", $"{name}.save"], Directory.GetFiles(Folder, "*.save").Select(Path.GetFileName).Order());
    }

    [Fact]
    public void Whoever_leaves_before_the_game_is_loaded_loses_nothing()
    {
        Saved = 1;
        App.NoticeQuit();
        // The manager exists but has loaded nothing. If the two notices saved now, empty data
        // would replace the 1 on disk.
        Start(InitializeType.NONE);
        App.NoticeFocus(false);
        App.NoticeQuit();
        Start();
        Assert.Equal(1, Saved);
    }

    [Fact]
    public void Blocks_of_a_request_count_before_the_request()
    {
        // Asks for a save and forbids saving in one request. The block counts first, so neither
        // this request nor the lost focus after it makes a file.
        GameEventsSystem.Trigger(new EVENT_SaveSystemSettings(saveData: true, loadData: false, blockSaving: true, blockLoading: false));
        App.NoticeFocus(false);
        Assert.False(File.Exists(Path.Combine(Folder, "mainSaveData.save")));
        Saved = 1;
        // Lifts the block and saves the 1 at once. The 2 set afterwards lives in memory until the
        // load request puts the 1 back.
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
            // Start has already loaded once, before the listener could be attached, so the load is
            // repeated to hear the event.
            manager.LoadData();
            Assert.Equal(1, told);
            // Saves again with the old version number still in the data, so the second start has
            // to tell it once more.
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
        // A new save is first written under this name. A folder in its place makes the main save
        // fail, while the settings can still be written.
        Directory.CreateDirectory(Path.Combine(Folder, "mainSaveData.save.new"));
        // Drops the messages of the first save, which did succeed.
        Log.Clear();
        App.NoticeFocus(false);
        Assert.Equal((time, false), (PlayerData.Data.LastSaveTime, WasLogged("- saved!") || WasLogged("complete!")));
        Assert.NotEmpty(Errors);
        Start();
        // The main save still has its old value, and the settings were saved in spite of the
        // failure beside them.
        Assert.Equal((1, -7), (Saved, PlayerData.Settings.soundVolume));
    }

    [Fact]
    public void Where_nothing_can_be_kept_the_game_is_played_all_the_same()
    {
        // The path leads through a file, the test assembly, so no folder can be made there.
        App.DataFolder = Path.Combine(typeof(SaveSystemTests).Assembly.Location, "no folder");
        Start();
        App.NoticeFocus(false);
        Scenes.Find<SaveSystemManager>()!.ClearData();
        Assert.True(PlayerData.IsLoaded);
        // Errors are expected here, but each must be one of these three kinds of failed saving.
        Assert.All(Errors, line => Assert.Matches("^SaveFileStream: |is not saved!$|- failed!$", line));
    }

    static string FileOf(string name) => Path.Combine(Folder, name);

    /// <summary>A program that holds a file for itself: a virus scanner, or another copy of the game.</summary>
    static FileStream Hold(string name) => new(FileOf(name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);

    [Fact]
    public void A_save_that_cannot_be_opened_is_waited_for_and_otherwise_left_alone()
    {
        Saved = 777;
        App.NoticeQuit();
        var scanner = Hold("mainSaveData.save");
        // The file is set free after 300 milliseconds, while Start is still trying to open it.
        _ = Task.Delay(300).ContinueWith(_ => scanner.Dispose());
        Start();
        Assert.Equal((777, SaveTrouble.NONE), (Saved, SaveTroubles.Current));
        App.NoticeQuit();
        // Held during the whole of Start, the file is given up. The game begins with an empty save
        // and says LOCKED.
        using (Hold("mainSaveData.save"))
            Start();
        Assert.Equal((0, SaveTrouble.LOCKED), (Saved, SaveTroubles.Current));
        // After LOCKED neither a lost focus nor clearing nor quitting may touch the file, or the
        // 777 would be replaced by this empty game.
        Saved = 1;
        App.NoticeFocus(false);
        Scenes.Find<SaveSystemManager>()!.ClearData();
        App.NoticeQuit();
        Start();
        Assert.Equal((777, SaveTrouble.NONE), (Saved, SaveTroubles.Current));
    }

    [Fact]
    public void Settings_that_somebody_holds_keep_nobody_from_saving_and_come_back_when_they_are_free()
    {
        PlayerData.Settings.soundVolume = -7;
        App.NoticeQuit();
        // Held settings give way to the default of 20 and raise no trouble, and the main save is
        // still written.
        using (Hold("mainSettingsSaveData.save"))
        {
            Start();
            Saved = 2;
            App.NoticeFocus(false);
            Assert.Equal((20, SaveTrouble.NONE), (PlayerData.Settings.soundVolume, SaveTroubles.Current));
        }
        // The settings are free now. This notice has to bring back the -7 from the file and must
        // not write the default over it.
        App.NoticeFocus(false);
        Assert.Equal(-7, PlayerData.Settings.soundVolume);
        PlayerData.Settings.soundVolume = -5;
        App.NoticeQuit();
        Start();
        Assert.Equal((2, -5), (Saved, PlayerData.Settings.soundVolume));
    }

    [Fact]
    public void What_is_lost_beside_the_game_or_out_of_it_is_told_one_after_the_other()
    {
        // The constructor registers the object, so its class name gets into the main save.
        new SavedValue("COUNT");
        App.NoticeQuit();
        File.WriteAllText(FileOf("networkSaveData.save"), "rubbish");
        var file = FileOf("mainSaveData.save");
        // Changes one letter of the class name and keeps its length. Latin1 turns each byte into
        // one character and back, so the other bytes stay as they were.
        File.WriteAllText(file, File.ReadAllText(file, Encoding.Latin1).Replace("STATE.SavedValue", "STATE.SavedValux"), Encoding.Latin1);
        // Without its last 32 bytes the edited file is read and not taken for damaged: the trouble
        // is PART and not OLDER.
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^32]);
        Start();
        // The loss in the game itself comes first, then the lost letters. Forgetting one trouble
        // brings up the next.
        foreach (var trouble in new[] { SaveTrouble.PART, SaveTrouble.LETTERS, SaveTrouble.NONE })
        {
            Assert.Equal(trouble, SaveTroubles.Current);
            SaveTroubles.Forget(trouble);
        }
    }

    [Fact]
    public void A_second_copy_of_the_game_writes_nothing()
    {
        Saved = 777;
        App.NoticeQuit();
        // Takes the first game down before its file "open" is held by somebody else.
        World.Reset();
        using (Hold("open"))
        {
            Start();
            // The second copy can read the save and play on, but the 1 it sets must not reach the
            // disk.
            Assert.Equal((777, SaveTrouble.OPEN_ALREADY), (Saved, SaveTroubles.Current));
            Saved = 1;
            App.NoticeQuit();
            World.Reset();
        }
        Start();
        Assert.Equal((777, SaveTrouble.NONE), (Saved, SaveTroubles.Current));
    }

    /// <summary>What may have happened to the main save between two starts, which had 1 and then 2.</summary>
    public static readonly TheoryData<string, Action, SaveTrouble> Mishaps = new()
    {
        { "gone", () => File.Delete(FileOf("mainSaveData.save")), SaveTrouble.OLDER },
        { "cut", () => File.WriteAllBytes(FileOf("mainSaveData.save"), File.ReadAllBytes(FileOf("mainSaveData.save"))[..100]), SaveTrouble.OLDER },
        { "another of our files", () => File.Copy(FileOf("networkSaveData.save"), FileOf("mainSaveData.save"), true), SaveTrouble.OLDER },
        { "empty", () => File.WriteAllBytes(FileOf("mainSaveData.save"), []), SaveTrouble.OLDER },
    };

    /// <summary>
    /// The rows hold delegates, which the test runner cannot store while it lists the tests, so
    /// they are read when the test runs.
    /// </summary>
    [Theory, MemberData(nameof(Mishaps), DisableDiscoveryEnumeration = true)]
    public void The_backup_lives_through(string mishap, Action happens, SaveTrouble trouble)
    {
        // After these steps the main save has 2 and the backup has 1, the state of the last start.
        Saved = 1;
        App.NoticeQuit();
        Start();
        Saved = 2;
        App.NoticeQuit();
        happens();
        // Starting without saving leaves the files as they are, so the backup is used and the
        // trouble told three times in a row.
        for (var start = 0; start < 3; start++)
        {
            Start();
            Assert.True((Saved, SaveTroubles.Current) == (1, trouble), $"{mishap}: {Saved} at start {start}, {SaveTroubles.Current}");
        }
        // Saves the 1 as a whole main save, after which the next start has nothing to tell.
        App.NoticeQuit();
        Start();
        Assert.Equal((1, SaveTrouble.NONE), (Saved, SaveTroubles.Current));
    }

    [Fact]
    public void When_nothing_is_left_the_player_is_told_and_both_files_are_kept()
    {
        App.NoticeQuit();
        Start();
        // With the backup ruined too there is nothing to fall back on, which is LOST and not
        // OLDER.
        foreach (var file in new[] { "mainSaveData.save", "mainSaveData.savebackup" })
            File.WriteAllText(FileOf(file), "rubbish");
        Start();
        Assert.Equal(SaveTrouble.LOST, SaveTroubles.Current);
        App.NoticeQuit();
        // The new save must not replace the two unreadable files. Both are kept under another
        // name.
        Assert.Equal(2, Directory.GetFiles(Folder, "*.damaged1").Length);
    }

    [Fact]
    public void A_full_disk_is_told_until_there_is_room()
    {
        if (!OperatingSystem.IsLinux())
            return;
        var fresh = FileOf("mainSaveData.save.new");
        // Linux answers each write to this device with "no space left", so the new file can be
        // opened but not filled.
        File.CreateSymbolicLink(fresh, "/dev/full");
        App.NoticeFocus(false);
        Assert.Equal(SaveTrouble.DISK_FULL, SaveTroubles.Current);
        File.Delete(fresh);
        // One save that succeeds takes the trouble back.
        App.NoticeFocus(false);
        Assert.Equal(SaveTrouble.NONE, SaveTroubles.Current);
    }

    [Fact]
    public void Whoever_has_no_time_to_leave_loses_a_minute_and_nothing_that_matters()
    {
        (Saved, PlayerData.Settings.soundVolume) = (1, -7);
        // No App notice is given in this test, so whatever is on disk was saved by the running
        // game. Within 70 seconds the 1 is saved, while the 2 has had 10 seconds and is lost.
        World.Run(70);
        Saved = 2;
        World.Run(10);
        Start();
        Assert.Equal(1, Saved);
        Saved = 3;
        // A new key point is saved within 10 seconds and takes the 3 along.
        PlayerData.KeyPoints.Add(7);
        World.Run(10);
        Start();
        Assert.Equal((3, true), (Saved, PlayerData.KeyPoints.Has(7)));
        // A block holds for the timed saves too: 65 seconds pass and the 4 is not written.
        GameEventsSystem.Trigger(new EVENT_SaveSystemSettings(saveData: false, loadData: false, blockSaving: true, blockLoading: false));
        Saved = 4;
        World.Run(65);
        Start();
        Assert.Equal(3, Saved);
    }

    [Fact]
    public void What_is_written_beside_the_game_never_lies_over_a_later_save()
    {
        Saved = 1;
        // Begins to save the 1 in the background. The direct save of the 2 comes later and has to
        // win, even if the background work ends after it.
        _ = PlayerData.SaveDataMeanwhile();
        Saved = 2;
        Assert.True(PlayerData.SaveData());
        World.Run(1);
        Start();
        Assert.Equal(2, Saved);
    }

    [Fact]
    public void A_listener_that_fails_keeps_nobody_from_saving()
    {
        // The exception comes in the middle of the notice to quit, before the data is written.
        Scenes.Find<SaveSystemManager>()!.OnSaveDataBeforeSaveEvent.Raised += () => throw new InvalidOperationException();
        Saved = 1;
        App.NoticeQuit();
        Start();
        Assert.Equal(1, Saved);
    }

    /// <summary>
    /// A save of the first version, as a player may still have it. Does this fail? What was renamed needs
    /// [FormerName], and what was removed has to be carried over.
    /// </summary>
    [Fact]
    public void A_save_of_the_first_version_is_read_whole()
    {
        // Removes what the constructor's start left behind, so that the files of the archive are
        // the whole state.
        Directory.Delete(Folder, true);
        ZipFile.ExtractToDirectory(Path.Combine(Content.FindFolder(), "..", "tests", "game", "core", "saves", "0.1.0.zip"), Folder);
        Start();

        // Anything skipped or unknown while reading would be told as a warning or worse.
        Assert.DoesNotContain(Log.Recent, line => line.Kind >= LogKind.WARNING);
        Assert.Equal(777, GameServices.Get<SavedValue>("COINS")!.Value);
        Assert.NotNull(GameServices.Get<TimedValue>("ENERGY"));
        Assert.Equal((1234.5f, "a while"), (Statistics.Instance.Items[0].Value, Statistics.Instance.Items[0].ValueString));
        Assert.Single(HiddenItems.Items);
        Assert.Equal([0, 1, 12], PlayerData.KeyPoints.Select(point => point.index));
        // The values are compared as objects, so a class that changed on the way, such as 7 read
        // as 7.0, fails as well.
        object?[] values = [true, 7, 2.5f, "Grüße", LanguageCode.German, new Vector3(1, 2, 3), new List<int> { 4, 5 }, null];
        Assert.Equal(values, Enumerable.Range(0, values.Length).Select(i => PlayerData.Data.ParametersData[$"VALUE_{i}"]));
        Assert.Equal((LanguageCode.German, -3, true), (PlayerData.Settings.language, PlayerData.Settings.musicVolume, PlayerData.Settings.GetValue<bool>("PICTURE_SET")));
        Assert.Equal("Welcome", PlayerData.NetData.RecievedMails.Items.Single().header);
    }

    [Fact]
    public void A_setting_that_is_new_has_its_default_beside_the_players_own()
    {
        (PlayerData.Settings.musicVolume, PlayerData.Settings.sensabilityCamera) = (0, 0);
        App.NoticeQuit();
        var file = FileOf("mainSettingsSaveData.save");
        // With one letter changed the file no longer knows a soundVolume, as if it had been
        // written before that setting existed.
        File.WriteAllText(file, File.ReadAllText(file, Encoding.Latin1).Replace("soundVolume", "soundVolumX"), Encoding.Latin1);
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..^32]);
        Start();
        // The missing setting gets its default of 20. The zeros are the player's own and must not
        // be taken for missing.
        Assert.Equal((0, 20, 0), (PlayerData.Settings.musicVolume, PlayerData.Settings.soundVolume, PlayerData.Settings.sensabilityCamera));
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
        // Half a file cannot be read, so the backup from the last start takes over and the 2 is
        // lost.
        File.WriteAllBytes(file, bytes[..(bytes.Length / 2)]);
        Start();
        Assert.Equal(1, Saved);
        // The damaged file is put aside at its full length.
        Assert.Equal(bytes.Length / 2, new FileInfo(file + ".damaged1").Length);
    }

    [Fact]
    public void Letters_that_an_older_version_kept_together_go_to_whom_they_are_for()
    {
        var old = new NetworkSaveData();
        // The old data holds the letters of two people in one list.
        foreach (var name in new[] { "ada", "bea" })
            old.RecievedMails.Add(new GameMail("cleo", name, $"For {name}", "", "", 0));
        old.NetworkFriends.Add(new() { ID = "ada" });
        PlayerData.ReinitNetworkSaveData(old);
        // The e-mail of the profile decides whose data NetData shows. "ada" comes a second time to
        // prove that her letter is still there after the change to "bea". The old friends are
        // taken over for neither.
        foreach (var name in new[] { "ada", "bea", "ada" })
        {
            PlayerData.Data.ServerProfile.email = name;
            Assert.Equal($"For {name}", PlayerData.NetData.RecievedMails.Items.Single().header);
            Assert.Empty(PlayerData.NetData.NetworkFriends.Items);
        }
    }

    [Fact]
    public void Files_of_an_older_version_get_what_they_lack()
    {
        // Runs no constructor and no field initializer, so the fields are null or zero, like those
        // of a file that lacks them.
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
        // Quitting saves once more, which must not bring the cleared values back.
        App.NoticeQuit();
        Start();
        Assert.Equal((0, 20), (Saved, PlayerData.Settings.soundVolume));
    }

    /// <summary>
    /// The scale is rounded to tenths and kept between 0.1 and 2: 0.75 becomes 0.8 and 3 becomes 2.
    /// </summary>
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
        // The renderer was just set to other values, so the expected ones can only come from the
        // saved settings.
        GameGraphicSettings.LoadSettings();
        Assert.Equal((expected, true), (Renderer.PictureScale, Renderer.Shadows));
    }

    [Fact]
    public void Objects_are_found_by_their_exact_class_in_the_loaded_save()
    {
        Assert.Null(PlayerData.Data.ServiceLocator.GetList<SavedValue>());
        // Both objects register under the same class and ID. The first one stays and the second is
        // not taken in.
        var (first, second) = (new SavedValue("X"), new SavedValue("X"));
        Assert.Same(first, GameServices.Get<SavedValue>("X"));
        Assert.Null(GameServices.Get<object>("X"));
        // Removal goes by class and ID and not by the object, so naming the second one removes the
        // first. The list stays behind, empty.
        GameServices.Unregister(second, "X");
        Assert.Empty(PlayerData.Data.ServiceLocator.GetList<SavedValue>()!);
        Assert.Throws<ArgumentException>(() => GameServices.Register(this, "X"));
        first.Register();
        // The registered objects belong to the save data, so replacing the data leaves them
        // behind.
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
        // The object is also registered under COUNT. After loading, both ways must lead to one
        // object and not to two equal copies.
        PlayerData.Data.SetValue("COUNTER", counter);
        App.NoticeQuit();
        Start();
        Assert.Equal(values, Enumerable.Range(0, values.Length).Select(i => PlayerData.Data.ParametersData[$"{i}"]));
        Assert.Same(GameServices.Get<SavedValue>("COUNT"), PlayerData.Data.GetValue<SavedValue>("COUNTER"));
        Assert.Equal(3, PlayerData.Data.GetValue<SavedValue>("COUNTER")!.Value);
    }
}
