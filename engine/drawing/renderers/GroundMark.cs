using ENGINE.PHYSICS;

namespace ENGINE.DRAWING;

/// <summary>
/// A round mark that lies on the ground below its object, however uneven that is: the soft shadow that lets a figure
/// stand, or the place where a blow is about to land.
/// </summary>
public sealed class GroundMark : FlatRenderer
{
    /// <summary>A rim that is seen from afar, and less of the colour inside. Without it the mark is soft.</summary>
    bool _rim;

    /// <summary>From edge to edge, to the right and forward.</summary>
    Vector2 _size = Vector2.One;

    /// <summary>What counts as ground.</summary>
    LayerMask _ground;

    /// <summary>How high its object can be above the ground; it fades up to there.</summary>
    float _reach = 3;

    /// <summary>Where the search begins above the object, how wide a piece is that lies flat, and how many there are at most in a row.</summary>
    const float Above = 0.6f, Piece = 1;
    const int MostPieces = 8;

    /// <summary>How steeply it falls off at an edge, and how high above the ground it is drawn, for each unit to the eye.</summary>
    const float Steepest = 0.7f, Lift = 0.004f;

    static readonly PhysicsHit[] _hits = new PhysicsHit[1];

    [NonSerialized] Vector3[] _points = [];
    [NonSerialized] int _pieces, _moves = -1;
    [NonSerialized] float _height;

    public override Bounds Bounds => new(Object.Position, new Vector3(MathF.Max(_size.X, _size.Y) / 2 + Lift) * Object.WorldScale + new Vector3(0, _reach, 0));

    internal override void Draw(Quads quads)
    {
        if (_moves != Object.Moves)
            Lie();
        var color = Tint.Faded(1 - _height / _reach);
        if (color.A <= 0)
            return;
        var eye = quads.Camera.Object.Position;
        var paint = new Paint(_rim ? Look.RING : Look.DOT, Glow: Shown.Values.X);
        for (var z = 0; z < _pieces; z++)
            for (var x = 0; x < _pieces; x++)
                quads.Add(Letters.Texture, Corner(x, z), Corner(x + 1, z), Corner(x + 1, z + 1), Corner(x, z + 1), At(x, z), At(x + 1, z + 1), color, paint);

        Vector3 Corner(int x, int z) => Vector3.Lerp(_points[z * (_pieces + 1) + x], eye, Lift);
        Vector2 At(int x, int z) => new Vector2(x, z) / _pieces;
    }

    /// <summary>Looks where the ground is, whenever its object has moved.</summary>
    void Lie()
    {
        _moves = Object.Moves;
        var scale = Object.WorldScale;
        var half = _size * new Vector2(scale.X, scale.Z) / 2;
        _pieces = Math.Clamp((int)MathF.Ceiling(MathF.Max(half.X, half.Y) * 2 / Piece), 1, MostPieces);
        if (_points.Length < (_pieces + 1) * (_pieces + 1))
            _points = new Vector3[(_pieces + 1) * (_pieces + 1)];
        var middle = Object.Position;
        var ground = GroundAt(middle);
        _height = Math.Clamp(middle.Y - ground ?? _reach, 0, _reach);
        if (ground is not { } level)
            return;
        var forward = Maths.Normalize(Object.Forward with { Y = 0 }) * half.Y;
        var right = Maths.Normalize(Object.Right with { Y = 0 }) * half.X;
        for (var i = 0; i < (_pieces + 1) * (_pieces + 1); i++)
        {
            var (x, z) = (i % (_pieces + 1) * 2f / _pieces - 1, i / (_pieces + 1) * 2f / _pieces - 1);
            var away = right * x + forward * z;
            var most = away.Length() * Steepest;
            _points[i] = middle + away;
            _points[i].Y = Math.Clamp(GroundAt(_points[i]) ?? level, level - most, level + most);
        }
    }

    float? GroundAt(Vector3 place) =>
        PHYSICS.Physics.Raycast(place + new Vector3(0, Above, 0), -Vector3.UnitY, Above + _reach, _hits, _ground, TriggerMode.IGNORE) > 0
            ? _hits[0].Point.Y : null;
}
