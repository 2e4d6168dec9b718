using ENGINE;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>Tells the code every frame where the player steers to on the ground.</summary>
public sealed class PlayerController : SceneComponent
{
    static PlayerController() => World.Resetting += () => OnPlayerMove = null;

    public static event Action<Vector3>? OnPlayerMove;

    public static Vector3 Direction => InputController.CameraWorldUpProjectionDirection;

    protected override void OnUpdate() => OnPlayerMove?.Invoke(Direction);
}
