using ENGINE;

namespace GAME.RPG.VISUAL;

/// <summary>The looks of a body, on the root of their template.</summary>
public sealed class VisualObject : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnDisposeEvent = new();

    public void Init(VisualObjectSO so)
    {
        SetColor(so);
        OnInitEvent.Invoke();
    }

    public void SetColor(VisualObjectSO so)
    {
        // A body may be dressed before it is switched on.
        foreach (var setter in Object.GetAllBelow<MaterialAndColorSetter>(alsoInactive: !Object.IsActive))
            setter.Set(so);
    }

    public void Dispose() => OnDisposeEvent.Invoke();
}
