using ENGINE.CONTENT;

namespace ENGINE;

public sealed partial class SceneObject
{
    /// <summary>
    /// Brings a copy of this object and all below it into the scene. What pointed at a part within points at its
    /// copy, what pointed outside still does.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var copy = Copier.CopyParts([this])[0];
        copy.Enter(parent);
        return copy;
    }

    /// <summary>The same at a place in the world.</summary>
    public SceneObject Copy(Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var copy = Copier.CopyParts([this])[0];
        copy.EnterAt(position, rotation, parent);
        return copy;
    }

    /// <summary>Brings in a copy of the object that a component is on, a template's or a living one, and gives the component's copy.</summary>
    public static T Create<T>(T original, SceneObject? parent = null) where T : SceneComponent
    {
        var copy = Copier.CopyParts([original.Object])[0];
        var twin = (T)copy.ComponentList[original.Object.ComponentList.IndexOf(original)];
        copy.Enter(parent);
        return twin;
    }

    /// <summary>The same at a place in the world: what comes alive at once does so there.</summary>
    public static T Create<T>(T original, Vector3 position, Quaternion rotation, SceneObject? parent = null) where T : SceneComponent
    {
        var copy = Copier.CopyParts([original.Object])[0];
        var twin = (T)copy.ComponentList[original.Object.ComponentList.IndexOf(original)];
        copy.EnterAt(position, rotation, parent);
        return twin;
    }

    void EnterAt(Vector3 position, Quaternion rotation, SceneObject? parent)
    {
        LocalPosition = parent is null ? position : parent.ToLocal(position);
        LocalRotation = parent is null || rotation == default ? rotation : Quaternion.Conjugate(parent.Rotation) * rotation;
        Enter(parent);
    }
}
