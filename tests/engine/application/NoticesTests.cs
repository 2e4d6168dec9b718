/*
 * Checks that the packages named in four project files also appear in the third-party notices,
 * taking the parent of the content folder as the root.
 */
using System.Text.RegularExpressions;
using ENGINE.CONTENT;

namespace TESTS.ENGINE;

public partial class NoticesTests
{
    [Fact]
    public void Whatever_is_passed_on_with_the_game_is_named()
    {
        var root = Path.Combine(Content.FindFolder(), "..");
        var packages = new[] { "engine", "game", "serialization", "server" }.SelectMany(project => Package().Matches(File.ReadAllText(Path.Combine(root, project, project + ".csproj"))));
        var notices = File.ReadAllText(Path.Combine(root, "game", "THIRD-PARTY-NOTICES.txt"));
        Assert.All(packages, package => Assert.Contains(package.Groups[1].Value, notices));
    }

    /// <summary>
    /// Group 1 is the package's name; Include must directly follow the element's name.
    /// </summary>
    [GeneratedRegex("<Package(?:Reference|Download) Include=\"(.+?)\"")]
    private static partial Regex Package();
}
