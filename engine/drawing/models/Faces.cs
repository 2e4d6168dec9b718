namespace ENGINE.DRAWING;

/// <summary>Flat faces of a shape, each given by its corners: clockwise when it is seen from outside.</summary>
public sealed class Faces
{
    /// <summary>Wanted for shadows and far away: without what is only seen from near.</summary>
    public bool AreCoarse { get; init; }

    internal readonly List<Vector3> Corners = [];
    internal readonly List<(int First, int Count)> All = [];

    public void Add(params ReadOnlySpan<Vector3> corners)
    {
        All.Add((Corners.Count, corners.Length));
        Corners.AddRange(corners);
    }

    /// <summary>For faces of a bulging body around the middle: puts the corners into the order that shows outwards.</summary>
    public void AddOutward(params ReadOnlySpan<Vector3> corners)
    {
        Span<Vector3> ordered = stackalloc Vector3[corners.Length];
        corners.CopyTo(ordered);
        var (normal, middle) = (Vector3.Zero, Vector3.Zero);
        for (var i = 2; i < corners.Length; i++)
            normal += Vector3.Cross(corners[i - 1] - corners[0], corners[i] - corners[0]);
        foreach (var corner in corners)
            middle += corner;
        if (Vector3.Dot(normal, middle) < 0)
            ordered.Reverse();
        Add(ordered);
    }

    internal void Bend(Func<Vector3, Vector3> change)
    {
        for (var i = 0; i < Corners.Count; i++)
            Corners[i] = change(Corners[i]);
    }
}
