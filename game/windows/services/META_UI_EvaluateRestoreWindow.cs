using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Gives a thing back what it has lost of one of its numbers.</summary>
public sealed class META_UI_EvaluateRestoreWindow : EvaluateWindow
{
    /// <summary>It has all of it.</summary>
    public SceneEvent OnFailEvent = new();
    BaseParameterSO _baseFilterParameterSO = null!;

    /// <summary>What has one of these can't be helped.</summary>
    List<PropertySO> _filteringPropertySO = [];

    protected override bool Fits(ItemContainer thing) =>
        !thing.HasOneOfPropertys(_filteringPropertySO) && thing.Stats.GetBaseResultValue(_baseFilterParameterSO) != 0;

    protected override bool Apply(ItemContainer means, ItemContainer thing) => Improvements.Restore(means, thing, _baseFilterParameterSO);
    protected override void Fail() => OnFailEvent.Invoke();
}
