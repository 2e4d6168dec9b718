using ENGINE;

namespace GAME.PRESENTATION.MOVEMENT;

public enum RotationControllerType { BY_LOOKROTATION, BY_ANGLE }

public enum RotationWorldLocalType { WORLD, LOCAL }

/// <summary>Turns an object the way it was last told, until it is told otherwise or its object is switched off.</summary>
public abstract class RotationControllerBase : SceneComponent
{
    public abstract SceneObject Self { get; }

    public abstract void SetSpeed(float value);
    public abstract void SetRotationType(RotationControllerType rotationControllerType);

    /// <summary>Which part of a direction stands for ahead, where turning goes by an angle: y or z.</summary>
    public abstract void SetVectorElement(VectorElementType vectorElementType);
    public abstract void SetWorldLocalType(RotationWorldLocalType worldLocalType);

    /// <summary>Turns towards where a point lies now.</summary>
    public abstract void RotateTo(Vector3 position);

    /// <summary>Turns to face along a direction.</summary>
    public abstract void RotateByAngle(Vector3 direction);

    /// <summary>Turns it at once.</summary>
    public abstract void RotateConstant(Quaternion rotation);
    public abstract void ResetRotation();
}
