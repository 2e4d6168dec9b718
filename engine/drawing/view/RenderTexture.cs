/*
 * Holds a framebuffer with a colour texture and a depth buffer, made only when first needed:
 * asking for the id or calling Begin runs Prepare. Drawing goes between Begin and End, and End
 * turns back to the window. Release and Resize drop the graphics objects, and the next use makes
 * empty ones at the current size.
 */
using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>A texture that a camera draws into, to be shown on the interface or kept as a picture.</summary>
public sealed class RenderTexture : Texture
{
    [NonSerialized] uint _frame, _color, _depth;

    public RenderTexture()
    {
    }

    public RenderTexture(int width, int height) => (Width, Height) = (Math.Max(1, width), Math.Max(1, height));

    /// <summary>An empty one of the same size.</summary>
    public RenderTexture(RenderTexture template) : this(template.Width, template.Height)
    {
    }

    internal override bool StartsBelow => true;

    internal override uint Id
    {
        get
        {
            Prepare();
            return _color;
        }
    }

    public override unsafe byte[] ReadPixels()
    {
        var pixels = new byte[Width * Height * 4];
        if (!Window.IsOpen)
            return pixels;
        var row = Width * 4;
        var below = (byte*)Rlgl.ReadTexturePixels(Id, Width, Height, PixelFormat.UncompressedR8G8B8A8);
        // Rows arrive from the bottom up and are stored from the top down: with a height of 4, row
        // 0 lands in row 3.
        for (var y = 0; y < Height; y++)
            new Span<byte>(below + y * row, row).CopyTo(pixels.AsSpan((Height - 1 - y) * row));
        Raylib.MemFree(below);
        return pixels;
    }

    public override void Release()
    {
        if (_frame != 0 && Window.IsOpen)
        {
            // This also deletes the attached depth buffer, so only the colour texture is unloaded
            // separately.
            Rlgl.UnloadFramebuffer(_frame);
            Rlgl.UnloadTexture(_color);
        }
        (_frame, _color, _depth) = (0, 0, 0);
    }

    protected override void Forget()
    {
        if (_frame != 0)
            Forget(_color, _frame);
    }

    internal void Resize(int width, int height)
    {
        if (width == Width && height == Height)
            return;
        Release();
        (Width, Height) = (width, height);
    }

    /// <summary>All that is drawn from here on goes into this texture.</summary>
    internal void Begin()
    {
        Prepare();
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>So that the picture stays smooth where it is shown much smaller than it is.</summary>
    internal unsafe void MakeSmallerCopies()
    {
        // The copies are made from the picture as it is now; after drawing into it again they are
        // out of date until this runs again.
        int copies;
        Rlgl.GenTextureMipmaps(Id, Width, Height, PixelFormat.UncompressedR8G8B8A8, &copies);
        Rlgl.TextureParameters(Id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
    }

    internal static void End()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, (int)Window.Size.X, (int)Window.Size.Y);
    }

    unsafe void Prepare()
    {
        // A frame other than 0 means that all three objects exist.
        if (_frame != 0)
            return;
        _frame = Rlgl.LoadFramebuffer();
        _color = Load(null, Width, Height, PixelFormat.UncompressedR8G8B8A8);
        // True asks for a renderbuffer, which shaders can't sample; the attachment type below has
        // to match.
        _depth = Rlgl.LoadTextureDepth(Width, Height, true);
        Rlgl.FramebufferAttach(_frame, _color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
    }
}
