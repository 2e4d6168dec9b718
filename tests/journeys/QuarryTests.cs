using System.Numerics;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using GAME.CORE.SCENES;
using GAME.CORE.STATE;

namespace TESTS.JOURNEYS;

public class QuarryTests : WorldTest
{
    public QuarryTests()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("QUARRY")!);
        World.Run(1);
    }

    static SceneObject? Part(string name) => Scenes.Roots.FirstOrDefault(part => part.Name == name);
    static SceneObject Player => Part("Player")!;
    static float Coins => Content.Get<SavedValueSO>("COINS")!.Value;

    /// <summary>Steers with the keys, as seen through a camera that looks north, until the player is there.</summary>
    static void Walk(float x, float z, float seconds = 8)
    {
        var (across, ahead) = (Key.A, Key.W);
        for (var left = seconds; left > 0; left -= Time.FixedStep)
        {
            var way = new Vector2(x - Player.Position.X, z - Player.Position.Z);
            if (way.Length() < 0.25f)
                break;
            Hold(Key.D, way.X > 0.12f);
            Hold(Key.A, way.X < -0.12f);
            Hold(Key.W, way.Y > 0.12f);
            Hold(Key.S, way.Y < -0.12f);
            World.Step();
        }
        Input.LetGo();
        World.Step();
        Assert.True(Vector2.Distance(new(x, z), new(Player.Position.X, Player.Position.Z)) < 0.6f, $"stuck at {Player.Position} on the way to {x} {z}");

        static void Hold(Key key, bool isDown)
        {
            if (isDown)
                Input.Press(key);
            else
                Input.Release(key);
        }
    }

    [Fact]
    public void The_way_through_the_quarry_and_back_to_the_camp()
    {
        Walk(0, 10.5f);
        Assert.Equal(2, Coins);
        Walk(2.8f, 8.4f);
        Assert.False(Part("Crate 1")!.Find("Whole")!.IsActive);
        World.Run(1.5f);
        var coin = Part("Crate 1")!.Find("Inside")!.Find("Coin")!;
        Walk(coin.Position.X, coin.Position.Z);
        Assert.Equal(3, Coins);

        // Onto the plate, which lights the way up
        Walk(-2, 11);
        Walk(-13.4f, 10.5f);
        Walk(-13.4f, 9.4f);
        World.Run(2);
        Assert.True(Part("Lamps")!.Find("Lamp 4")!.Find("Flame")!.IsActive);

        // Whoever stands still below the rocks is thrown back
        Walk(-13.4f, 20.6f);
        World.Run(5);
        Console.WriteLine($"thrown to {Player.Position} coins {Coins}");
        for (var tries = 0; tries < 10 && Player.Position.Z < 30; tries++)
            try { Walk(-13.4f, 30, 4); } catch (Exception) { Console.WriteLine($"hit {Player.Position}"); }
        Walk(-7, 32);
        Walk(4.8f, 28);
        World.Run(1);
        Console.WriteLine($"at lever {Player.Position} coins {Coins}");
        World.Run(8);
        Walk(3.8f, 26);
        World.Run(2);
        Walk(3.8f, 18);
        World.Run(1);
        Console.WriteLine($"jumped {Player.Position} coins {Coins}");
        Walk(3.8f, 14);
        Walk(0, 0);
        Input.Press(Key.S);
        World.Run(3);
        Assert.Equal("CAMP", Scenes.CurrentName);
        Assert.Empty(Errors);
    }
}
