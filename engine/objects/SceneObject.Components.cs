namespace ENGINE;

public sealed partial class SceneObject
{
    /// <summary>Adds a component; its creation and switching on happen before the call returns.</summary>
    public T Add<T>() where T : SceneComponent, new()
    {
        var component = new T();
        Attach(component);
        return component;
    }

    internal void Attach(SceneComponent component)
    {
        component.Object = this;
        ComponentList.Add(component);
        if (!IsActive)
            return;
        component.Create();
        component.SwitchOn();
    }

    internal void Drop(SceneComponent component) => ComponentList.Remove(component);

    /// <summary>The first component of a class, base class or interface on this very object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in ComponentList)
            if (component is T wanted)
                return wanted;
        return null;
    }

    public T GetOrAdd<T>() where T : SceneComponent, new() => Get<T>() ?? Add<T>();

    /// <summary>The first on this object or the nearest one above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var part = this; part is not null; part = part._parent)
            if (part.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first in the hierarchy: self first, depth first.</summary>
    public T? GetBelow<T>(bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !IsActive)
            return null;
        return Search(this);

        T? Search(SceneObject part)
        {
            if (part.Get<T>() is { } found)
                return found;
            foreach (var child in part.ChildList)
                if ((alsoInactive || child._activeSelf) && Search(child) is { } below)
                    return below;
            return null;
        }
    }

    /// <summary>Adds everything of a kind in the hierarchy to the list: self first, depth first.</summary>
    public void GetAllBelow<T>(List<T> found, bool alsoInactive = false) where T : class
    {
        if (!alsoInactive && !IsActive)
            return;
        foreach (var component in ComponentList)
            if (component is T wanted)
                found.Add(wanted);
        foreach (var child in ChildList)
            if (alsoInactive || child._activeSelf)
                child.GetAllBelow(found, alsoInactive);
    }

    public List<T> GetAllBelow<T>(bool alsoInactive = false) where T : class
    {
        var found = new List<T>();
        GetAllBelow(found, alsoInactive);
        return found;
    }

    /// <summary>A part below this one by its path of names ("Body/Head"), or none.</summary>
    public SceneObject? Find(string path)
    {
        var part = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            part = part.ChildList.Find(child => child.Name == name);
            if (part is null)
                return null;
        }
        return part;
    }
}
