using ENGINE;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Looks at whoever it hangs on over the player's shoulder, from wherever they stand, so that one sees both.</summary>
public sealed class TalkView : SceneComponent
{
    /// <summary>From the player, who looks forward to the other one.</summary>
    Vector3 _place = new(0.9f, 1.9f, -1.7f);

    /// <summary>The middle of the picture, from the other one's feet.</summary>
    Vector3 _middle = new(0.5f, 1.1f, 0);

    protected override void OnEnable() => Look();
    protected override void OnLateUpdate() => Look();

    void Look()
    {
        if (CameraController.CurrentFollow is not { } player || Object.Parent is not { } other)
            return;
        var way = (other.Position - player.Position) with { Y = 0 };
        if (way.Length() < 0.1f)
            return;
        var turn = Maths.Look(way);
        Object.Position = player.Position + Vector3.Transform(_place, turn);
        Object.LookAt(other.Position + Vector3.Transform(_middle, turn));
    }
}
