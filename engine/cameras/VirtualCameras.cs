using ENGINE.DRAWING;

namespace ENGINE.CAMERAS;

/// <summary>Lets the leading virtual camera place the real one, and blends where the lead changes.</summary>
public static class VirtualCameras
{
    static readonly List<VirtualCamera> _cameras = [];

    /// <summary>How far apart what two cameras show may be, or the picture cuts: a flight would lead through walls.</summary>
    const float FarthestFlight = 10;

    static Vector3 _position, _shown;
    static Quaternion _rotation;
    static Bearing _blended;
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
            (_blend, _blendTime, _blended) = (0, isFirst || Vector3.Distance(_shown, leading.Shows) > FarthestFlight ? 0 : leading.BlendTime, Bearing.Of(leading.Shows, _position, _rotation));
        var before = _blend;
        _blend += Time.Delta;
        if (_blend < _blendTime)
        {
            var (left, leftBefore) = (1 - Maths.Smooth(_blend / _blendTime), 1 - Maths.Smooth(before / _blendTime));
            var lowest = MathF.Min(position.Y, _position.Y);
            _blended = _blended.Towards(Bearing.Of(leading.Shows, position, rotation), 1 - left / leftBefore);
            (position, rotation) = _blended.From(leading.Shows);
            // Where it is turned down meanwhile, the rest of the way could lead through the ground.
            position.Y = MathF.Max(position.Y, lowest);
        }
        (_position, _rotation, _shown) = (position, rotation, leading.Shows);
        (camera.Object.Position, camera.Object.Rotation, camera.Clearing) = (position, rotation, leading.Clearing);
    }

    static VirtualCamera? Choose()
    {
        VirtualCamera? best = null;
        foreach (var camera in _cameras)
            if (camera.IsLive && (best is null || camera.Priority >= best.Priority))
                best = camera;
        return best;
    }
}
