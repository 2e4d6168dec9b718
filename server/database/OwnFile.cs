namespace SERVER;

/// <summary>A file that nobody but its owner may read. On Windows the folder says who may.</summary>
static class OwnFile
{
    const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Makes it if it isn't there.</summary>
    public static void Keep(string file)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            if (File.Exists(file))
                File.SetUnixFileMode(file, Owner);
            else
                new FileStream(file, new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, UnixCreateMode = Owner }).Dispose();
        }
        catch (UnauthorizedAccessException)
        {
            // Whose it is says who reads it.
        }
    }
}
