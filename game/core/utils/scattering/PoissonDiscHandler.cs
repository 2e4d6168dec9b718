using ENGINE;

namespace GAME.UTILS;

/// <summary>Scatters places over the ground around itself and hands them to the scene.</summary>
public sealed class PoissonDiscHandler : SelfStarter
{
    const float DebugSeconds = 10;

    public SceneEvent<List<Vector3>> OnInitEvent = new();

    /// <summary>The least distance between two places.</summary>
    float _radius = 1;

    /// <summary>Width along x and depth along z.</summary>
    Vector2 _regionSize = Vector2.One;

    /// <summary>More tries fill the ground more densely.</summary>
    int _rejectionSamples = 30;

    /// <summary>Leaves a disc free.</summary>
    bool _isClearCenter;
    float _clearRadius = 10;
    Vector3 _clearCenterOffset = new(0, 0, 5);

    /// <summary>Shows the places for a while.</summary>
    bool _isDebug;
    Vector3 _offsetShowPosition = Vector3.UnitY;
    float _displayRadius = 1;
    Color _debugColor = new(0, 1, 0);

    /// <summary>The corner with the smallest x and z.</summary>
    [NonSerialized] Vector3 _centerPosition;
    [NonSerialized] List<Vector3> _points = [];

    public List<Vector3> Points => _points;

    public void Init()
    {
        _points = GetPoints();
        if (_isClearCenter)
            _points.RemoveAll(point => Utils.Dist(point, Object.Position + _clearCenterOffset) < _clearRadius);
        if (_isDebug)
            foreach (var point in _points)
                GameLog.DrawSphere(point + _offsetShowPosition, _displayRadius, _debugColor, DebugSeconds);
        OnInitEvent.Invoke(_points);
    }

    public void Init(Vector2 regionSize) => Init(regionSize, _radius, _rejectionSamples);
    public void Init(Vector2 regionSize, float radius) => Init(regionSize, radius, _rejectionSamples);
    public void Init(Vector2 regionSize, float radius, int rejectionSamples) => Init(_centerPosition, regionSize, radius, rejectionSamples);

    /// <summary>The centre is the corner with the smallest x and z.</summary>
    public void Init(Vector3 center, Vector2 regionSize, float radius, int rejectionSamples)
    {
        (_centerPosition, _regionSize, _radius, _rejectionSamples) = (center, regionSize, radius, rejectionSamples);
        Init();
    }

    /// <summary>Other places by the same rules, kept nowhere.</summary>
    public List<Vector3> GetPoints() =>
        PoissonDiscSampling.To3D(PoissonDiscSampling.GeneratePoints(_radius, _regionSize, _rejectionSamples), _centerPosition);

    protected override void Begin() => Init();

    protected override void OnCreate()
    {
        _centerPosition = Object.Position - new Vector3(_regionSize.X, 0, _regionSize.Y) / 2;
        base.OnCreate();
    }
}
