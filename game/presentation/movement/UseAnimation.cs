using ENGINE;
using ENGINE.ANIMATION;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>Lets the player's figure turn to what is used in the scene, and be seen to do it.</summary>
public sealed class UseAnimation : SceneComponent
{
    protected override void OnEnable() => KeyHandler.OnAnyPress += Play;
    protected override void OnDisable() => KeyHandler.OnAnyPress -= Play;

    void Play(KeyHandler used)
    {
        Object.GetBelow<Animator>()?.SetTrigger("use");
        Object.Get<RotationControllerBase>()?.RotateByAngle((used.Object.Position - Object.Position) with { Y = 0 });
    }
}
