namespace GAME.WINDOWS;

/// <summary>Lets a thing that can grow take one of its steps.</summary>
public sealed class META_UI_EvaluateChangeWindow : EvaluateWindow
{
    /// <summary>Counts its steps: how many it may take, and how many it has taken.</summary>
    BaseParameterSO _evolutionParameterSO = null!;
    PropertySO _filteringPropertySO = null!;

    protected override bool Fits(ItemContainer thing) =>
        thing.HasProperty(_filteringPropertySO) && thing.Stats.GetCurrentValue(_evolutionParameterSO) < thing.Stats.GetBaseValue(_evolutionParameterSO);

    protected override bool Apply(ItemContainer means, ItemContainer thing) => Improvements.Change(means, thing, _evolutionParameterSO);
}
