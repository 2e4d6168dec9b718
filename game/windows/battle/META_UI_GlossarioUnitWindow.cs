using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>All about a unit: its numbers, and what can fall from its kind.</summary>
public sealed class META_UI_GlossarioUnitWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<Stats> OnStatsEvent = new();
    ScrollView _dropItemScrollView = null!;

    public void Init(Structure? data)
    {
        if (data?.Get(StructureKey.UNIT) is Unit unit)
        {
            OnStatsEvent.Invoke(unit.Stats);
            _dropItemScrollView.CreateNodes(unit.UnitSO?.Items ?? [], null);
        }
        OnInitEvent.Invoke();
    }
}

/// <summary>One thing that can fall, and how often it does.</summary>
public sealed class META_UI_NODE_DropItemNode : SceneComponent
{
    Image _image_Icon = null!;
    LocalizationText _text_Text = null!;

    public void Init(object? data)
    {
        if (data is not GeneratedItemContainer entry)
            return;
        _image_Icon.Sprite = entry.ItemSO.Icon;
        _text_Text.Set(0, TextUtils.Number(Utils.Round(entry.SpawnChance * 100, 3)), false);
    }
}
