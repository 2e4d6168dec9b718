using ENGINE;
using ENGINE.ANIMATION;

namespace GAME.PRESENTATION.CONTROL;

/// <summary>Lets the player's figure be seen to do it when something in the scene is used.</summary>
public sealed class UseAnimation : SceneComponent
{
    string _trigger = "use";

    protected override void OnEnable() => KeyHandler.OnAnyPress += Play;
    protected override void OnDisable() => KeyHandler.OnAnyPress -= Play;

    void Play() => Object.GetBelow<Animator>()?.SetTrigger(_trigger);
}
