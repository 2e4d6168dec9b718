using System.Runtime.InteropServices;
using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>
/// Flat things on the screen, in pixels from the lower left with y up. They are collected and drawn in few calls,
/// in the order in which they came.
/// </summary>
public static class Draw2D
{
    static readonly Vector4 _everywhere = new(0, 0, float.MaxValue, float.MaxValue);
    static readonly List<Run> _runs = [];
    static readonly Lazy<Shader> _shader = new(() => new Shader("flat.vert", "flat.frag"));
    static readonly Lazy<QuadBuffer<Corner>> _buffer = new(() => new QuadBuffer<Corner>(2, 2, 0, 4, 4));
    static Vector2 _screen;

    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector2 Position, At;
        public uint Color;
        public Vector4 Shape;
        public Vector4 Edge;
    }

    /// <summary>Neighbours that are drawn together: one texture, one clipping rectangle.</summary>
    readonly record struct Run(uint Texture, Vector4 Clip, int First);

    /// <summary>Turns the coordinates of what is drawn next into pixels of the screen.</summary>
    public static Matrix3x2 ToScreen { get; set; } = Matrix3x2.Identity;

    /// <summary>What is drawn next shows inside these pixels of the screen only.</summary>
    public static (Vector2 Min, Vector2 Max) Clip { get; set; }

    /// <summary>Of boxes and pictures that are drawn next only this share of a turn shows, clockwise from the top.</summary>
    public static float Turn { get; set; } = 1;

    public static void Begin(Vector2 screen)
    {
        Letters.BeginFrame();
        (_screen, ToScreen, Clip) = (screen, Matrix3x2.Identity, (Vector2.Zero, screen));
        _runs.Clear();
    }

    /// <summary>
    /// A rectangle with round corners, its colour running from top to bottom. With a border only that frame is drawn;
    /// softness blurs the edge by so much to both sides, as a shadow needs it. The part says what of it is to be seen.
    /// </summary>
    public static void Box(Vector2 corner, Vector2 size, Color top, Color bottom, float radius = 0, float border = 0, float softness = 0, (Vector2 Min, Vector2 Max)? part = null)
    {
        var scale = Scale;
        var reach = softness + 1 / Math.Max(0.01f, scale);
        var (from, to) = part ?? (corner - new Vector2(reach), corner + size + new Vector2(reach));
        radius = Math.Min(radius, Math.Min(size.X, size.Y) / 2);
        Add(Letters.Texture, from, to, Letters.White, Letters.White, ColorAt(from.Y), ColorAt(to.Y),
            corner + size / 2, size / 2 * scale, new Vector3(radius, border, softness) * scale);

        Color ColorAt(float y) => top == bottom || size.Y <= 0 ? top : Color.Blend(bottom, top, (y - corner.Y) / size.Y);
    }

    public static void Box(Vector2 corner, Vector2 size, Color color, float radius = 0, float border = 0, float softness = 0) =>
        Box(corner, size, color, color, radius, border, softness);

    /// <summary>A texture or, with corners from 0 to 1 counted from the lower left, a region of it.</summary>
    public static void Picture(Texture texture, Vector2 corner, Vector2 size, Color color, Vector2 from, Vector2 to) =>
        Piece(texture, corner, size, color, from, to, corner + size / 2, size / 2);

    /// <summary>A texture whose border (left, bottom, right, top, in its pixels) keeps its width while the middle stretches.</summary>
    public static void Slices(Texture texture, Vector2 corner, Vector2 size, Vector4 border, Color color)
    {
        var (low, high) = (new Vector2(border.X, border.Y), new Vector2(border.Z, border.W));
        var shrink = Math.Min(1, Math.Min(size.X / Math.Max(1, low.X + high.X), size.Y / Math.Max(1, low.Y + high.Y)));
        ReadOnlySpan<Vector2> places = [corner, corner + low * shrink, corner + size - high * shrink, corner + size];
        ReadOnlySpan<Vector2> regions = [Vector2.Zero, low / texture.Size, Vector2.One - high / texture.Size, Vector2.One];
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
            {
                var place = new Vector2(places[x].X, places[y].Y);
                var extent = new Vector2(places[x + 1].X, places[y + 1].Y) - place;
                if (extent.X > 0 && extent.Y > 0)
                    Piece(texture, place, extent, color, new Vector2(regions[x].X, regions[y].Y), new Vector2(regions[x + 1].X, regions[y + 1].Y), corner + size / 2, size / 2);
            }
    }

    /// <summary>The middle and half the size are those of the whole picture, which may be shown only in part of a turn.</summary>
    static void Piece(Texture texture, Vector2 corner, Vector2 size, Color color, Vector2 from, Vector2 to, Vector2 middle, Vector2 half)
    {
        if (!texture.StartsBelow)
            (from.Y, to.Y) = (1 - from.Y, 1 - to.Y);
        Add(texture.Id, corner, corner + size, from, to, color, color, middle, Turn < 1 ? half * Scale : default, default);
    }

    /// <summary>A line of text from a pen on its base line. Gives where the pen stands afterwards.</summary>
    public static float Text(Font font, ReadOnlySpan<char> text, Vector2 pen, float size, Color color)
    {
        var before = '\0';
        foreach (var sign in text)
        {
            pen.X += font.Kerning(before, sign) * size;
            Sign(font, sign, pen, size, color);
            pen.X += font.WidthOf(sign) * size;
            before = sign;
        }
        return pen.X;
    }

    /// <summary>One letter from a pen on its base line; upright ones stand sharply on the screen's pixels.</summary>
    public static void Sign(Font font, char sign, Vector2 pen, float size, Color color)
    {
        if (sign <= ' ')
            return;
        var scale = Scale;
        if (scale <= 0)
            return;
        var toScreen = ToScreen;
        var isUpright = toScreen is { M12: 0, M21: 0, M11: > 0, M22: > 0 };
        var place = Vector2.Transform(pen, toScreen);
        var whole = new Vector2(MathF.Floor(place.X), MathF.Round(place.Y));
        var letter = Letters.Find(font, sign, size * scale, isUpright ? place.X - whole.X : 0);
        if (letter.Size.X <= 0)
            return;
        var (offset, extent) = (letter.Offset * letter.Scale, letter.Size * letter.Scale);
        var corner = new Vector2(offset.X, -offset.Y - extent.Y);
        if (isUpright)
            (ToScreen, corner) = (Matrix3x2.Identity, corner + whole);
        else
            (corner, extent) = (pen + corner / scale, extent / scale);
        Add(Letters.Texture, corner, corner + extent, new Vector2(letter.From.X, letter.To.Y), new Vector2(letter.To.X, letter.From.Y), color, color, default, default, default);
        ToScreen = toScreen;
    }

    /// <summary>Draws what was collected.</summary>
    public static void End()
    {
        var buffer = _buffer.Value;
        if (buffer.Count == 0)
            return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        var shader = _shader.Value;
        shader.Use();
        shader.Set("screen", _screen);
        var quads = buffer.Count;
        buffer.Load();
        buffer.Use();
        for (var i = 0; i < _runs.Count; i++)
        {
            var (texture, clip, first) = _runs[i];
            if (clip == _everywhere)
                Rlgl.DisableScissorTest();
            else
            {
                Rlgl.EnableScissorTest();
                Rlgl.Scissor((int)clip.X, (int)clip.Y, (int)(clip.Z - clip.X), (int)(clip.W - clip.Y));
            }
            shader.Set("picture", texture, 0);
            QuadBuffer<Corner>.Draw(first, (i + 1 < _runs.Count ? _runs[i + 1].First : quads) - first);
        }
        buffer.End();
        Rlgl.DisableScissorTest();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        _runs.Clear();
    }

    /// <summary>Screen pixels for one unit of the present coordinates.</summary>
    static float Scale => MathF.Sqrt(MathF.Abs(ToScreen.GetDeterminant()));

    static void Add(uint texture, Vector2 from, Vector2 to, Vector2 atFrom, Vector2 atTo, Color low, Color high, Vector2 middle, Vector2 half, Vector3 rim)
    {
        var buffer = _buffer.Value;
        if (buffer.IsFull)
            End();
        Span<Vector2> places =
        [
            Vector2.Transform(from, ToScreen), Vector2.Transform(new Vector2(to.X, from.Y), ToScreen),
            Vector2.Transform(to, ToScreen), Vector2.Transform(new Vector2(from.X, to.Y), ToScreen),
        ];
        var min = Vector2.Min(Vector2.Min(places[0], places[1]), Vector2.Min(places[2], places[3]));
        var max = Vector2.Max(Vector2.Max(places[0], places[1]), Vector2.Max(places[2], places[3]));
        var (clipMin, clipMax) = Clip;
        if (max.X <= clipMin.X || max.Y <= clipMin.Y || min.X >= clipMax.X || min.Y >= clipMax.Y)
            return;
        var clip = new Vector4(MathF.Round(Math.Max(0, clipMin.X)), MathF.Round(Math.Max(0, clipMin.Y)), MathF.Round(clipMax.X), MathF.Round(clipMax.Y));
        Join(texture, IsInside(clip) ? _everywhere : clip);
        var (scale, edge) = (half == default ? 0 : Scale, new Vector4(rim, 1 - Turn));
        var (first, second) = ((from - middle) * scale, (to - middle) * scale);
        var corners = buffer.Add();
        corners[0] = new Corner { Position = places[0], At = atFrom, Color = Pack(low), Shape = new Vector4(first, half.X, half.Y), Edge = edge };
        corners[1] = new Corner { Position = places[1], At = new Vector2(atTo.X, atFrom.Y), Color = corners[0].Color, Shape = new Vector4(second.X, first.Y, half.X, half.Y), Edge = edge };
        corners[2] = new Corner { Position = places[2], At = atTo, Color = Pack(high), Shape = new Vector4(second, half.X, half.Y), Edge = edge };
        corners[3] = new Corner { Position = places[3], At = new Vector2(atFrom.X, atTo.Y), Color = corners[2].Color, Shape = new Vector4(first.X, second.Y, half.X, half.Y), Edge = edge };

        bool IsInside(Vector4 area) => min.X >= area.X && min.Y >= area.Y && max.X <= area.Z && max.Y <= area.W;

        void Join(uint texture, Vector4 clip)
        {
            if (_runs.Count > 0 && _runs[^1] is var run && run.Texture == texture && (run.Clip == clip || clip == _everywhere && IsInside(run.Clip)))
                return;
            _runs.Add(new Run(texture, clip, buffer.Count));
        }
    }

    internal static uint Pack(Color color)
    {
        var c = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)c.X | (uint)c.Y << 8 | (uint)c.Z << 16 | (uint)c.W << 24;
    }

    internal static Color Unpack(uint color) => new Vector4(color & 0xff, color >> 8 & 0xff, color >> 16 & 0xff, color >> 24) / 255;
}
