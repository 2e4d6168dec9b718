using System.Runtime.InteropServices;
using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>One showing of a mesh: the columns of its place, its colour, and its material's values.</summary>
[StructLayout(LayoutKind.Sequential)]
struct Showing
{
    public const int Bytes = 80;

    public Vector4 X, Y, Z, Tint, Values;

    public Showing(in Matrix4x4 place, Color tint, Vector4 values)
    {
        X = new(place.M11, place.M21, place.M31, place.M41);
        Y = new(place.M12, place.M22, place.M32, place.M42);
        Z = new(place.M13, place.M23, place.M33, place.M43);
        (Tint, Values) = (tint, values);
    }
}

/// <summary>A mesh on the graphics card, and all its showings in the picture at work, which are drawn in one call.</summary>
sealed unsafe class Batch(Mesh mesh)
{
    const int Short = 0x1402;

    readonly uint _corners = Upload(mesh);
    readonly bool _isIndexed = mesh.Vertices.Length <= ushort.MaxValue;
    readonly int _count = mesh.Indices.Length;

    uint _array, _buffer;
    int _room;
    Showing[] _showings = new Showing[4];

    public int Count { get; private set; }

    public void Add(in Showing showing)
    {
        if (Count == _showings.Length)
            Array.Resize(ref _showings, Count * 2);
        _showings[Count++] = showing;
    }

    public void Clear() => Count = 0;

    /// <summary>Brings the showings to the card.</summary>
    public void Load()
    {
        if (_room < Count)
            MakeRoom();
        fixed (Showing* first = _showings)
            Rlgl.UpdateVertexBuffer(_buffer, first, Count * Showing.Bytes, 0);
    }

    public void Draw()
    {
        Rlgl.EnableVertexArray(_array);
        if (_isIndexed)
            Rlgl.DrawVertexArrayElementsInstanced(0, _count, null, Count);
        else
            Rlgl.DrawVertexArrayInstanced(0, _count, Count);
    }

    void MakeRoom()
    {
        if (_buffer != 0)
            Rlgl.UnloadVertexBuffer(_buffer);
        _room = _showings.Length;
        var isNew = _array == 0;
        if (isNew)
            _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        Rlgl.EnableVertexBuffer(_corners);
        Attribute(0, 3, Rlgl.FLOAT, false, MeshCorner.Bytes, 0);
        Attribute(1, 4, Short, true, MeshCorner.Bytes, 12);
        Attribute(2, 4, Rlgl.UNSIGNED_BYTE, true, MeshCorner.Bytes, 20);
        if (isNew && _isIndexed)
            UploadIndices();
        _buffer = Rlgl.LoadVertexBuffer(null, _room * Showing.Bytes, true);
        for (var i = 0u; i < 5; i++)
        {
            Attribute(3 + i, 4, Rlgl.FLOAT, false, Showing.Bytes, (int)i * 16);
            Rlgl.SetVertexAttributeDivisor(3 + i, 1);
        }
        Rlgl.DisableVertexArray();

        static void Attribute(uint place, int count, int type, bool isShare, int stride, int offset)
        {
            Rlgl.SetVertexAttribute(place, count, type, isShare, stride, offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    /// <summary>The card counts corners the other way round: here the world is mirrored.</summary>
    void UploadIndices()
    {
        var indices = new ushort[_count];
        for (var i = 0; i < _count; i += 3)
            (indices[i], indices[i + 1], indices[i + 2]) = ((ushort)mesh.Indices[i], (ushort)mesh.Indices[i + 2], (ushort)mesh.Indices[i + 1]);
        fixed (ushort* first = indices)
            _ = Rlgl.LoadVertexBufferElement(first, _count * sizeof(ushort), false);
    }

    static uint Upload(Mesh mesh)
    {
        var corners = mesh.Vertices;
        if (corners.Length > ushort.MaxValue)
        {
            corners = new MeshCorner[mesh.Indices.Length];
            for (var i = 0; i < corners.Length; i += 3)
                (corners[i], corners[i + 1], corners[i + 2]) = (mesh.Vertices[mesh.Indices[i]], mesh.Vertices[mesh.Indices[i + 2]], mesh.Vertices[mesh.Indices[i + 1]]);
        }
        fixed (MeshCorner* first = corners)
            return Rlgl.LoadVertexBuffer(first, corners.Length * MeshCorner.Bytes, false);
    }
}
