using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Lets a part of the interface rise from a place in the world, then shrink.</summary>
public sealed class PopupUIEffects : SceneComponent
{
    const float RiseTime = 2.5f, ShrinkTime = 1;

    public SceneEvent OnEndEvent = new();

    /// <summary>How far it rises in the world in a second.</summary>
    float _speed = 6;

    [NonSerialized] Vector3 _startPosition;
    [NonSerialized] float _time = float.PositiveInfinity;

    public void Invoke(Vector3 startPosition)
    {
        (_startPosition, _time) = (startPosition, 0);
        Object.LocalScale = Vector3.One;
        Place();
    }

    protected override void OnUpdate()
    {
        if (_time > RiseTime + ShrinkTime)
            return;
        _time += Time.Delta;
        Place();
        Object.LocalScale = new Vector3(Maths.Smooth(Math.Clamp(1 - (_time - RiseTime) / ShrinkTime, 0, 1)));
        if (_time > RiseTime + ShrinkTime)
            OnEndEvent.Invoke();
    }

    protected override void OnDisable() => _time = float.PositiveInfinity;

    void Place() => Object.GetOrAdd<WorldPin>().PinTo(_startPosition + new Vector3(0, _speed * Math.Min(_time, RiseTime), 0));
}
