using ENGINE.CONTENT;

namespace TESTS;

/// <summary>Content that a test writes for itself.</summary>
static class WrittenContent
{
    /// <summary>Loads it in place of whatever was loaded; there must be nothing wrong with it.</summary>
    public static void Load(string text)
    {
        var folder = Directory.CreateTempSubdirectory("farcamp").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "test.yaml"), text);
            Assert.Empty(Content.Load(folder));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
