using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// A slot of a bag: what lies in it can be dragged to another one, or picked with a click and put down with the next.
/// </summary>
public sealed class SampleSlot : SceneComponent
{
    public SceneEvent<bool> OnPickedEvent = new();

    /// <summary>What lies in the slot, for who wants to know.</summary>
    public SceneEvent<string> OnTellEvent = new();
    Image _icon = null!;
    Label _amount = null!;
    SampleEntry? _entry;

    /// <summary>Takes nothing.</summary>
    bool _refuses;

    static Link<SampleSlot> _picked;

    public void OnCanDrop(Structure? data, Action<bool>? answer) => answer?.Invoke(Takes(data?.Get<SampleSlot>(StructureKey.SELF)));

    public void OnDrop(Structure? data, Action<bool>? report)
    {
        var isTaken = data?.Get<SampleSlot>(StructureKey.SELF) is { } from && Takes(from);
        if (isTaken)
            Swap(data!.Get<SampleSlot>(StructureKey.SELF)!);
        report?.Invoke(isTaken);
    }

    public void Click()
    {
        if (_picked.Value is not { } from)
        {
            if (_entry is not null)
                Pick(this);
            return;
        }
        if (from != this && !Takes(from))
            return;
        Pick(null);
        if (from != this)
            Swap(from);
    }

    public void Tell()
    {
        if (_entry is not null)
            OnTellEvent.Invoke(_entry.title.Text);
    }

    protected override void OnStart() => Show();

    protected override void OnDisable()
    {
        if (_picked.Value == this)
            Pick(null);
    }

    bool Takes(SampleSlot? from) => from is not null && from != this && !_refuses && !(from._refuses && _entry is not null);

    void Swap(SampleSlot other)
    {
        (_entry, other._entry) = (other._entry, _entry);
        Show();
        other.Show();
    }

    void Show()
    {
        _icon.Sprite = _entry?.icon;
        _amount.Text = _entry?.amount > 1 ? $"{_entry.amount}" : "";
        var data = new Structure();
        data.Set(StructureKey.SELF, this);
        Object.Get<DragUIHandler>()?.Init(data, null, _entry is not null);
    }

    static void Pick(SampleSlot? slot)
    {
        _picked.Value?.OnPickedEvent.Invoke(false);
        _picked = slot;
        slot?.OnPickedEvent.Invoke(true);
    }
}
