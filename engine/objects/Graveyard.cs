namespace ENGINE;

/// <summary>Holds what was destroyed until the end of the frame, when its last calls come.</summary>
static class Graveyard
{
    static readonly List<SceneComponent> _components = [];

    public static void Bury(SceneComponent component) => _components.Add(component);

    public static void Bury(SceneObject part)
    {
        foreach (var component in part.ComponentList)
            _components.Add(component);
        foreach (var child in part.ChildList)
            Bury(child);
    }

    /// <summary>Everything is switched off before anything is destroyed; what that destroys in turn goes too.</summary>
    public static void Clear()
    {
        while (_components.Count > 0)
        {
            var leaving = _components.ToArray();
            _components.Clear();
            foreach (var component in leaving)
                component.SwitchOff();
            foreach (var component in leaving)
                component.Finish();
        }
    }
}
