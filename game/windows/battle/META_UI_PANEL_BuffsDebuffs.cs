using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>What somebody is under at the moment, a picture for each.</summary>
public sealed class META_UI_PANEL_BuffsDebuffs : FollowingPanel<BuffsDebuffs>
{
    public SceneEvent OnInitEvent = new();

    /// <summary>For the list that tells more.</summary>
    public SceneEvent<BuffsDebuffs> OnBuffDebuffShowInfoEvent = new();
    ScrollView _scrollView = null!;

    public void Init(ICalculationSource? source)
    {
        Follow(source?.BuffsDebuffs);
        OnInitEvent.Invoke();
    }

    public override void UpdateInfo() => _scrollView.CreateNodes(Shown?.Items ?? [], null);

    public void OnShowInfoButtonClick()
    {
        if (Shown is { Items.Count: > 0 } buffsDebuffs)
            OnBuffDebuffShowInfoEvent.Invoke(buffsDebuffs);
    }

    protected override void Listen(BuffsDebuffs shown) => shown.OnChangeEvent += Tell;
    protected override void Leave(BuffsDebuffs shown) => shown.OnChangeEvent -= Tell;
}

/// <summary>One of them, with the time that is left.</summary>
public sealed class META_UI_PANEL_BuffDebuffNode : SceneComponent
{
    Image _image_Icon = null!;
    Bar _bar = null!;

    [NonSerialized] BuffDebuff? _buffDebuff;

    bool IsTimed => _buffDebuff?.BuffDebuffSO?.BuffDebuffTimeType == BuffDebuffTimeType.TIMED;

    public void Init(object? data)
    {
        _buffDebuff = data as BuffDebuff;
        _image_Icon.Sprite = _buffDebuff?.BuffDebuffSO?.Icon;
        _bar.Set(IsTimed ? _buffDebuff!.Percent : 0);
    }

    protected override void OnUpdate()
    {
        if (IsTimed)
            _bar.Set(_buffDebuff!.Percent);
    }
}
