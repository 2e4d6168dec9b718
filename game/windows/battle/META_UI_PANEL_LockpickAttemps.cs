using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A lockpick for each try that somebody has left.</summary>
public sealed class META_UI_PANEL_LockpickAttemps : FollowingPanel<BaseParameter>
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    public void Init(ICalculationSource? source)
    {
        Follow(source?.Stats?.GetCurrent(BaseParameterType.LOCKPICK_ATTEMPS));
        OnInitEvent.Invoke();
    }

    public override void UpdateInfo() =>
        _scrollView.CreateNodes(Enumerable.Repeat((byte)1, Math.Max(0, Maths.ToInt(Shown?.Value ?? 0))).ToList(), null);

    protected override void Listen(BaseParameter shown) => shown.OnChangeEvent += Tell;
    protected override void Leave(BaseParameter shown) => shown.OnChangeEvent -= Tell;
}
