using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>A chain behind a head that the stick steers: a snake, a train, the tail of a kite. Every part goes where the head went.</summary>
public sealed class SnakeController : SceneComponent
{
    VirtualCamera? _cameraVR;
    Camera? _camera;
    FloatingJoystick _joystick = null!;
    SceneObject? parentContainer;
    Template _headTemplate = null!;
    Template _tailTemplate = null!;
    Template _segmentTemplate = null!;

    /// <summary>From one part to the next.</summary>
    float _circleDiameter = 2;

    /// <summary>For whatever moves the head on.</summary>
    float _speed = 0.1f;
    float _rotationSpeed = 5;

    /// <summary>The head first, the tail last.</summary>
    [NonSerialized] readonly List<SceneObject> _snakeSegments = [];

    /// <summary>Where the head was, and how it was turned: an entry for each part, the latest first.</summary>
    [NonSerialized] readonly List<Vector3> _snakePositions = [];
    [NonSerialized] readonly List<Quaternion> _snakeRotations = [];
    [NonSerialized] SceneObject? _mainSegment;
    [NonSerialized] float _angle;

    public Camera? Camera => _camera;
    public float Speed => _speed;

    public void Init()
    {
        _mainSegment = Add(0, _headTemplate, Object.Position, Object.Rotation);
        Add(1, _tailTemplate, Object.Position, Object.Rotation);
        _cameraVR?.Follow = _mainSegment;
    }

    /// <summary>Right before the tail, or behind the head where that is all there is.</summary>
    public void AddSegment()
    {
        var count = _snakeSegments.Count;
        var last = _snakeSegments[Math.Max(0, count - 2)];
        Add(Math.Max(1, count - 1), _segmentTemplate, last.Position, last.Rotation).Name = $"SEGMENT_{count}";
    }

    /// <summary>The head stays.</summary>
    public void RemoveSegment(int index)
    {
        if (index <= 0 || index >= _snakeSegments.Count)
            return;
        _snakeSegments[index].Destroy();
        _snakeSegments.RemoveAt(index);
        _snakePositions.RemoveAt(index);
        _snakeRotations.RemoveAt(index);
    }

    protected override void OnStart() => Init();

    protected override void OnUpdate()
    {
        if (_mainSegment is null)
            return;
        Move(_mainSegment);
        Rotate(_mainSegment);
    }

    void Move(SceneObject head)
    {
        var distance = Vector3.Distance(head.Position, _snakePositions[0]);
        if (distance > _circleDiameter)
        {
            _snakePositions.Insert(0, _snakePositions[0] + Maths.Normalize(head.Position - _snakePositions[0]) * _circleDiameter);
            _snakePositions.RemoveAt(_snakePositions.Count - 1);
            _snakeRotations.Insert(0, head.Rotation);
            _snakeRotations.RemoveAt(_snakeRotations.Count - 1);
            distance -= _circleDiameter;
        }
        var part = Math.Clamp(distance / _circleDiameter, 0, 1);
        for (var i = 1; i < _snakeSegments.Count; i++)
        {
            _snakeSegments[i].Position = Vector3.Lerp(_snakePositions[i], _snakePositions[i - 1], part);
            _snakeSegments[i].Rotation = Quaternion.Lerp(_snakeRotations[i], _snakeRotations[i - 1], part);
        }
    }

    void Rotate(SceneObject head)
    {
        var way = _joystick.Direction;
        if (way.LengthSquared() >= 1e-10f)
            _angle = MathF.Atan2(way.X, way.Y) * 180 / MathF.PI;
        var wanted = Quaternion.CreateFromAxisAngle(Vector3.UnitY, _angle * MathF.PI / 180);
        head.LocalRotation = Quaternion.Lerp(head.LocalRotation, wanted, Math.Clamp(Time.Delta * _rotationSpeed, 0, 1));
    }

    SceneObject Add(int index, Template template, Vector3 position, Quaternion rotation)
    {
        var part = template.Create(position, rotation, parentContainer ?? Object);
        _snakeSegments.Insert(index, part);
        _snakePositions.Insert(index, position);
        _snakeRotations.Insert(index, rotation);
        return part;
    }
}
