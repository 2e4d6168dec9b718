using System.Runtime.CompilerServices;

namespace ENGINE.DRAWING;

/// <summary>Irregularity that is the same on every run: it depends on nothing but the place.</summary>
static class Scatter
{
    /// <summary>Three numbers from -1 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Vector3 At(Vector3 point)
    {
        var seed = Mix((int)MathF.Round(point.X * 512), Mix((int)MathF.Round(point.Y * 512), Mix((int)MathF.Round(point.Z * 512), 7)));
        return new Vector3(Next(), Next(), Next());

        float Next()
        {
            seed = Mix(1, seed);
            return (seed & 0xffff) / 32767.5f - 1;
        }
    }

    /// <summary>A gentle landscape of heights from -1 to 1, with hills about one unit wide.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Hills(float x, float z)
    {
        var (left, near) = (MathF.Floor(x), MathF.Floor(z));
        var (tx, tz) = (Maths.Smooth(x - left), Maths.Smooth(z - near));
        return Mid(Mid(Height(0, 0), Height(1, 0), tx), Mid(Height(0, 1), Height(1, 1), tx), tz);

        float Height(int dx, int dz) => At(new Vector3(left + dx, 0, near + dz)).Y;
        static float Mid(float a, float b, float t) => a + (b - a) * t;
    }

    static int Mix(int value, int seed)
    {
        var bits = (uint)(seed + value) * 0x9E3779B1u;
        bits = (bits ^ bits >> 15) * 0x85EBCA77u;
        return (int)(bits ^ bits >> 13);
    }
}
