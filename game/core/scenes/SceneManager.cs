using ENGINE;
using ENGINE.CONTENT;

namespace GAME.CORE.SCENES;

/// <summary>
/// Changes scenes in two steps, so that a fade can cover the screen in between: the first keeps what is asked
/// for and tells the scene, the second loads it.
/// </summary>
public sealed class SceneManager : Singleton<SceneManager>
{
    public SceneEvent OnBeginSceneLoadingEvent = new();

    [NonSerialized] SceneSO? _sceneSO;

    public void LoadScene(SceneSO? sceneSO)
    {
        if (sceneSO?.sceneReference is null)
        {
            GameLog.LogError($"SceneManager: there is no scene to load for \"{sceneSO?.ID}\"");
            return;
        }
        GameLog.Log($"Scene {sceneSO.ID} is begin loading!");
        _sceneSO = sceneSO;
        OnBeginSceneLoadingEvent.Invoke();
    }

    public void LoadScene()
    {
        if (_sceneSO?.sceneReference is { } scene)
            _ = LoadSceneAsync(scene);
    }

    /// <summary>Replaces the running scene at the end of the frame.</summary>
    public static async Work LoadSceneAsync(Scene sceneReference)
    {
        if (await Scenes.Load(sceneReference) is { } name)
            GameLog.Log($"Scene {name} is loaded!");
    }
}

/// <summary>Asks for a scene when the present one calls it.</summary>
public sealed class LoadSceneHandler : SceneComponent
{
    SceneSO? _sceneSO;

    public void Invoke() => LoadScene(_sceneSO);
    public void Invoke(SceneSO sceneSO) => LoadScene(sceneSO);

    public void LoadScene(SceneSO? sceneSO)
    {
        if (SceneManager.instance is { } manager)
            manager.LoadScene(sceneSO);
        else
            GameLog.LogError("LoadSceneHandler: SceneManager instance is null!");
    }
}
