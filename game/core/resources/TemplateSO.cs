using ENGINE;

namespace GAME.CORE.RESOURCES;

/// <summary>Base of the assets that stand for a kind of thing and name the template it is made from.</summary>
public abstract class TemplateSO<T> : BaseSO where T : SceneComponent
{
    T _template = null!;

    public T Template => _template;
}
