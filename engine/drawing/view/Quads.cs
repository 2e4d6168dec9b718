using System.Runtime.InteropServices;
using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>What a flat piece shows: a region of a texture, a round spot with a soft edge, or one with a rim.</summary>
enum Look { PICTURE, DOT, RING }

/// <summary>How a flat piece in the world is painted: more or less as light that adds up, and brighter than its colour.</summary>
readonly record struct Paint(Look Look = Look.PICTURE, float Adds = 0, float Glow = 0);

/// <summary>The flat pieces of a picture of the world, in the order in which they cover each other.</summary>
sealed class Quads
{
    readonly Lazy<Shader> _shader = new(() => new Shader("quad.vert", "quad.frag"));
    readonly Lazy<QuadBuffer<Corner>> _buffer = new(() => new QuadBuffer<Corner>(3, 2, 0, 3));
    readonly List<Run> _runs = [];
    Mood _mood = null!;

    /// <summary>Neighbours that are drawn together.</summary>
    readonly record struct Run(uint Texture, bool IsLight, int First);

    [StructLayout(LayoutKind.Sequential)]
    struct Corner
    {
        public Vector3 Position;
        public Vector2 At;
        public uint Color;
        public Vector3 Look;
    }

    public Camera Camera { get; private set; } = null!;
    public Vector3 Right { get; private set; }
    public Vector3 Up { get; private set; }
    public Vector3 Forward { get; private set; }

    public void Begin(Camera camera, Mood mood)
    {
        (Camera, _mood) = (camera, mood);
        (Right, Up, Forward) = (camera.Object.Right, camera.Object.Up, camera.Object.Forward);
    }

    /// <summary>Corners from the lower left against the clock; the picture's region likewise.</summary>
    public void Add(uint texture, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 from, Vector2 to, Color color, Paint paint = default) =>
        Add(texture, a, b, c, d, from, to, color, color, paint);

    /// <summary>The second colour is that of the last two corners.</summary>
    void Add(uint texture, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector2 from, Vector2 to, Color color, Color endColor, Paint paint)
    {
        var buffer = _buffer.Value;
        if (buffer.IsFull)
            End();
        var isLight = paint.Adds > 0.5f;
        if (_runs.Count == 0 || _runs[^1].Texture != texture || _runs[^1].IsLight != isLight)
            _runs.Add(new Run(texture, isLight, buffer.Count));
        var (packed, look) = (Draw2D.Pack(color), new Vector3((int)paint.Look, paint.Adds, paint.Glow));
        var corners = buffer.Add();
        corners[0] = new Corner { Position = a, At = from, Color = packed, Look = look };
        corners[1] = new Corner { Position = b, At = new Vector2(to.X, from.Y), Color = packed, Look = look };
        packed = color == endColor ? packed : Draw2D.Pack(endColor);
        corners[2] = new Corner { Position = c, At = to, Color = packed, Look = look };
        corners[3] = new Corner { Position = d, At = new Vector2(from.X, to.Y), Color = packed, Look = look };
    }

    /// <summary>A piece that faces the camera.</summary>
    public void AddFacing(uint texture, Vector3 middle, Vector2 half, float angle, Vector2 from, Vector2 to, Color color, Paint paint)
    {
        var (sin, cos) = MathF.SinCos(angle);
        var (x, y) = ((Right * cos + Up * sin) * half.X, (Up * cos - Right * sin) * half.Y);
        Add(texture, middle - x - y, middle + x - y, middle + x + y, middle - x + y, from, to, color, paint);
    }

    /// <summary>From the middle of a line to its edge, for a width of 1 whose broad side is turned to the camera.</summary>
    public Vector3 EdgeOf(Vector3 point, Vector3 way) =>
        Maths.Normalize(Vector3.Cross(way, Camera.IsOrthographic ? Forward : point - Camera.Object.Position)) / 2;

    /// <summary>A piece of a line, with the way from its middle to its edge at both ends.</summary>
    public void AddLine(Vector3 start, Vector3 end, Vector3 startEdge, Vector3 endEdge, Color color, Color endColor, Paint paint = default) =>
        Add(Letters.Texture, start - startEdge, start + startEdge, end + endEdge, end - endEdge, Letters.White, Letters.White, color, endColor, paint);

    /// <summary>What a step to the right and one up on a flat object are in the world.</summary>
    public (Vector3 Right, Vector3 Up) AxesOf(SceneObject part, bool facesCamera) => facesCamera
        ? (Right * part.WorldScale.X, Up * part.WorldScale.Y)
        : (Vector3.TransformNormal(Vector3.UnitX, part.World), Vector3.TransformNormal(Vector3.UnitY, part.World));

    /// <summary>Letters are kept about as large as they are seen, in few steps so that an approaching text stays the same.</summary>
    public float DrawnSizeOf(Vector3 place, float height) =>
        MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(height * PixelsAt(place), 16, 128)) * 2) / 2);

    /// <summary>A letter on the plane of two directions, from a pen on its base line.</summary>
    public void AddSign(Font font, char sign, Vector3 origin, Vector3 right, Vector3 up, Vector2 pen, float size, float drawnSize, Color color, Paint paint)
    {
        if (sign <= ' ' || Letters.Find(font, sign, drawnSize, 0) is not { Size.X: > 0 } letter)
            return;
        var scale = size / drawnSize;
        var corner = pen + new Vector2(letter.Offset.X, -letter.Offset.Y - letter.Size.Y) * scale;
        var (low, x, y) = (origin + right * corner.X + up * corner.Y, right * letter.Size.X * scale, up * letter.Size.Y * scale);
        Add(Letters.Texture, low, low + x, low + x + y, low + y, new Vector2(letter.From.X, letter.To.Y), new Vector2(letter.To.X, letter.From.Y), color, paint);
    }

    /// <summary>How many pixels a unit of the world covers there.</summary>
    float PixelsAt(Vector3 point) => Camera.IsOrthographic
        ? Camera.Size.Y / (2 * Camera.HalfHeight)
        : Camera.Size.Y / (2 * MathF.Tan(Camera.FieldOfView * MathF.PI / 360) * Math.Max(0.1f, Vector3.Dot(point - Camera.Object.Position, Forward)));

    public void End()
    {
        if (_runs.Count == 0)
            return;
        var (shader, buffer) = (_shader.Value, _buffer.Value);
        shader.Use();
        shader.Set("toClip", Camera.ToClip);
        _mood.ApplyAir(shader, Camera);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        var count = buffer.Count;
        buffer.Load();
        for (var i = 0; i < _runs.Count; i++)
        {
            var (texture, isLight, first) = _runs[i];
            if (i == 0 || isLight != _runs[i - 1].IsLight)
            {
                Blend(isLight);
                shader.Use();
                buffer.Use();
            }
            shader.Set("picture", texture, 0);
            QuadBuffer<Corner>.Draw(first, (i + 1 < _runs.Count ? _runs[i + 1].First : count) - first);
        }
        buffer.End();
        _runs.Clear();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    /// <summary>Light is added so that it comes near to white but never beyond. Changing this ends the use of any shader.</summary>
    static void Blend(bool isLight)
    {
        const int one = 1, oneWithoutSourceColor = 0x0301, sum = 0x8006;
        if (isLight)
            Rlgl.SetBlendFactors(one, oneWithoutSourceColor, sum);
        Rlgl.SetBlendMode(isLight ? BlendMode.Custom : BlendMode.AlphaPremultiply);
    }
}
