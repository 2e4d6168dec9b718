/*
 * Checks that a reader working alongside SafeFile.Write finds either the old or the new content,
 * whole.
 */
using SERIALIZATION;

namespace TESTS.SERIALIZATION;

public class SafeFileTests
{
    [Fact]
    public async Task A_file_is_whole_at_every_moment()
    {
        var folder = Directory.CreateTempSubdirectory("farcamp-");
        var path = Path.Combine(folder.FullName, "save");
        SafeFile.Write(path, new byte[100_000]);
        var writing = Task.Run(() =>
        {
            for (byte i = 1; i <= 100; i++)
                SafeFile.Write(path, Enumerable.Repeat(i, 100_000).ToArray());
        });
        while (!writing.IsCompleted)
        {
            var content = File.ReadAllBytes(path);
            Assert.Equal(100_000, content.Length);
            // Each write repeats a single byte, so a mixture of two writes would show a second
            // value.
            Assert.Equal(-1, content.AsSpan().IndexOfAnyExcept(content[0]));
        }
        await writing;

        // Nothing but the save itself may remain in the folder.
        Assert.Equal([path], Directory.GetFiles(folder.FullName));
        folder.Delete(true);
    }
}
