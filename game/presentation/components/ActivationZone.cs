using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Tells the scene who comes into the trigger collider on this object, stays there and leaves.</summary>
public sealed class ActivationZone : SceneComponent, IZoneListener
{
    bool _useEnterEvent, _useExitEvent, _useStayEvent;
    public SceneEvent<SceneObject> _OnEnterEvent = new();
    public SceneEvent<SceneObject> _OnExitEvent = new();
    public SceneEvent<SceneObject> _OnStayEvent = new();

    /// <summary>Only objects with this tag count.</summary>
    string _tag = "";

    public void DestroyZone() => Object.Destroy();

    public void OnZoneEnter(SceneObject other) => Tell(_useEnterEvent, _OnEnterEvent, other);
    public void OnZoneStay(SceneObject other) => Tell(_useStayEvent, _OnStayEvent, other);
    public void OnZoneExit(SceneObject other) => Tell(_useExitEvent, _OnExitEvent, other);

    void Tell(bool isUsed, SceneEvent<SceneObject> notice, SceneObject other)
    {
        if (isUsed && other.Tag == _tag)
            notice.Invoke(other);
    }
}
