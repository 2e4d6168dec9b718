using ENGINE.CONTENT;

namespace TESTS.GAME;

public class ContentTests
{
    [Fact]
    public void All_content_fits() => Assert.Empty(Content.Check(Content.FindFolder()).Problems);
}
