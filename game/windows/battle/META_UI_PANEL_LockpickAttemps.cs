using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A lockpick for each try that somebody has left.</summary>
public sealed class META_UI_PANEL_LockpickAttemps : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] BaseParameter? _baseParameter;
    [NonSerialized] List<byte> _attemps = [];

    public void Init(ICalculationSource? source)
    {
        Leave();
        _baseParameter = source?.Stats?.GetCurrent(BaseParameterType.LOCKPICK_ATTEMPS);
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        var count = Maths.ToInt(MathF.Truncate(_baseParameter?.Value ?? 0));
        _attemps = [.. Enumerable.Repeat((byte)1, Math.Max(0, count))];
        _scrollView.CreateNodes(_attemps, null);
    }

    protected override void OnEnable()
    {
        if (_baseParameter is null)
            return;
        Listen();
        UpdateInfo();
    }

    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (IsLive && _baseParameter is not null)
            _baseParameter.OnChangeEvent += Tell;
    }

    void Leave()
    {
        if (_baseParameter is not null)
            _baseParameter.OnChangeEvent -= Tell;
    }

    void Tell(BaseParameter parameter) => UpdateInfo();
}
