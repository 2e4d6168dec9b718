using System.Numerics;
using GAME.UTILS;

namespace TESTS.GAME.CORE;

public class UtilsTests
{
    [Theory]
    [InlineData(ComparsionType.BETWEEN, 5, 5, 5, true)]
    [InlineData(ComparsionType.BETWEEN, 5, 6, 4, false)]
    [InlineData(ComparsionType.NOT_EQUAL, float.NaN, float.NaN, 0, true)]
    [InlineData(ComparsionType.LESS_OR_EQUAL, float.NaN, 1, 0, false)]
    [InlineData(ComparsionType.MORE_OR_EQUAL, 1, 1, 0, true)]
    public void Compares(ComparsionType type, float a, float b, float c, bool expected) =>
        Assert.Equal(expected, MathUtils.CompareValues(type, a, b, c));

    [Theory]
    [InlineData(MathOperationType.DIVIDE, 7, 0, float.PositiveInfinity, 0)]
    [InlineData(MathOperationType.DIVIDE, -7, 2, -3.5, -3)]
    [InlineData(MathOperationType.PERCENT, 50, 10, 5, 0)]
    [InlineData(MathOperationType.PERCENT, 150, 10, 15, 10)]
    [InlineData((MathOperationType)9, 1, 1, 0, 0)]
    public void Calculates(MathOperationType type, int a, int b, float asFloat, int asInt)
    {
        Assert.Equal(asFloat, MathUtils.MathOperation(type, (float)a, b));
        Assert.Equal(asInt, MathUtils.MathOperation(type, a, b));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5f, 500)]
    [InlineData(-0.3f, 300)]
    [InlineData(1, 1000)]
    public void Chances_come_as_often_as_they_say(float chance, int ofThousand)
    {
        GameRandom.Init(7);
        var hits = Enumerable.Range(0, 20_000).Count(_ => GameRandom.IsChance(chance)) / 20.0;
        Assert.InRange(hits, ofThousand is 0 or 1000 ? ofThousand : ofThousand - 20, ofThousand is 0 or 1000 ? ofThousand : ofThousand + 20);
    }

    [Fact]
    public void Weights_decide_the_pick()
    {
        Assert.Equal((2, 0, 0), (GameRandom.GetRandomChanceIndex([0, 0, 5]), GameRandom.GetRandomChanceIndex([]), GameRandom.GetRandomChanceIndex([0, 0])));
        var picks = Enumerable.Range(0, 1000).Select(_ => GameRandom.GetRandomChanceIndex([1, 0, 3])).ToList();
        Assert.DoesNotContain(1, picks);
        Assert.InRange(picks.Count(pick => pick == 2), 650, 850);
    }

    [Theory]
    [InlineData(0.125f, 2, 0.12f)]
    [InlineData(0.375f, 2, 0.38f)]
    [InlineData(1.25f, 1, 1.2f)]
    [InlineData(-3.5f, 0, -4)]
    [InlineData(-2.5f, 0, -2)]
    public void Rounds_halves_to_the_even_digit(float value, int digits, float expected) =>
        Assert.Equal(expected, Utils.Round(value, digits));

    [Theory]
    [InlineData(1500, "1.5K")]
    [InlineData(2_500_000, "2.5KK")]
    [InlineData(3e9f, "3KKK")]
    [InlineData(999, "999")]
    [InlineData(-5000, "-5000")]
    public void Shortens_big_values(float value, string expected) => Assert.Equal(expected, Utils.FormatBigValueToString(value, 1, "K"));

    [Theory]
    [InlineData(true, true, true, true, "2d 05:03:09")]
    [InlineData(true, true, true, false, "05:03:09")]
    [InlineData(false, true, true, false, "05:03")]
    [InlineData(false, false, false, false, "")]
    public void Writes_times(bool seconds, bool minutes, bool hours, bool days, string expected)
    {
        var time = new TimeSpan(2, 5, 3, 9);
        Assert.Equal(expected, Utils.TimeSpanToString(time, seconds, minutes, hours, days));
        Assert.Equal(expected, Utils.TimeSpanToString(-time, seconds, minutes, hours, days));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 0)]
    [InlineData(-2, 0)]
    public void An_arc_rises_in_its_middle_whichever_end_is_higher(float startHeight, float endHeight)
    {
        var (start, end) = (new Vector3(0, startHeight, 0), new Vector3(10, endHeight, 0));
        var points = Utils.GetParabolaPoints(start, end, 3, 4);
        Assert.Equal((5, start, end), (points.Count, points[0], points[4]));
        Assert.Equal(3, Vector3.Distance((start + end) / 2, points[2]), 3);
        Assert.True(points[2].Y > (startHeight + endHeight) / 2 + 2.5f);
    }

    [Fact]
    public void Points_on_a_closed_circle_end_where_they_began()
    {
        var points = MathUtils.GetPositionsOnRadiusByAngle(4, 1, 0, default, true);
        Assert.Equal(5, points.Count);
        Assert.Equal(points[0], points[4]);
        Assert.True(Vector3.Distance(points[1], Vector3.UnitY) < 1e-5f);
    }
}
