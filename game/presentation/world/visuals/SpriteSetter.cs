using ENGINE;
using ENGINE.DRAWING;

namespace GAME.UTILS;

/// <summary>Hands a sprite on to whatever the scene shows it with.</summary>
public sealed class SpriteSetter : SceneComponent
{
    public SceneEvent<Sprite> OnInvokeEvent = new();

    public void Invoke(Sprite sprite) => OnInvokeEvent.Invoke(sprite);
}
