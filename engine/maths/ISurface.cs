namespace ENGINE;

/// <summary>Corners and triangles of something that can be seen and walked on.</summary>
public interface ISurface
{
    ReadOnlySpan<Vector3> Corners { get; }

    /// <summary>Three indices each; seen from outside they run clockwise.</summary>
    ReadOnlySpan<int> Triangles { get; }
}

/// <summary>A component that gives its object a surface, which a mesh collider then shares.</summary>
public interface ISurfaceHolder
{
    ISurface? Surface { get; }
}
