using ENGINE;
using ENGINE.CONTENT;

namespace GAME.CORE.SERVICES;

/// <summary>
/// The card of a house advert. It stands over everything while game time stands still; whoever closes it before
/// its seconds are over gets no reward.
/// </summary>
public sealed class HouseAdvertCard : SceneComponent
{
    const string TemplateName = "HOUSE_ADVERT";

    public SceneEvent<string> OnSecondsTextEvent = new();
    public SceneEvent<float> OnPercentEvent = new();
    public SceneEvent OnCompleteEvent = new();
    float _seconds = 5;

    [NonSerialized] Action? _click;
    [NonSerialized] Action<bool>? _end;
    [NonSerialized] float _passed, _timeScale;

    bool IsWatched => _passed >= _seconds;

    /// <summary>Shows a card; false where the content has none. The end says whether it was watched whole.</summary>
    public static bool Open(Action click, Action<bool> end)
    {
        if (Content.Get<Template>(TemplateName) is not { } template)
            return false;
        var card = template.Create<HouseAdvertCard>();
        (card._click, card._end, card._timeScale) = (click, end, Time.Scale);
        Time.Scale = 0;
        return true;
    }

    public void Click() => _click?.Invoke();
    public void Close() => Object.Destroy();

    protected override void OnUpdate()
    {
        if (IsWatched)
            return;
        _passed += Time.RealDelta;
        OnPercentEvent.Invoke(Math.Min(1, _passed / _seconds));
        OnSecondsTextEvent.Invoke($"{MathF.Ceiling(Math.Max(0, _seconds - _passed))}");
        if (IsWatched)
            OnCompleteEvent.Invoke();
    }

    protected override void OnDestroy()
    {
        if (_end is null)
            return;
        Time.Scale = _timeScale;
        _end(IsWatched);
    }
}
