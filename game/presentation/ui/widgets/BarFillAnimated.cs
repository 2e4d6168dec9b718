using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// A bar with a second one under it: what is lost stays in sight there for a moment, and what is won is announced.
/// </summary>
public sealed class BarFillAnimated : BarFill
{
    Image _fillUnder = null!;

    /// <summary>Seconds of game time for a change of any size.</summary>
    float _time = 1;

    [NonSerialized] Image? _moving;
    [NonSerialized] float _endValue, _currentValue;
    [NonSerialized] float _stepValue = 0.05f;

    public override void Set(float value)
    {
        _currentValue = _fill.FillAmount;
        var isLoss = _currentValue > value;
        _moving = isLoss ? _fillUnder : _fill;
        (isLoss ? _fill : _fillUnder).FillAmount = value;
        _moving.FillAmount = _currentValue;
        (_endValue, _stepValue) = (value, MathF.Abs(value - _currentValue) / Math.Max(0.001f, _time));
    }

    protected override void OnCreate() { }

    protected override void OnUpdate()
    {
        if (_moving is null)
            return;
        _moving.FillAmount = _currentValue = Maths.Approach(_currentValue, _endValue, _stepValue * Time.Delta);
        if (_currentValue == _endValue)
            _moving = null;
    }
}
