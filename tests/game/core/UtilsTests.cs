/*
 * Checks the plain helpers for comparing, calculating, chance, spans, text and geometry. They need
 * no world, so the class stands without WorldTest. Most tests are tables whose rows hold the edge
 * cases: division by zero, NaN, halves, negative values and empty input. Random draws are counted
 * over many tries and compared with wide limits.
 */
using GAME.UTILS;

namespace TESTS.GAME.CORE;

public class UtilsTests
{
    /// <summary>
    /// BETWEEN includes both bounds and does not swap them, so 5 is not between 6 and 4. NaN is
    /// unequal even to itself and fails a comparison by order.
    /// </summary>
    [Theory]
    [InlineData(ComparsionType.BETWEEN, 5, 5, 5, true)]
    [InlineData(ComparsionType.BETWEEN, 5, 6, 4, false)]
    [InlineData(ComparsionType.NOT_EQUAL, float.NaN, float.NaN, 0, true)]
    [InlineData(ComparsionType.LESS_OR_EQUAL, float.NaN, 1, 0, false)]
    [InlineData(ComparsionType.MORE_OR_EQUAL, 1, 1, 0, true)]
    public void Compares(ComparsionType type, float a, float b, float c, bool expected) =>
        Assert.Equal(expected, MathUtils.CompareValues(type, a, b, c));

    /// <summary>
    /// The whole-number results follow from integer division: -7 / 2 is cut to -3, and for PERCENT
    /// 50 / 100 is already 0 before it meets the 10, while 150 / 100 gives 1 and so 10. Dividing by
    /// zero gives 0 there instead of throwing, and an undefined operation gives 0 in both.
    /// </summary>
    [Theory]
    [InlineData(MathOperationType.DIVIDE, 7, 0, float.PositiveInfinity, 0)]
    [InlineData(MathOperationType.DIVIDE, -7, 2, -3.5, -3)]
    [InlineData(MathOperationType.PERCENT, 50, 10, 5, 0)]
    [InlineData(MathOperationType.PERCENT, 150, 10, 15, 10)]
    [InlineData((MathOperationType)9, 1, 1, 0, 0)]
    public void Calculates(MathOperationType type, int a, int b, float asFloat, int asInt)
    {
        // The cast chooses the float version; the line below takes the one for whole numbers.
        Assert.Equal(asFloat, MathUtils.MathOperation(type, (float)a, b));
        Assert.Equal(asInt, MathUtils.MathOperation(type, a, b));
    }

    /// <summary>
    /// A negative chance counts by its size: -0.3 comes true about 30000 times in 100000. Only 0
    /// and 1 have exact limits.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.001f, 70, 130)]
    [InlineData(0.5f, 49_000, 51_000)]
    [InlineData(-0.3f, 29_000, 31_000)]
    [InlineData(1, 100_000, 100_000)]
    public void Chances_come_as_often_as_they_say(float chance, int least, int most)
    {
        GameRandom.Init(7);
        Assert.InRange(Enumerable.Range(0, 100_000).Count(_ => GameRandom.IsChance(chance)), least, most);
    }

    [Theory]
    [InlineData("1..2", "1-2", new[] { 1, 2 })]
    [InlineData("-3..-1", "-3--1", new[] { -3, -2, -1 })]
    [InlineData("4..4", "4-4", new[] { 4 })]
    [InlineData("7", "7", new[] { 7 })]
    public void A_span_gives_both_its_ends_and_what_lies_between_equally_often(string written, string shown, int[] drawn)
    {
        GameRandom.Init(7);
        var (whole, number) = (RangeIntValue.Read(written)!, RangeFloatValue.Read(written)!);
        Assert.Equal((shown, shown), (whole.ToString(), number.ToString()));
        // The float span is held to the same even spread. Fractions between 1 and 2, cut by the
        // cast, would almost never give 2, so a span with whole ends has to draw whole numbers.
        foreach (var draws in new[] { Draws(() => whole.Value), Draws(() => (int)number.Value) })
        {
            Assert.Equal(drawn, draws.Keys.Order());
            // With three values each is expected about 333 times, within 266 and 400.
            Assert.All(draws.Values, count => Assert.InRange(count, 800 / drawn.Length, 1200 / drawn.Length));
        }

        static Dictionary<int, int> Draws(Func<int> draw) => Enumerable.Range(0, 1000).CountBy(_ => draw()).ToDictionary();
    }

