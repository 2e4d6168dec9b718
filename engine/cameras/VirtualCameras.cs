using ENGINE.DRAWING;

namespace ENGINE.CAMERAS;

/// <summary>Lets the leading virtual camera place the real one, and blends where the lead changes.</summary>
public static class VirtualCameras
{
    static readonly List<VirtualCamera> _cameras = [];
    static Vector3 _position, _awayBy;
    static Quaternion _rotation, _turnedBy;
    static float _blend, _blendTime;
    static Lifetime? _scene;

    /// <summary>The camera that the player sees through; it is free while no virtual one is switched on.</summary>
    public static SceneObject? Real => Camera.Main?.Object;

    /// <summary>The one with the highest priority; among equals, the one switched on last.</summary>
    public static VirtualCamera? Leading { get; private set; }

    internal static void Add(VirtualCamera camera) => _cameras.Add(camera);
    internal static void Remove(VirtualCamera camera) => _cameras.Remove(camera);

    internal static void Step()
    {
        var leading = Choose();
        var isNew = leading != Leading;
        var isFirst = Leading is null || _scene != Scenes.Life;
        (Leading, _scene) = (leading, Scenes.Life);
        if (leading is null || Camera.Main is not { } camera)
            return;
        if (isNew)
            leading.Snap();
        leading.Step(Time.Delta);
        var (position, rotation) = leading.Shown;
        if (isNew)
            BeginBlend(position, rotation, isFirst ? 0 : leading.BlendTime);
        _blend += Time.Delta;
        var clearing = leading.Clearing;
        if (_blend < _blendTime)
        {
            // What is left of the way shrinks, so that the blend goes along with a camera that moves.
            var t = _blend / _blendTime;
            t = t * t * (3 - 2 * t);
            var lowest = MathF.Min(position.Y, _position.Y);
            position += _awayBy * (1 - t);
            // Where it is turned down meanwhile, the rest of the way could lead through the ground.
            position.Y = MathF.Max(position.Y, lowest);
            rotation = Quaternion.Slerp(_turnedBy, Quaternion.Identity, t) * rotation;
            clearing = clearing with { Width = clearing.Width * t };
        }
        (_position, _rotation) = (position, rotation);
        (camera.Object.Position, camera.Object.Rotation, camera.Clearing) = (position, rotation, clearing);
    }

    static VirtualCamera? Choose()
    {
        VirtualCamera? best = null;
        foreach (var camera in _cameras)
            if (camera.IsLive && (best is null || camera.Priority >= best.Priority))
                best = camera;
        return best;
    }

    static void BeginBlend(Vector3 position, Quaternion rotation, float time)
    {
        (_blend, _blendTime) = (0, time);
        _awayBy = _position - position;
        _turnedBy = _rotation * Quaternion.Conjugate(rotation);
    }
}
