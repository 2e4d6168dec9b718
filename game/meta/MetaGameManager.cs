using ENGINE;

namespace GAME.META;

/// <summary>The way to what is the player's as a whole.</summary>
public sealed class MetaGameManager : Singleton<MetaGameManager>
{
    public SceneEvent OnInitEvent = new();
    MetaGameSO _metaGameSO = null!;

    public MetaGameSO MetaGameSO => _metaGameSO;

    /// <summary>That of the loaded save, made at the first question for it.</summary>
    public MetaGame Data => MetaGame.Get(_metaGameSO) ?? new MetaGame(_metaGameSO);

    /// <summary>Also in a scene without a manager.</summary>
    public static MetaGame MetaData => instance?.Data
        ?? (GameResources.GetResourceList<MetaGameSO>() is [var first, ..] ? MetaGame.Get(first) ?? new MetaGame(first) : throw new InvalidOperationException("The content has no MetaGameSO"));

    public void Init()
    {
        _ = Data;
        OnInitEvent.Invoke();
    }
}
