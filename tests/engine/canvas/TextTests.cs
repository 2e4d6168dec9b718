using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace TESTS.ENGINE;

public class TextTests : CanvasTest
{
    [Theory]
    [InlineData("one two three", "one two|three")]
    [InlineData("one\r\ntwo", "one|two")]
    [InlineData("<color=#FF0000FF>one</color> <b>two</b> 3 < 4", "one two 3|< 4")]
    [InlineData("nnnnnnnnnnnn", "nnnnnnnnn|nnn")]
    [InlineData("one\n\ntwo\n", "one||two|")]
    public void Lines_break_at_blanks_and_marks_take_no_room(string text, string lines)
    {
        var rich = new RichText();
        rich.Read(text, isBold: false);
        rich.Break(9.01f * Fonts.Regular.WidthOf('n'));
        var signs = string.Concat(rich.Letters.Select(letter => letter.Sign));
        Assert.Equal(lines, string.Join('|', rich.Lines.Select(line => signs[line.Start..line.End].TrimEnd())));
    }

    [Fact]
    public void Marks_colour_what_is_between_them()
    {
        var rich = new RichText();
        rich.Read("a<color=#FF000080>b<color=green>c</color>d</color>e<color=nothing>", isBold: false);
        Assert.Equal("abcde<color=nothing>", string.Concat(rich.Letters.Select(letter => letter.Sign)));
        Assert.Null(rich.Letters[0].Color);
        Assert.Equal("ff000080", rich.Letters[1].Color.ToString());
        Assert.NotEqual(rich.Letters[1].Color, rich.Letters[2].Color);
        Assert.Equal(rich.Letters[1].Color, rich.Letters[3].Color);
        Assert.Null(rich.Letters[4].Color);
    }

    [Fact]
    public void Marks_take_no_room_in_a_text_of_the_world_either()
    {
        var text = SceneObject.Create("number").Add<WorldText>();
        text.Text = "12";
        var plain = text.Extent;
        text.Text = "<color=#FF0000FF>12</color>";
        Assert.Equal(plain, text.Extent);
    }
}
