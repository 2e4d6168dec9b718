using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Sets several saved values to the same number.</summary>
public sealed class SavedValueGroupHandler : SceneComponent
{
    List<SavedValueSO> _items = [];
    float _value;

    public void Invoke()
    {
        foreach (var item in _items)
            item.SavedValue.Value = _value;
    }
}
