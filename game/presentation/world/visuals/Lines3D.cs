using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Lines that lie over each other, such as a beam and its glow, and what happens at their ends.</summary>
public sealed class Lines3D : SceneComponent
{
    public SceneEvent OnEnableEvent = new();
    public SceneEvent OnDisableEvent = new();

    /// <summary>The first point, and the one to look at from there.</summary>
    public SceneEvent<Vector3, Vector3> OnStartPositionEvent = new();

    /// <summary>The second point, and the one to look at from there.</summary>
    public SceneEvent<Vector3, Vector3> OnEndPositionEvent = new();
    public SceneEvent<float> OnDistanceEvent = new();
    List<LineRenderer> _lineRenderers = [];

    public void SetPositions(IReadOnlyList<Vector3> positions)
    {
        if (positions.Count < 2)
        {
            Hide();
            return;
        }
        foreach (var line in _lineRenderers)
            line.SetPoints(positions);
        OnStartPositionEvent.Invoke(positions[0], positions[1]);
        OnEndPositionEvent.Invoke(positions[1], positions[0]);
        OnDistanceEvent.Invoke(Utils.Dist(positions[0], positions[1]));
        OnEnableEvent.Invoke();
    }

    public void Hide()
    {
        foreach (var line in _lineRenderers)
            line.PointCount = 0;
        OnDisableEvent.Invoke();
    }
}
