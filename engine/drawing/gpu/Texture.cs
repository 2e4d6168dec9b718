using System.Buffers.Binary;
using System.Collections.Concurrent;
using ENGINE.CONTENT;
using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>A picture. It goes to the graphics card when it is first drawn, so it can be made and read without a window.</summary>
public class Texture : Asset
{
    const int LongestSide = 4096;

    static readonly ConcurrentQueue<(uint Texture, uint Frame)> _forgotten = new();
    static readonly byte[] _pngSignature = [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    int _width = 512;
    int _height = 512;

    [NonSerialized] readonly byte[] _pixels = [];
    [NonSerialized] uint _id;

    protected Texture()
    {
    }

    /// <summary>Nobody holds the picture any more, but only the main thread may free the card's memory.</summary>
    ~Texture() => Forget();

    /// <summary>Four bytes a pixel (red, green, blue, alpha), rows from the top.</summary>
    public Texture(int width, int height, byte[] pixels)
    {
        if (width <= 0 || height <= 0 || pixels.Length != width * height * 4)
            throw new ArgumentException($"{pixels.Length} bytes are no picture of {width} x {height}.");
        (_width, _height, _pixels) = (width, height, pixels);
    }

    public int Width { get => _width; protected set => _width = value; }
    public int Height { get => _height; protected set => _height = value; }
    public Vector2 Size => new(_width, _height);

    /// <summary>Pictures that were drawn into begin with their lowest row.</summary>
    internal virtual bool StartsBelow => false;

    internal virtual uint Id => _id == 0 ? _id = Upload() : _id;

    /// <summary>Reads a PNG file's bytes, which may come from anybody; what is none, or is huge, gives null and a line in the log.</summary>
    public static unsafe Texture? FromPng(ReadOnlySpan<byte> file)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var image = HasFairSize(file) ? Load(file) : default;
        if (image.Data is null)
        {
            Log.Warning("This is no PNG picture that can be shown.");
            return null;
        }
        Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
        var texture = new Texture(image.Width, image.Height, new Span<byte>(image.Data, image.Width * image.Height * 4).ToArray());
        Raylib.UnloadImage(image);
        return texture;

        static Image Load(ReadOnlySpan<byte> file)
        {
            fixed (byte* first = file)
            fixed (byte* type = ".png\0"u8)
                return Raylib.LoadImageFromMemory((sbyte*)type, first, file.Length);
        }
    }

    /// <summary>How large the picture of a PNG file is, without unpacking it; none where the file is something else.</summary>
    public static Vector2? SizeOfPng(ReadOnlySpan<byte> file) => file.Length > 24 && file.StartsWith(_pngSignature)
        ? new(BinaryPrimitives.ReadUInt32BigEndian(file[16..]), BinaryPrimitives.ReadUInt32BigEndian(file[20..])) : null;

    static bool HasFairSize(ReadOnlySpan<byte> file) =>
        SizeOfPng(file) is { } size && Math.Min(size.X, size.Y) > 0 && Math.Max(size.X, size.Y) <= LongestSide;

    public unsafe byte[] ToPng()
    {
        fixed (byte* first = ReadPixels())
        fixed (byte* type = ".png\0"u8)
        {
            var image = new Image { Data = first, Width = Width, Height = Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            var length = 0;
            var file = Raylib.ExportImageToMemory(image, (sbyte*)type, &length);
            var bytes = new Span<byte>(file, length).ToArray();
            Raylib.MemFree(file);
            return bytes;
        }
    }

    /// <summary>Four bytes a pixel, rows from the top.</summary>
    public virtual byte[] ReadPixels() => _pixels;

    /// <summary>Gives the graphics card's memory back; the picture can still be drawn again.</summary>
    public virtual void Release()
    {
        if (_id != 0 && Window.IsOpen)
            Rlgl.UnloadTexture(_id);
        _id = 0;
    }

    protected virtual void Forget()
    {
        if (_id != 0)
            Forget(_id, 0);
    }

    /// <summary>A texture and, if it was drawn into, its frame.</summary>
    protected static void Forget(uint texture, uint frame) => _forgotten.Enqueue((texture, frame));

    internal static void ReleaseForgotten()
    {
        while (_forgotten.TryDequeue(out var left))
        {
            if (left.Frame != 0)
                Rlgl.UnloadFramebuffer(left.Frame);
            Rlgl.UnloadTexture(left.Texture);
        }
    }

    unsafe uint Upload()
    {
        fixed (byte* first = _pixels)
            return Load(first, Width, Height, PixelFormat.UncompressedR8G8B8A8);
    }

    /// <summary>A texture on the card that is smooth between its points and ends at its edges.</summary>
    internal static unsafe uint Load(void* pixels, int width, int height, PixelFormat format)
    {
        var id = Rlgl.LoadTexture(pixels, width, height, format, 1);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return id;
    }
}
