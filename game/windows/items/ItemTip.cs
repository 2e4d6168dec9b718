using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Tells what lies in a slot, and how it compares with what the player wears; of an empty one, what belongs there.</summary>
public sealed class ItemTip : SceneComponent
{
    PopupUIHandler _popup = null!;

    [NonSerialized] ItemContainer? _stack;
    [NonSerialized] EquipmentSlot? _slot;

    public void Init(ItemContainer? stack) => _stack = stack;
    public void Init(EquipmentSlot? slot) => _slot = slot;

    public void Show()
    {
        var stack = _slot is null ? _stack : _slot.ItemContainer;
        if (!ItemContainer.IsTotalEmpty(stack) && stack!.ItemSO is { } kind)
            _popup.Show(string.Join('\n', [$"<b>{kind.Title}</b>", .. kind.ShortDescription == "" ? [] : new[] { kind.ShortDescription }, .. NumbersOf(stack, kind)]));
        else if (_slot?.EquipmentSlotSO is { } place)
            _popup.Show(place.Title);
    }

    static IEnumerable<string> NumbersOf(ItemContainer stack, ItemSO kind)
    {
        var slot = EquipmentItemSO.GetByItemSO(kind)?.EquipmentSlotSO;
        var worn = slot is null ? null : Units.Instance.CurrentUnit?.Equipment.Get(slot)?.ItemContainer;
        foreach (var number in stack.Stats.ResultBase)
            if (number is { Value: not 0, BaseParameterSO: { ShowHide: BaseParameterSO.ShowHideType.SHOW } asset })
                yield return asset.Type == BaseParameterType.DURABILITY
                    ? $"{asset.Title} <b>{MathF.Ceiling(stack.Item.CurrentDurability)}/{number.Value}</b>"
                    : $"{asset.Title} <b>{asset.GetFormatedValue(number.Value)}</b>{Difference(number.Value, worn?.Stats.GetBaseResultValue(asset) ?? 0)}";
    }

    /// <summary>Only like is compared with like: a bow's arrows are neither more nor less than the cuts of a sword.</summary>
    static string Difference(float number, float worn) => (worn == 0 ? 0 : MathF.Round(number - worn, 1)) switch
    {
        > 0 and var more => $"  <color=green>+{more}</color>",
        < 0 and var less => $"  <color=red>{less}</color>",
        _ => "",
    };
}
