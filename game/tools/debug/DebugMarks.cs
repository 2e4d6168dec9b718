using ENGINE;

// Marks by which trial scenes name their parts. They do nothing by themselves.

namespace GAME.DEBUG
{
    /// <summary>Here saved games and other files are looked into.</summary>
    public sealed class DEBUG_FileDebugging : SceneComponent;

    /// <summary>Here the values of things are changed.</summary>
    public sealed class DEBUG_ItemSOChanger : SceneComponent;
}

namespace GAME.META.DEBUG
{
    /// <summary>Here the player is given what is to be tried out.</summary>
    public sealed class META_DEBUG_PlayerCheats : SceneComponent;
}
