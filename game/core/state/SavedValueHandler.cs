/*
 * Gives the scene ways to change or test a saved number with as few arguments as it can supply.
 * The short overloads fill in the asset and, where no number is passed, _value; they end in
 * AddValue, SubtractValue, SetValue or HasValue, which work on the save's own entry.
 */
using ENGINE;

namespace GAME.CORE.STATE;

/// <summary>Lets the scene change and test a saved number.</summary>
public sealed class SavedValueHandler : SceneComponent
{
    public SceneEvent OnHasTrueEvent = new();
    public SceneEvent OnHasFalseEvent = new();
    SavedValueSO _savedValueSO = null!;
    float _value;

    public void Init(float value) => _value = value;

    public void Add() => AddValue(_savedValueSO, _value);
    public void Add(float value) => AddValue(_savedValueSO, value);
    /// <summary>
    /// The sum passes through the Value setter, which refuses it and keeps the old number if it
    /// isn't finite.
    /// </summary>
    public void AddValue(SavedValueSO savedValueSO, float value) => SavedValue.Get(savedValueSO).Value += value;

    public void Subtract() => SubtractValue(_savedValueSO, _value);
    public void Subtract(float value) => SubtractValue(_savedValueSO, value);
    /// <summary>
    /// The result may go below zero: 3 minus 5 stores -2.
    /// </summary>
    public void SubtractValue(SavedValueSO savedValueSO, float value) => SavedValue.Get(savedValueSO).Value -= value;

    public void Set() => SetValue(_savedValueSO, _value);
    public void Set(float value) => SetValue(_savedValueSO, value);
    public void SetValue(SavedValueSO savedValueSO, float value) => SavedValue.Get(savedValueSO).Value = value;

    public void Has() => HasValue(_savedValueSO, _value);
    public void Has(float value) => HasValue(_savedValueSO, value);
    /// <summary>
    /// Equality is enough: 5 against 5 raises OnHasTrueEvent.
    /// </summary>
    public void HasValue(SavedValueSO savedValueSO, float value) =>
        (savedValueSO.Value >= value ? OnHasTrueEvent : OnHasFalseEvent).Invoke();
}
