using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Gives a camera a picture of its own to draw into.</summary>
public sealed class RenderTextureCamera : SceneComponent
{
    public SceneEvent<RenderTexture> OnRTInitEvent = new();

    RenderTexture? _template;

    [NonSerialized] RenderTexture? _renderTexture;

    public RenderTexture? RenderTexture => _renderTexture;

    protected override void OnCreate()
    {
        _renderTexture = _template is null ? new RenderTexture(512, 512) : new RenderTexture(_template);
        OnRTInitEvent.Invoke(_renderTexture);
    }

    protected override void OnDestroy() => _renderTexture?.Release();
}
