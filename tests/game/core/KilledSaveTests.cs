/*
 * Kills a second process in the middle of saving and checks that its files are still whole.
 * SaveAndKill starts the test assembly as a program on the same data folder, where SaveUntilKilled
 * raises the number in each game's file and prints it after the save. The test then loads the
 * files and compares them with what was printed.
 */
using System.Diagnostics;
using ENGINE;
using GAME.CORE.SAVES;

namespace TESTS.GAME.CORE;

public class KilledSaveTests : WorldTest
{
    /// <summary>
    /// The values of one save share one number, so a file mixed from two saves makes Single in Load
    /// throw.
    /// </summary>
    const int Games = 20, Kills = 5, Values = 1000;

    [Fact]
    public void A_game_that_is_killed_while_saving_has_its_old_or_its_new_save_whole()
    {
        GameLog.Init(GameLogType.FULL);
        for (var kill = 0; kill < Kills; kill++)
        {
            var told = SaveAndKill();
            // The kill may fall between the finished save and its line of output. If "3 17" was
            // the last line of game 3, its file may hold 17 or 18.
            for (var game = 0; game < Games; game++)
                Assert.InRange(Load(game), told[game], told[game] + 1);
        }
        Assert.Empty(Errors);
    }

    /// <summary>Goes on with twenty games at once, each in a thread, and says which save of which game is done.</summary>
    internal static void SaveUntilKilled(string folder)
    {
        App.DataFolder = folder;
        Directory.CreateDirectory(folder);
        var end = DateTime.UtcNow.AddSeconds(10);
        var threads = Enumerable.Range(0, Games).Select(game => new Thread(() =>
        {
            while (DateTime.UtcNow < end)
            {
                var (save, number) = (new SaveData(), Load(game) + 1);
                for (var i = 0; i < Values; i++)
                    save.SetValue($"VALUE_{i}", number);
                if (BinarySerializator.Save(FileOf(game), "save", save))
                    Console.WriteLine($"{game} {number}");
            }
        })).ToList();
        threads.ForEach(thread => thread.Start());
    }

    /// <summary>The last save of each game that was said to be done.</summary>
    static int[] SaveAndKill()
    {
        // Games that print nothing before the kill keep the number they had on disk.
        var told = Enumerable.Range(0, Games).Select(Load).ToArray();
        using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(KilledSaveTests).Assembly.Location, App.DataFolder]) { RedirectStandardOutput = true })!;
        // Waits for the first finished save, so that the kill hits the saving and not the start of
        // the program.
        var first = program.StandardOutput.ReadLine()!;
        // Reading goes on in the background, as a full pipe would stop the child's saves.
        var others = program.StandardOutput.ReadToEndAsync();
        Thread.Sleep(Random.Shared.Next(100));
        program.Kill();
        foreach (var line in others.Result.Split('\n', StringSplitOptions.RemoveEmptyEntries).Prepend(first))
            told[int.Parse(line.Split(' ')[0])] = int.Parse(line.Split(' ')[1]);
        return told;
    }

    /// <summary>The number that all of a save's values have; 0 where there is no save yet.</summary>
    static int Load(int game) => BinarySerializator.Load<SaveData>(FileOf(game), "save") is { } save
        ? Enumerable.Range(0, Values).Select(i => save.GetValue<int>($"VALUE_{i}")).Distinct().Single() : 0;

    static string FileOf(int game) => Path.Combine(App.DataFolder, $"game{game}");
}
