using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Lets the scene destroy this object.</summary>
public sealed class SceneObjectHandler : SceneComponent
{
    public void DestroyObject() => Object.Destroy();
    public void DestroyObject(float duration) => Object.Destroy(duration);
}
