using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>Four-cornered pieces that are new in every picture, drawn in runs of neighbours.</summary>
sealed unsafe class QuadBuffer<TCorner> where TCorner : unmanaged
{
    public const int Most = 16_000;

    readonly TCorner[] _corners = new TCorner[Most * 4];
    readonly uint _array, _buffer;

    /// <summary>The layout names the numbers of each attribute in turn; 0 stands for a colour in four bytes.</summary>
    public QuadBuffer(params ReadOnlySpan<int> layout)
    {
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _buffer = Rlgl.LoadVertexBuffer(null, _corners.Length * sizeof(TCorner), true);
        var offset = 0;
        for (var i = 0; i < layout.Length; i++)
        {
            var isColor = layout[i] == 0;
            Rlgl.SetVertexAttribute((uint)i, isColor ? 4 : layout[i], isColor ? Rlgl.UNSIGNED_BYTE : Rlgl.FLOAT, isColor, sizeof(TCorner), offset);
            Rlgl.EnableVertexAttribute((uint)i);
            offset += isColor ? 4 : layout[i] * sizeof(float);
        }
        ReadOnlySpan<int> around = [0, 1, 2, 0, 2, 3];
        var indices = new ushort[Most * 6];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + around[i % 6]);
        fixed (ushort* first = indices)
            _ = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public int Count { get; private set; }
    public bool IsFull => Count == Most;

    public Span<TCorner> Add() => _corners.AsSpan(Count++ * 4, 4);

    /// <summary>Brings the corners to the card.</summary>
    public void Load()
    {
        fixed (TCorner* first = _corners)
            Rlgl.UpdateVertexBuffer(_buffer, first, Count * 4 * sizeof(TCorner), 0);
    }

    public void Use() => Rlgl.EnableVertexArray(_array);

    public static void Draw(int first, int count) => Rlgl.DrawVertexArrayElements(first * 6, count * 6, null);

    public void End()
    {
        Rlgl.DisableVertexArray();
        Count = 0;
    }
}
