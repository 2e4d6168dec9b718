using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Makes a sprite fill the picture of a camera without perspective.</summary>
public sealed class SpriteScaleToOrthographicCamera : SceneComponent
{
    Camera? _camera;
    SpriteRenderer? _spriteRenderer;

    /// <summary>What doesn't fit is cut off instead of squeezed.</summary>
    bool _keepAspectRatio;

    public void ResizeSpriteToScreen()
    {
        if (_camera is not { IsOrthographic: true } || _spriteRenderer?.Sprite is not { } sprite)
            return;
        var view = 2 * _camera.HalfHeight * new Vector2(_camera.Aspect, 1);
        var scale = view / (sprite.Size / sprite.pixelsPerUnit);
        if (_keepAspectRatio)
            scale = new Vector2(MathF.Max(scale.X, scale.Y));
        _spriteRenderer.Object.LocalScale = new Vector3(scale, 1);
    }

    public void DEBUG_Invoke() => ResizeSpriteToScreen();
}
