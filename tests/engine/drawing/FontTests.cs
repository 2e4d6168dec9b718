using ENGINE.DRAWING;

namespace TESTS.ENGINE;

public class FontTests
{
    [Fact]
    public void Every_weight_knows_the_letters_of_the_games_languages()
    {
        foreach (var weight in Enum.GetValues<FontWeight>())
            foreach (var sign in "AzÄÖÜäöüßЖяёЇ€–…“×")
                Assert.True(Fonts.Get(weight).ShapeOf(sign) > 0, $"{weight} lacks {sign}");
    }

    [Fact]
    public void Widths_grow_with_the_size_and_neighbours_are_drawn_together()
    {
        var font = Fonts.Regular;
        Assert.Equal(2 * font.Measure("The camp", 14), font.Measure("The camp", 28), 3);
        Assert.True(font.Measure("AV", 100) < font.Measure("A", 100) + font.Measure("V", 100) - 1);
        Assert.True(Fonts.Bold.Measure("camp", 20) > font.Measure("camp", 20));
        Assert.InRange(font.Measure("camp", 20), 45, 55);
    }

    [Theory]
    [InlineData("one two three", 1000, 13)]
    [InlineData("one two three", 7.5f, 8)]
    [InlineData("one\ntwo", 1000, 4)]
    [InlineData("extraordinary", 3, 3)]
    [InlineData("W", 0, 1)]
    public void Lines_break_at_blanks_or_in_words_that_are_too_long(string text, float letters, int expected)
    {
        var width = letters * Fonts.Regular.Measure("n", 20);
        Assert.Equal(expected, Fonts.Regular.Fit(text, 20, width));
    }

    [Theory]
    [InlineData('0')]
    [InlineData('j')]       // hangs below the line
    [InlineData(' ')]
    public void A_letter_is_a_picture_too(char sign)
    {
        var picture = Fonts.Bold.Picture(sign);
        var ink = picture.ReadPixels().Where(static (_, i) => i % 4 == 3).Average(static alpha => alpha / 255f);
        Assert.Equal(Fonts.Bold.Picture('1').Height, picture.Height);
        Assert.InRange(ink, sign == ' ' ? 0 : 0.2f, sign == ' ' ? 0 : 0.8f);
    }
}
