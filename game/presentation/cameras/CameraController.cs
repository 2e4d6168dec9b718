using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.CAMERAS;

/// <summary>Says which virtual camera leads, whom it follows, and turns, bends and shakes it.</summary>
public sealed class CameraController : Singleton<CameraController>
{
    const int Leading = 999;

    Camera? _mainCamera;

    /// <summary>The cameras that can be changed to, by their place in this list.</summary>
    List<VirtualCamera> _mainVirtCamera = [];

    /// <summary>How quickly the camera bends.</summary>
    float _rotateSpeed = 1;
    bool _inverse;

    /// <summary>Holds until the player's settings are loaded.</summary>
    float _cameraSensability = 50;
    float _cameraLowRestriction = -20;
    float _cameraHightRestriction = 25;

    /// <summary>How strong a shake is from its start, 0, to its end, 1.</summary>
    Curve _shakeCurve = new((0, 1), (1, 0));

    static Link<Camera> _cam;
    static Link<VirtualCamera> _vCam;
    static Vector3 _cameraStartPosition, _currentPosition;
    static Quaternion _cameraStartRotation, _currentRotation;
    static float _sensability = 50, _lowRestriction = -20, _hightRestriction = 25, _inverseMod = 1;
    static bool _isBent;

    [NonSerialized] bool _isShaking;
    [NonSerialized] GameSettings _settings = null!;

    static CameraController() => World.Resetting += () => (_cam, _vCam, _isBent) = (default, default, false);

    public static Camera? CurrentCamera => _cam.Value;
    public static VirtualCamera? CurrentVirtualCamera => _vCam.Value;
    public static SceneObject? CurrentFollow => CurrentVirtualCamera?.Follow;
    public static SceneObject? CurrentLookAt => CurrentVirtualCamera?.LookAt;

    public static Vector3 CamForward
    {
        get
        {
            if (CurrentCamera is null)
                Init();
            return CurrentCamera?.Object.Forward ?? Vector3.UnitZ;
        }
    }

    public static Vector3 CamRight => CurrentCamera?.Object.Right ?? Vector3.UnitX;
    public static Vector3 CamUp => CurrentCamera?.Object.Up ?? Vector3.UnitY;

    /// <summary>Takes what the scene has for whatever is missing.</summary>
    public static void Init()
    {
        if (CurrentCamera is null)
            _cam = Camera.Main ?? Scenes.Find<Camera>();
        if (CurrentVirtualCamera is null)
            _vCam = Scenes.Find<VirtualCamera>();
    }

    /// <summary>Another of the listed cameras leads. It follows whom the last one did, unless it has somebody of its own, and from the same side.</summary>
    public static void ChangeCamera(int index)
    {
        if (instance is not { } controller || index >= controller._mainVirtCamera.Count)
            return;
        EndBend();
        var next = controller._mainVirtCamera[index];
        if (CurrentVirtualCamera is { } before && before != next)
        {
            before.Priority = 0;
            next.Follow ??= before.Follow;
            if (next.Follow is not null && next.Follow == before.Follow)
                next.Object.Angles = next.Object.Angles with { Y = before.Object.Angles.Y };
        }
        _vCam = next;
        next.Priority = Leading;
    }

    public static void SetFollowTarget(SceneObject? target)
    {
        if (CurrentVirtualCamera is { } camera)
            camera.Follow = target;
    }

    public static void SetLookAtTarget(SceneObject? target)
    {
        if (CurrentVirtualCamera is { } camera)
            camera.LookAt = target;
    }

    public static void InitSettings() => instance?.LoadSettings();

    public void InitSettings(float sensability, bool inverse)
    {
        (_sensability, _inverseMod) = (sensability, inverse ? -1 : 1);
        (_lowRestriction, _hightRestriction) = (_cameraLowRestriction, _cameraHightRestriction);
    }

    public void LoadSettings()
    {
        if (PlayerData.IsLoaded)
            (_cameraSensability, _inverse) = (PlayerData.Settings.sensabilityCamera, PlayerData.Settings.inverseCamera);
        InitSettings(_cameraSensability, _inverse);
    }

    /// <summary>
    /// Draws the camera towards another offset from what it follows and another rotation. It holds for this frame:
    /// whoever stops asking lets the camera go back to where the player had it.
    /// </summary>
    public static void BendTo(Vector3 position, Quaternion rotation)
    {
        if (!_isBent && CurrentVirtualCamera is { } camera)
            (_cameraStartPosition, _cameraStartRotation, _isBent) = (camera.FollowOffset, camera.Object.Rotation, true);
        (_currentPosition, _currentRotation) = (position, rotation);
    }

