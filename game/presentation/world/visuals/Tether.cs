using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Keeps lines drawn through parts that may move: a rope, or a beam from one to another.</summary>
public sealed class Tether : SceneComponent
{
    Line3D _line = null!;
    List<SceneObject> _parts = [];

    [NonSerialized] readonly List<Vector3> _points = [];

    protected override void OnLateUpdate()
    {
        _points.Clear();
        foreach (var part in _parts)
            if (!part.IsGone)
                _points.Add(part.Position);
        _line.Invoke(_points);
    }

    protected override void OnDisable() => _line.Hide();
}
