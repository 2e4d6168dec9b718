using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Keeps its object turning.</summary>
public sealed class SimpleRotation : SceneComponent
{
    /// <summary>Degrees a second about the object's own axes.</summary>
    Vector3 _rotationEulers;
    float _rotationSpeed = 1;

    protected override void OnUpdate() => Object.Rotate(_rotationEulers * (_rotationSpeed * Time.Delta));
}
