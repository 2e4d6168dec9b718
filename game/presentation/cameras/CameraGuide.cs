using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.TWEENS;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Leads a camera for a while, and gives it back. The player's own then goes on from wherever it belongs.</summary>
public sealed class CameraGuide
{
    /// <summary>Before all others.</summary>
    const int Priority = 5000;

    static readonly List<CameraGuide> _all = [];

    readonly Link<SceneObject> _camera, _guided;
    readonly Vector3 _position;
    readonly Quaternion _rotation;
    int _ways;

    static CameraGuide() => World.Resetting += _all.Clear;

    CameraGuide(SceneObject camera)
    {
        (_camera, _position, _rotation) = (camera, camera.Position, camera.Rotation);
        _guided = camera == VirtualCameras.Real ? Lead() : camera;
        _all.Add(this);
    }

    /// <summary>Whoever leads the camera already, or a new one.</summary>
    public static CameraGuide Of(SceneObject camera)
    {
        _all.RemoveAll(static guide => guide._camera.Value is null || guide._guided.Value is null);
        return _all.Find(guide => guide._camera.Value == camera) ?? new(camera);
    }

    /// <summary>Glides to a place and turns as that is turned. The number of the way is for <see cref="End"/>.</summary>
    public int GoTo(SceneObject place, float duration)
    {
        if (_guided.Value is { } guided)
        {
            Tweens.Kill(guided);
            _ = Tweens.MoveTo(guided, place, duration, ease: Ease.IN_OUT);
        }
        return ++_ways;
    }

    /// <summary>Gives the camera back, unless it has been led on since: then false.</summary>
    public bool End(int way)
    {
        if (way != _ways || !_all.Remove(this))
            return false;
        if (_guided.Value is { } guided)
        {
            Tweens.Kill(guided);
            if (!_guided.Equals(_camera))
                guided.Destroy();
        }
        if (_camera.Value is { } camera)
            (camera.Position, camera.Rotation) = (_position, _rotation);
        return true;
    }

    /// <summary>Whatever leads the real camera places it in every frame.</summary>
    SceneObject Lead()
    {
        var guided = SceneObject.Create("Guided camera");
        (guided.Position, guided.Rotation) = (_position, _rotation);
        var lead = guided.Add<VirtualCamera>();
        (lead.Priority, lead.BlendTime) = (Priority, 0);
        return guided;
    }
}
