using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>Writes and reads what is kept between runs.</summary>
public static class BinarySerializator
{
    public static string GetApplicationDirectoryPath() => App.DataFolder;

    public static void CheckDirectory(string fullPath) => Directory.CreateDirectory(fullPath);

    public static string GetFullPath(string filepath, string extension) => $"{filepath}.{extension}";

    public static bool Save(string saveName, string SaveExtension, object saveData)
    {
        Log.Error("SaveFileStream: nothing can be written yet");
        return false;
    }

    public static object? Load(string saveName, string SaveExtension) => null;

    public static void Clear(string saveName, string saveExtension) => File.Delete(GetFullPath(saveName, saveExtension));
}
