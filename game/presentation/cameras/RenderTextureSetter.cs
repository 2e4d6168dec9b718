using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Finds a camera by its tag and hands on what it draws, so that the interface can show it.</summary>
public sealed class RenderTextureSetter : SceneComponent
{
    public SceneEvent<RenderTexture> OnRTInitEvent = new();

    TagSO? _cameraTagSO;

    public void Init()
    {
        if (_cameraTagSO?.FindFirstOneOfType<RenderTextureCamera>()?.RenderTexture is { } texture)
            OnRTInitEvent.Invoke(texture);
    }
}
