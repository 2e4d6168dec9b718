using System.Reflection;

namespace ENGINE.DRAWING;

/// <summary>The Inter typeface in its weights. Texts can be measured without a window.</summary>
public static class Fonts
{
    const string Library = "Avalonia.Fonts.Inter.dll";

    static readonly string[] _files = ["Thin", "Light", "Regular", "Medium", "SemiBold", "Bold"];
    static readonly Lazy<Font[]> _fonts = new(Read);

    public static Font Regular => Get(FontWeight.REGULAR);
    public static Font Medium => Get(FontWeight.MEDIUM);
    public static Font SemiBold => Get(FontWeight.SEMI_BOLD);
    public static Font Bold => Get(FontWeight.BOLD);

    public static Font Get(FontWeight weight) => _fonts.Value[(int)weight];

    /// <summary>The library carries its files one after another in a single stream, behind a list of their names.</summary>
    static Font[] Read()
    {
        var library = Assembly.LoadFile(Path.Combine(AppContext.BaseDirectory, Library));
        using var stream = library.GetManifestResourceStream("!AvaloniaResources")
            ?? throw new InvalidDataException($"{Library} holds no fonts.");
        using var reader = new BinaryReader(stream);
        var start = reader.ReadInt32() + sizeof(int);
        _ = reader.ReadInt32();
        var places = new Dictionary<string, (int Offset, int Length)>();
        for (var left = reader.ReadInt32(); left > 0; left--)
            places[reader.ReadString()] = (reader.ReadInt32(), reader.ReadInt32());
        return [.. _files.Select((file, number) =>
        {
            var (offset, length) = places[$"/Assets/Inter-{file}.ttf"];
            stream.Position = start + offset;
            return new Font(number, reader.ReadBytes(length));
        })];
    }
}
