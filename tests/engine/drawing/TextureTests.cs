using ENGINE.DRAWING;

namespace TESTS.ENGINE;

public class TextureTests : WorldTest
{
    [Fact]
    public void A_picture_survives_the_way_to_a_file_and_back()
    {
        var pixels = new byte[5 * 3 * 4];
        new Random(1).NextBytes(pixels);
        var read = Texture.FromPng(new Texture(5, 3, pixels).ToPng())!;
        Assert.Equal(new Vector2(5, 3), read.Size);
        Assert.Equal(pixels, read.ReadPixels());
        Assert.Equal((new Vector2(5, 3), Vector2.Zero, 100f), (new Sprite(read).Size, new Sprite(read).pivot, new Sprite(read).pixelsPerUnit));
    }

    [Fact]
    public void What_is_no_picture_or_claims_to_be_huge_is_refused()
    {
        var file = new Texture(2, 2, new byte[16]).ToPng();
        Assert.Null(Texture.FromPng([]));
        Assert.Null(Texture.FromPng(file.AsSpan(0, 30)));
        Assert.Null(Texture.FromPng([1, .. file]));
        file[17] = 2;
        Assert.Null(Texture.FromPng(file));
    }
}
