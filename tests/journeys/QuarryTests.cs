using System.Numerics;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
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
    static void Walk(float x, float z)
    {
        Vector2 Way() => new(x - Player.Position.X, z - Player.Position.Z);
        for (var frames = 0; frames < 1200 && Way().Length() > 0.25f; frames++)
        {
            Hold(Key.D, Way().X > 0.12f);
            Hold(Key.A, Way().X < -0.12f);
            Hold(Key.W, Way().Y > 0.12f);
            Hold(Key.S, Way().Y < -0.12f);
            World.Step();
        }
        Input.LetGo();
        World.Step();
        Assert.True(Way().Length() < 0.6f, $"stuck at {Player.Position} on the way to {x} {z}");

        static void Hold(Key key, bool isDown)
        {
            if (isDown)
                Input.Press(key);
            else
                Input.Release(key);
        }
    }

    [Fact]
    public void The_quarry_is_played_through_and_leads_back_to_the_camp()
    {
        Walk(0, 10.5f);
        Assert.Equal(2, Coins);
        var crate = Part("Crate 1")!;
        var seen = Camera.Main!.ToScreen(crate.Position + new Vector3(0, 0.5f, 0));
        Input.Click(new Vector2(seen.X, seen.Y));
        World.Run(1.5f);
        Assert.False(crate.Find("Whole")!.IsActive);
        var coin = crate.Find("Inside")!.Find("Coin")!.Position;
        Walk(coin.X, coin.Z);
        Assert.Equal(3, Coins);

        Walk(-2, 11);
        Walk(-13.4f, 10.5f);
        Walk(-13.4f, 9.4f);
        World.Run(2);
        Assert.All(Part("Lamps")!.Children, lamp => Assert.True(lamp.Find("Flame")!.IsActive));

        // Whoever waits below the rocks is thrown back.
        Walk(-13.4f, 20.6f);
        World.Run(4);
        Assert.InRange(Player.Position.Z, 14, 18.6f);
        Walk(-13.4f, 31);

        var before = Coins;
        Walk(-7, 32);
        Walk(4.8f, 28);
        Assert.False(Part("Gate")!.Find("Out")!.IsActive);
        World.Run(8);
        Assert.True(Part("Gate")!.Find("Out")!.IsActive);
        Assert.True(Part("Treasure")!.Children.Count > 8);

        Walk(3.8f, 24);
        Walk(3.8f, 14);
        Assert.Equal(0, Player.Position.Y, 1);
        Assert.True(Coins > before + 5);
        Walk(0, 0);
        Input.Press(Key.S);
        World.Run(3);
        Assert.Equal("CAMP", Scenes.CurrentName);
        Assert.True(Content.Get<KeyPointSO>("QUARRY_WAY_BACK")!.KeyPointExist());
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_cart_rolls_into_the_crates_and_the_hidden_corner_can_be_reached()
    {
        Walk(-7.2f, 15);
        Walk(-7, 16.8f);
        Walk(-5, 16.2f);
        World.Run(2);
        Assert.Equal(5.4f, Part("YardCart")!.Find("Cart")!.Position.Z, 1);
        Assert.False(Part("CartCrate 2")!.Find("Whole")!.IsActive);

        Player.Get<RigidBody>()!.Teleport(new Vector3(9, 1.8f, 31));
        Walk(11.6f, 33.2f);
        Walk(14, 34.2f);
        Walk(19.6f, 32);
        Assert.Null(Part("HiddenCoin 1"));
        Assert.Empty(Errors);
    }
}
