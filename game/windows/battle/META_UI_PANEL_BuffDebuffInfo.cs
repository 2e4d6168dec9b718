using System.Text;
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The same in words: what each of them does, and for how long.</summary>
public sealed class META_UI_PANEL_BuffDebuffInfo : FollowingPanel<BuffsDebuffs>
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;

    public void Init(BuffsDebuffs? buffsDebuffs)
    {
        Follow(buffsDebuffs);
        UpdateInfo();
    }

    public override void UpdateInfo() => _scrollView.CreateNodes(Shown?.Items ?? [], null);

    protected override void OnCreate() => OnInitEvent.Invoke();
    protected override void Listen(BuffsDebuffs shown) => shown.OnChangeEvent += Tell;
    protected override void Leave(BuffsDebuffs shown) => shown.OnChangeEvent -= Tell;
}

/// <summary>One of them.</summary>
public sealed class META_UI_NODE_BuffDebuffInfoNode : SceneComponent
{
    Image _icon = null!;
    LocalizationText _text = null!;
    LocalizationText _text_Timer = null!;
    Color _headerColor = Color.White;
    Color _valueColor = Color.White;

    [NonSerialized] BuffDebuff? _buffDebuff;
    [NonSerialized] float _seconds;

    public void Init(object? data)
    {
        (_buffDebuff, _seconds) = (data as BuffDebuff, -1);
        if (_buffDebuff?.BuffDebuffSO is not { } buffDebuffSO)
            return;
        _icon.Sprite = buffDebuffSO.Icon;
        _text.Set(0, TextOf(_buffDebuff, buffDebuffSO), false);
        _text_Timer.Set(0, "", false);
    }

    protected override void OnUpdate()
    {
        if (_buffDebuff is not { Duration: not 0 } || MathF.Round(_buffDebuff.CurrentDuration) == _seconds)
            return;
        _seconds = MathF.Round(_buffDebuff.CurrentDuration);
        _text_Timer.Set(0, _seconds.ToString("N0"), false);
    }

    string TextOf(BuffDebuff buffDebuff, BuffDebuffSO buffDebuffSO)
    {
        var text = new StringBuilder($"<color=#{Utils.GetHashFromColor(_headerColor)}>{buffDebuffSO.Title}</color> \r\n ");
        var color = Utils.GetHashFromColor(_valueColor);
        foreach (var parameter in buffDebuff.Stats.Current)
            if (parameter.Value != 0)
                text.Append($"{parameter.BaseParameterSO?.Title}:  <color=#{color}>{TextUtils.Number(parameter.Value)}</color> \r\n");
        return text.ToString();
    }
}
