using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>What somebody is under at the moment, a picture for each.</summary>
public sealed class META_UI_PANEL_BuffsDebuffs : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>For the list that tells more.</summary>
    public SceneEvent<BuffsDebuffs> OnBuffDebuffShowInfoEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] BuffsDebuffs? _buffsDebuffs;

    public void Init(ICalculationSource? source)
    {
        Leave();
        _buffsDebuffs = source?.BuffsDebuffs;
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_buffsDebuffs?.Items ?? [], null);

    public void OnShowInfoButtonClick()
    {
        if (_buffsDebuffs is { Items.Count: > 0 } buffsDebuffs)
            OnBuffDebuffShowInfoEvent.Invoke(buffsDebuffs);
    }

    /// <summary>Much may have come and gone while it was out of sight.</summary>
    protected override void OnEnable()
    {
        if (_buffsDebuffs is null)
            return;
        Listen();
        UpdateInfo();
    }

    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (IsLive && _buffsDebuffs is not null)
            _buffsDebuffs.OnChangeEvent += Tell;
    }

    void Leave()
    {
        if (_buffsDebuffs is not null)
            _buffsDebuffs.OnChangeEvent -= Tell;
    }

    void Tell(BuffsDebuffs buffsDebuffs) => UpdateInfo();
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
