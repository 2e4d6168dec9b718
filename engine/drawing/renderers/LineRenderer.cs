using System.Runtime.InteropServices;

namespace ENGINE.DRAWING;

/// <summary>Draws a line through points of the world.</summary>
public sealed class LineRenderer : FlatRenderer
{
    float _width = 0.08f;

    /// <summary>At the last point; below 0 the line keeps its width.</summary>
    float _endWidth = -1;

    /// <summary>Without alpha, the colour goes on unchanged.</summary>
    Color _endColor = Color.Clear;
    bool _fadesOut;

    /// <summary>Light that adds up, 0 to 1.</summary>
    float _adds;
    List<Vector3> _points = [];

    public float Width { get => _width; set => _width = value; }
    public IReadOnlyList<Vector3> Points => _points;

    /// <summary>With no points the line is invisible; new points lie at the world's origin.</summary>
    public int PointCount
    {
        get => _points.Count;
        set
        {
            var count = Math.Max(0, value);
            if (count < _points.Count)
                _points.RemoveRange(count, _points.Count - count);
            while (_points.Count < count)
                _points.Add(Vector3.Zero);
        }
    }

    public override Bounds Bounds
    {
        get
        {
            if (_points.Count == 0)
                return new Bounds(Object.Position, Vector3.Zero);
            var line = Bounds.Around(CollectionsMarshal.AsSpan(_points));
            return line with { Extents = line.Extents + new Vector3(_width / 2) };
        }
    }

    public void SetPoints(IReadOnlyList<Vector3> points)
    {
        PointCount = points.Count;
        for (var i = 0; i < points.Count; i++)
            _points[i] = points[i];
    }

    internal override void Draw(Quads quads)
    {
        var color = Tint;
        var endColor = _endColor.A > 0 ? _endColor : color;
        if (_fadesOut)
            endColor = endColor.WithAlpha(0);
        var endWidth = _endWidth < 0 ? _width : _endWidth;
        var paint = new Paint(Adds: _adds, Glow: Shown.Values.X);
        for (var i = 1; i < _points.Count; i++)
        {
            var (from, to) = ((i - 1f) / (_points.Count - 1), (float)i / (_points.Count - 1));
            quads.AddLine(_points[i - 1], _points[i],
                EdgeAt(quads, i - 1, i, i - 2) * Maths.Blend(_width, endWidth, from), EdgeAt(quads, i, i, i + 1) * Maths.Blend(_width, endWidth, to),
                Color.Blend(color, endColor, from), Color.Blend(color, endColor, to), paint);
        }
    }

    /// <summary>The edge at a point as one of its two pieces has it: they share it, unless the line turns back there.</summary>
    Vector3 EdgeAt(Quads quads, int point, int piece, int beyond)
    {
        var edge = quads.EdgeOf(_points[point], _points[piece] - _points[piece - 1]);
        if (beyond < 0 || beyond >= _points.Count)
            return edge;
        var way = _points[beyond] - _points[point];
        var next = quads.EdgeOf(_points[point], beyond > point ? way : -way);
        var likeness = Vector3.Dot(edge, next) * 4;
        return likeness < -0.5f ? edge : (edge + next) / (1 + likeness);
    }
}
