using ENGINE;
using ENGINE.CONTENT;

namespace GAME.CORE.RESOURCES;

/// <summary>Base of the assets that stand for a kind of thing and name the template it is made from.</summary>
public abstract class TemplateSO<T> : BaseSO, IChecked where T : SceneComponent
{
    T _template = null!;

    public T Template => _template;

    void IChecked.Check(Problems problems)
    {
        if (_template is null)
            problems.Add($"{Name} has no template");
    }
}
