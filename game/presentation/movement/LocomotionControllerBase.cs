using ENGINE;

namespace GAME.PRESENTATION.MOVEMENT;

/// <summary>Whose axes a movement follows.</summary>
public enum Space { WORLD, SELF }

/// <summary>Moves an object the way it was last told, until it is told otherwise or its object is switched off.</summary>
public abstract class LocomotionControllerBase : SceneComponent
{
    public abstract SceneObject Self { get; }

    public abstract void SetSpace(Space space);
    public abstract void SetSpeed(float value);

    /// <summary>Sets out towards a point, and goes on past it.</summary>
    public abstract void MoveTo(Vector3 position);

    /// <summary>The length of the direction scales the speed; zero stops.</summary>
    public abstract void MoveDirection(Vector3 direction);

    /// <summary>Puts the object there.</summary>
    public abstract void MoveConstant(Vector3 position);
}