    /// <summary>Turns the camera a little towards a direction.</summary>
    public static void Rotate(Vector3 rotateDir)
    {
        if (CurrentVirtualCamera is { } camera)
            camera.Object.Rotation = Towards(camera.Object.Rotation, Maths.Look(rotateDir), Time.Delta);
    }

    /// <summary>Turns the camera about what it follows: x to the sides, y up and down.</summary>
    public static void RotateOrbitTarget(Vector2 rotateDir)
    {
        if (CurrentVirtualCamera is not { } camera)
            return;
        var angles = camera.Object.Angles;
        var turn = rotateDir * (_sensability * Time.Delta * _inverseMod);
        var pitch = Maths.AngleBetween(0, angles.X - turn.Y);
        camera.Object.Angles = new Vector3(Math.Clamp(pitch, _lowRestriction, _hightRestriction), angles.Y + turn.X, 0);
    }

    /// <summary>Shakes the camera's picture, unless it is shaking already.</summary>
    public static void Shake(float duration, float amplitude, float frequency) =>
        instance?.ShakeEffect(duration, amplitude, frequency);

    public void ShakeEffect(float duration, float amplitude, float frequency)
    {
        if (!_isShaking && duration > 0 && CurrentVirtualCamera is not null)
            _ = RunShake(duration, amplitude, frequency);
    }

    /// <summary>Brings the camera one step towards where it is bent to.</summary>
    public void UpdateCamera()
    {
        if (CurrentVirtualCamera is not { } camera)
            return;
        camera.Object.Rotation = Towards(camera.Object.Rotation, _currentRotation, _rotateSpeed * Time.Delta);
        camera.FollowOffset = Maths.Blend(camera.FollowOffset, _currentPosition, Time.Delta);
        (_currentPosition, _currentRotation) = (_cameraStartPosition, _cameraStartRotation);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (instance != this)
            return;
        _cam = _mainCamera;
        ChangeCamera(0);
        Init();
    }

    protected override void OnEnable()
    {
        FollowSettings();
        PlayerData.OnSettingsReplaced += OnSettingsReplaced;
    }

    protected override void OnDisable()
    {
        _settings.OnChangeEvent -= LoadSettings;
        PlayerData.OnSettingsReplaced -= OnSettingsReplaced;
    }

    protected override void OnStart() => LoadSettings();

    protected override void OnLateUpdate()
    {
        if (!_isBent)
            return;
        UpdateCamera();
        if (CurrentVirtualCamera is { } camera && Vector3.Distance(camera.FollowOffset, _cameraStartPosition) < 0.01f
            && MathF.Abs(Quaternion.Dot(camera.Object.Rotation, _cameraStartRotation)) > 0.99999f)
            EndBend();
    }

    void OnSettingsReplaced()
    {
        _settings.OnChangeEvent -= LoadSettings;
        FollowSettings();
        LoadSettings();
    }

    void FollowSettings()
    {
        _settings = PlayerData.Settings;
        _settings.OnChangeEvent += LoadSettings;
    }

    static void EndBend()
    {
        if (_isBent && CurrentVirtualCamera is { } camera)
            (camera.FollowOffset, camera.Object.Rotation) = (_cameraStartPosition, _cameraStartRotation);
        _isBent = false;
    }

    async Work RunShake(float duration, float amplitude, float frequency)
    {
        _isShaking = true;
        var camera = _vCam;
        try
        {
            for (var left = duration; left > 0; left -= Time.Delta)
            {
                if (!camera.Equals(_vCam))
                    SetUnrest(1);
                camera = _vCam;
                SetUnrest(1 - Maths.Smooth(left / duration));
                await WhileActive.NextFrame();
            }
        }
        finally
        {
            SetUnrest(1);
            _isShaking = false;
        }

        void SetUnrest(float way)
        {
            if (camera.Value is { } shaken)
                (shaken.NoiseAmplitude, shaken.NoiseFrequency) = (amplitude * _shakeCurve.Evaluate(way), frequency * _shakeCurve.Evaluate(way));
        }
    }

    static Quaternion Towards(Quaternion from, Quaternion to, float part) => Quaternion.Lerp(from, to, Math.Clamp(part, 0, 1));
}
