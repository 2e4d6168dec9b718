using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Draws beams and tethers: groups of lines, all through the same points or each between two of them.</summary>
public sealed class Line3D : SceneComponent
{
    static readonly Vector3[] _empty = new Vector3[2];

    /// <summary>The first two points of each drawing.</summary>
    public SceneEvent<Vector3, Vector3> OnInitEvent = new();
    Lines3D _template = null!;
    List<Lines3D> _lines = [];

    [NonSerialized] readonly Vector3[] _pair = new Vector3[2];

    public int Count => _lines.Count;

    /// <summary>Every group draws all the points.</summary>
    public void Invoke(IReadOnlyList<Vector3> positions)
    {
        foreach (var lines in _lines)
            lines.SetPositions(positions);
        if (positions.Count > 1)
            OnInitEvent.Invoke(positions[0], positions[1]);
    }

    /// <summary>The first group draws from the first point to the second, the next from the third to the fourth.</summary>
    public void InvokeOneToAll(IReadOnlyList<Vector3> positions)
    {
        for (var i = 0; i < _lines.Count; i++)
        {
            if (i * 2 + 1 >= positions.Count)
            {
                _lines[i].Hide();
                continue;
            }
            (_pair[0], _pair[1]) = (positions[i * 2], positions[i * 2 + 1]);
            _lines[i].SetPositions(_pair);
        }
    }

    public void CreateLines(int count)
    {
        if (count < _lines.Count)
            DisposeLines();
        while (_lines.Count < count)
            _lines.Add(SceneObject.Create(_template, Object));
    }

    public void DisposeLines()
    {
        foreach (var lines in _lines)
            lines.Object.Destroy();
        _lines.Clear();
    }

    public void Hide()
    {
        foreach (var lines in _lines)
            lines.Hide();
    }

    protected override void OnEnable() => Invoke(_empty);
}
