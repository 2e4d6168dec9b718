/*
 * Checks that PoissonDiscSampling fills a region densely, keeps the distance between points and
 * refuses a radius it cannot work with.
 */
using GAME.UTILS;

namespace TESTS.GAME.CORE;

public class ScatteringTests : WorldTest
{
    [Fact]
    public void Points_lie_dense_but_never_too_close()
    {
        var size = new Vector2(30, 20);
        var points = PoissonDiscSampling.GeneratePoints(1, size, 30);
        // At distance 1 a perfect honeycomb has about 693 points on an area of 600, so 700 is
        // close to the most possible.
        Assert.InRange(points.Count, 350, 700);
        for (var i = 0; i < points.Count; i++)
        {
            Assert.True(points[i].X >= 0 && points[i].Y >= 0 && points[i].X < size.X && points[i].Y < size.Y);
            for (var j = 0; j < i; j++)
                Assert.True(Vector2.Distance(points[i], points[j]) >= 1);
        }
    }

    /// <summary>
    /// The last radius is positive but tiny: a region of 100 by 100 would have 10 million steps
    /// along each side.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(float.NaN)]
    [InlineData(1e-5f)]
    public void A_senseless_radius_gives_no_points_and_an_error(float radius)
    {
        GameLog.Init(GameLogType.FULL);
        Assert.Empty(PoissonDiscSampling.GeneratePoints(radius, new Vector2(100, 100), 30));
        Assert.Single(Errors);
    }
}
