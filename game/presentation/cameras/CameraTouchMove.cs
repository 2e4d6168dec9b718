using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Lets a finger or the mouse drag a camera without perspective over a map, never past its edge.</summary>
public sealed class CameraTouchMove : SceneComponent
{
    /// <summary>A drag counts by its way, however many frames it takes.</summary>
    const float DragStep = 1 / 60f;

    /// <summary>What may be seen.</summary>
    BoxCollider? _worldBoundries;
    float _speed = 50;
    float _panSpeed = 2;

    [NonSerialized] bool _isDrag;
    [NonSerialized] Vector2 _startPosition;

    public void MoveToPosition(Vector3 position)
    {
        if (Camera.Main is not { } camera)
            return;
        var bounds = BoundsFor(camera);
        camera.Object.Position = Vector3.Clamp(position, bounds.Min, bounds.Max) with { Z = camera.Object.Position.Z };
    }

    public void MoveByMouse() { }

    protected override void OnUpdate()
    {
        if (Input.FirstTouch is not { } touch || Camera.Main is not { } camera)
            return;
        if (touch.Phase == TouchPhase.BEGAN)
            (_isDrag, _startPosition) = (!Canvas.IsUnderPointer, touch.Position);
        else if (touch.Phase == TouchPhase.ENDED)
            _isDrag = false;
        var way = Vector2.Zero;
        if (touch.Phase == TouchPhase.MOVED && _isDrag)
            (way, _startPosition) = ((touch.Position - _startPosition) * _panSpeed, touch.Position);
        MoveToPosition(camera.Object.Position - _speed * DragStep * (way.Y * Object.Up + way.X * Object.Right));
    }

    /// <summary>Where the middle of the view may be; a map smaller than the view stays in the middle.</summary>
    Bounds BoundsFor(Camera camera)
    {
        if (_worldBoundries is not { } box)
            return new Bounds(Vector3.Zero, new Vector3(float.MaxValue));
        var map = Bounds.Of(box.Center, box.Size / 2, box.Object.World);
        var view = new Vector3(camera.HalfHeight * camera.Aspect, camera.HalfHeight, 0);
        return map with { Extents = Vector3.Max(map.Extents - view, Vector3.Zero) };
    }
}
