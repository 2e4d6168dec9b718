using ENGINE;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Sets something up in the world for as long as it is switched on, like what the picture in a window shows.</summary>
public sealed class WorldStage : SceneComponent
{
    Template _template = null!;

    [NonSerialized] Link<SceneObject> _stage;

    protected override void OnEnable() => _stage = _template.Create();
    protected override void OnDisable() => _stage.Value?.Destroy();
}
