namespace GAME.PRESENTATION.WORLD;

/// <summary>Lets the tags of a scene end with it.</summary>
public sealed class TagObjectManager : SelfStarter
{
    public void Init() => TagCache.Init();

    protected override void Begin() => Init();
    protected override void OnDisable() => TagCache.Clear();
}
