/*
 * Loads the content, which must return an empty result, then twice opens the camp, the supplies
 * window and the journal, printing the coins and label texts at each step, so that after the load
 * only an exception can fail the test.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.PRESENTATION.UI;

namespace TESTS.JOURNEYS;

public class SuppliesTests : WorldTest
{
    [Fact]
    public void X()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        for (var i = 0; i < 2; i++)
        {
            Scenes.Load(Content.Get<Scene>("CAMP")!);
            World.Run(2);
            // Aggregate has no seed here and throws if the scene holds no label.
            Console.WriteLine($"{i}: {Content.Get<SavedValueSO>("COINS")!.Value} " + Scenes.FindAll<Label>().Select(l => l.Text).Aggregate((a, b) => a + "|" + b));
            Content.Get<UISO>("SUPPLIES")!.ShowUI();
            World.Run(1);
            Console.WriteLine($"{i}: {Content.Get<SavedValueSO>("COINS")!.Value} " + Scenes.FindAll<Label>().Select(l => l.Text).Aggregate((a, b) => a + "|" + b));
            Content.Get<UISO>("JOURNAL")!.ShowUI();
            World.Run(1);
            Console.WriteLine($"{i}: {Content.Get<SavedValueSO>("COINS")!.Value} " + Scenes.FindAll<Label>().Select(l => l.Text).Aggregate((a, b) => a + "|" + b));
            App.NoticeQuit();
            Console.WriteLine(string.Join("\n", Log.Recent.Select(l => l.Kind + l.Text)));
            // The second round starts from this reset, so comparing the two printouts shows what
            // outlives it.
            World.Reset();
        }
    }
}
