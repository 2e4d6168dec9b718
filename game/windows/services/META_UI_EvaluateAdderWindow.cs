namespace GAME.WINDOWS;

/// <summary>Raises what a thing can have, and marks it as one that can grow.</summary>
public sealed class META_UI_EvaluateAdderWindow : EvaluateWindow
{
    PropertySO _evolutionPropertySO = null!;

    /// <summary>What has one of these is left as it is.</summary>
    List<PropertySO> _filteringPropertySO = [];

    /// <summary>One of these it must have.</summary>
    List<PropertySO> _mustHavePropertySO = [];

    protected override bool Fits(ItemContainer thing) => thing.HasOneOfPropertys(_mustHavePropertySO) && !thing.HasOneOfPropertys(_filteringPropertySO);
    protected override bool Apply(ItemContainer means, ItemContainer thing) => Improvements.Add(means, thing, _evolutionPropertySO);
}
