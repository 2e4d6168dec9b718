using ENGINE;
using ENGINE.ANIMATION;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>Lets the player's figure turn to what is used in the scene, and be seen to do it.</summary>
public sealed class UseAnimation : SceneComponent
{
    /// <summary>Seconds for the turn.</summary>
    float _turnTime = 0.3f;

    [NonSerialized] Vector3 _way;
    [NonSerialized] float _left;

    protected override void OnEnable() => KeyHandler.OnAnyPress += Play;
    protected override void OnDisable() => KeyHandler.OnAnyPress -= Play;

    void Play(KeyHandler used)
    {
        Object.GetBelow<Animator>()?.SetTrigger(used.Gesture);
        (_way, _left) = ((used.Object.Position - Object.Position) with { Y = 0 }, _turnTime);
    }

    /// <summary>Whoever walks on looks where they go.</summary>
    protected override void OnUpdate()
    {
        if (_left <= 0 || Maths.Same(_way, Vector3.Zero) || InputController.JoystickDirection != Vector2.Zero)
        {
            _left = 0;
            return;
        }
        Object.Rotation = Maths.Blend(Object.Rotation, Maths.Look(_way, Vector3.UnitY), Math.Min(1, Time.Delta / _left));
        _left -= Time.Delta;
    }
}
