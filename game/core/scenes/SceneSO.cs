using ENGINE;
using ENGINE.CONTENT;

namespace GAME.CORE.SCENES;

/// <summary>A scene that the player can be brought to.</summary>
public sealed class SceneSO : LocalizationSO
{
    /// <summary>The name of the running scene by which this asset is found; by default that of the scene below.</summary>
    public string sceneName = "";
    public Scene? sceneReference;

    /// <summary>The asset of the running scene, or none.</summary>
    public static SceneSO? GetCurrent() => GameResources.GetResourceList<SceneSO>().Find(asset => asset.IsCurrent);

    public bool IsCurrent => Scenes.CurrentName == (sceneName.Length > 0 ? sceneName : sceneReference?.Name);
}
