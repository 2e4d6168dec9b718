using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>Is on or off, and changes at each click.</summary>
public sealed class Toggle : Control, IPointerClick
{
    /// <summary>Raised with the new state, for on and for off.</summary>
    public SceneEvent<bool> OnValueChangedEvent = new();

    /// <summary>Shown while it is on.</summary>
    public SceneObject? mark;
    bool _isOn;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            SetWithoutEvent(value);
            OnValueChangedEvent.Invoke(value);
        }
    }

    public void SetWithoutEvent(bool value)
    {
        _isOn = value;
        mark?.SetActive(value);
    }

    protected override void OnCreate() => SetWithoutEvent(_isOn);

    internal override void Activate()
    {
        if (IsUsable)
            IsOn = !IsOn;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.LEFT)
            Activate();
    }
}
