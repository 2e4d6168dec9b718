namespace ENGINE.CONTENT;

/// <summary>A scene as the content has it: a pattern for all objects that stand in it at its beginning.</summary>
public sealed class Scene : Template
{
    /// <summary>Copies of the scene's objects, not yet brought in.</summary>
    internal IReadOnlyList<SceneObject> Build() => Copier.CopyParts(Root.ChildList);
}