    /// <summary>
    /// Read answers with null and does not throw. The fraction in "1.2..2" is refused by the float
    /// span too.
    /// </summary>
    [Theory]
    [InlineData("8..5")]
    [InlineData("1.2..2")]
    [InlineData("nan")]
    [InlineData("1..nan")]
    [InlineData("1..2..3")]
    [InlineData("1..")]
    public void A_span_that_makes_no_sense_is_refused(string written) =>
        Assert.Equal((null, null), (RangeIntValue.Read(written), RangeFloatValue.Read(written)));

    [Fact]
    public void Weights_decide_the_pick()
    {
        // An empty list also gives 0, which is no valid index into it, so a caller has to check
        // for that first.
        Assert.Equal((2, 0, 0), (GameRandom.GetRandomChanceIndex([0, 0, 5]), GameRandom.GetRandomChanceIndex([]), GameRandom.GetRandomChanceIndex([0, 0])));
        var picks = Enumerable.Range(0, 1000).Select(_ => GameRandom.GetRandomChanceIndex([1, 0, 3])).ToList();
        Assert.DoesNotContain(1, picks);
        // A weight of 3 in 4 means about 750 picks. The draws are not seeded here, but the limits
        // lie some seven standard deviations away.
        Assert.InRange(picks.Count(pick => pick == 2), 650, 850);
    }

    /// <summary>
    /// The values ending in .125, .375, .25 and .5 are exact in binary, so they are true halves and
    /// not near ones.
    /// </summary>
    [Theory]
    [InlineData(0.125f, 2, 0.12f)]
    [InlineData(0.375f, 2, 0.38f)]
    [InlineData(1.25f, 1, 1.2f)]
    [InlineData(-3.5f, 0, -4)]
    [InlineData(-2.5f, 0, -2)]
    public void Rounds_halves_to_the_even_digit(float value, int digits, float expected) =>
        Assert.Equal(expected, Utils.Round(value, digits));

    /// <summary>
    /// Each division by a thousand adds one K, so 3e9 gets three. Negative values are written out
    /// in full.
    /// </summary>
    [Theory]
    [InlineData(1500, "1.5K")]
    [InlineData(2_500_000, "2.5KK")]
    [InlineData(3e9f, "3KKK")]
    [InlineData(999, "999")]
    [InlineData(-5000, "-5000")]
    public void Shortens_big_values(float value, string expected) => Assert.Equal(expected, Utils.FormatBigValueToString(value, 1, "K"));

    /// <summary>
    /// Without days the 2 days are dropped, not added to the hours as 53. The sign is lost as well.
    /// </summary>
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
        // The limit is 2.5 and not 3 because an arc square to a slanted line leans: with ends 2
        // apart in height over 10, its middle rises 3 * 10 / √104, about 2.94.
        Assert.True(points[2].Y > (startHeight + endHeight) / 2 + 2.5f);
    }

    [Fact]
    public void Points_on_a_closed_circle_end_where_they_began()
    {
        var points = MathUtils.GetPositionsOnRadiusByAngle(4, 1, 0, default, true);
        Assert.Equal(5, points.Count);
        // Compared exactly, unlike the quarter point below, so the closing point must be the first
        // one again and not just close to it.
        Assert.Equal(points[0], points[4]);
        Assert.True(Vector3.Distance(points[1], Vector3.UnitY) < 1e-5f);
    }
}
