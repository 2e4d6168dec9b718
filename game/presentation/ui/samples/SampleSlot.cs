/*
 * Shows one SampleEntry or nothing, and offers it for dragging. A drop goes to the SampleBag
 * above, which swaps the two slots and fills them all again.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>A slot of a bag of samples. What lies in it can be taken to another slot.</summary>
public sealed class SampleSlot : SceneComponent
{
    Image _icon = null!;
    LocalizationText _amount = null!;
    PopupUIHandler? _tip;

    [NonSerialized] SampleEntry? _entry;

    public void Init(object? data)
    {
        _entry = data as SampleEntry;
        _icon.Sprite = _entry?.icon;
        // An empty slot or a single thing shows no number, as null > 1 is false.
        _amount.Set(0, _entry?.amount > 1 ? $"{_entry.amount}" : "", false);
        var load = new Structure();
        load.Set(StructureKey.DATA, _entry);
        Object.Get<DragUIHandler>()?.Init(load, null, _entry is not null);
    }

    /// <summary>
    /// Refuses the slot's own entry, and a drag without an entry over an empty slot.
    /// </summary>
    public void OnCanDrop(Structure? data, Action<bool>? answer) => answer?.Invoke(data?.Get<SampleEntry>(StructureKey.DATA) != _entry);

    public void OnDrop(Structure? data, Action<bool>? report)
    {
        // Put counts from 0, so a SortIndex of 1 means slot 0.
        var place = Object.Get<ScrollNode>()!.SortIndex - 1;
        Object.GetAbove<SampleBag>()!.Put(data!.Get<SampleEntry>(StructureKey.DATA)!, place);
        report?.Invoke(true);
    }

    public void Tell()
    {
        if (_entry is not null)
            _tip?.Show(_entry.title.Text);
    }
}
