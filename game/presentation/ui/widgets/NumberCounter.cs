using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Counts up to a number, a step each frame; a smaller one is there at once.</summary>
public sealed class NumberCounter : SceneComponent
{
    public SceneEvent OnCountingEndEvent = new();

    /// <summary>A step in percent of the number, at least 1.</summary>
    float _countPercent = 5;
    float _currentNumber;

    [NonSerialized] float _maxNumber;
    [NonSerialized] Action<float>? _callback;

    public void Init(float startNumber) => _maxNumber = startNumber;

    public void SetNumber(float value, Action<float> callback)
    {
        (_maxNumber, _callback) = (value, callback);
        if (_currentNumber == value)
            End();
    }

    protected override void OnUpdate()
    {
        if (_callback is not { } callback)
            return;
        var next = _currentNumber + Math.Max(1, MathF.Floor(_maxNumber / 100 * _countPercent));
        // A step can also be too small for so large a number.
        _currentNumber = next < _maxNumber && next > _currentNumber ? next : _maxNumber;
        callback(_currentNumber);
        if (_currentNumber == _maxNumber)
            End();
    }

    void End()
    {
        _callback = null;
        OnCountingEndEvent.Invoke();
    }
}
