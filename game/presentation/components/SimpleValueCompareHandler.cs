using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Compares a number that it is given with its own, and tells the scene the outcome.</summary>
public sealed class SimpleValueCompareHandler : SceneComponent
{
    public SceneEvent OnTrueEvent = new();
    public SceneEvent OnFalseEvent = new();

    ComparsionType _comparsionType;
    float _value;

    /// <summary>The upper end for BETWEEN.</summary>
    float _valueMax;

    public void Invoke(float otherValue) =>
        (MathUtils.CompareValues(_comparsionType, otherValue, _value, _valueMax) ? OnTrueEvent : OnFalseEvent).Invoke();
}
