namespace ENGINE.CONTENT;

/// <summary>A pattern for scene objects. It is never live itself: what comes into the scene are copies.</summary>
public class Template : Asset
{
    [NonSerialized] internal SceneObject Root = null!;

    /// <summary>What the components are still to be filled with while the content is loaded.</summary>
    [NonSerialized] internal List<(SceneComponent Component, SceneObject Part, Entry Lines, bool IsOver)>? Lines;

    /// <summary>What hangs on the root of the pattern: for checks to look at.</summary>
    public T? Get<T>() where T : class => Root.Get<T>();

    /// <summary>What hangs anywhere in it, for whoever must know before it is there.</summary>
    public List<T> GetAllBelow<T>() where T : class => Root.GetAllBelow<T>(alsoInactive: true);

    /// <summary>Brings a copy into the scene, placed as the template says.</summary>
    public SceneObject Create(SceneObject? parent = null) => Root.Copy(parent);

    public SceneObject Create(Vector3 position, Quaternion rotation, SceneObject? parent = null) => Root.Copy(position, rotation, parent);

    /// <summary>Brings a copy into the scene and gives the component on its root.</summary>
    public T Create<T>(SceneObject? parent = null) where T : class =>
        Create(parent).Get<T>() ?? throw new InvalidOperationException($"template {Name} has no {typeof(T).Name}");
}
