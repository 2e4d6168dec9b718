namespace ENGINE.PHYSICS;

/// <summary>
/// A component that hears what its object's trigger colliders feel, at each fixed step. What was destroyed,
/// switched off or pooled inside has left by the next one.
/// </summary>
public interface IZoneListener
{
    void OnZoneEnter(SceneObject other);
    void OnZoneStay(SceneObject other);
    void OnZoneExit(SceneObject other);
}
