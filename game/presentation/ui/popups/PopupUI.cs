using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Stands on the root of a popup's template. Its events fill what the template shows; a timer or whoever asked for
/// it calls <see cref="Dispose"/>, and what the template does then ends with <see cref="DisposeEnd"/>.
/// </summary>
public sealed class PopupUI : Lent<PopupUISO, PopupUI>
{
    /// <summary>The place in the world where it appears.</summary>
    public SceneEvent<Vector3> OnInitPositionEvent = new();
    public SceneEvent<float> OnInitTimeEvent = new();
    public SceneEvent<object?> OnInitSourceEvent = new();
    public SceneEvent<Sprite?> OnIconInitEvent = new();
    public SceneEvent OnIconFalseEvent = new();
    public SceneEvent<string> OnTextInitEvent = new();
    public SceneEvent<float> OnValueInitEvent = new();
    public SceneEvent OnBeforeDisposeEvent = new();

    [NonSerialized] PopupUISO? _popupUISO;
    [NonSerialized] Link<SceneObject> _sourceTransform;
    [NonSerialized] bool _canUpdate, _hasSource;

    /// <summary>On its way out, and no longer to be changed.</summary>
    public bool IsEnding => !_canUpdate;

    /// <summary>The player has used the popup.</summary>
    public event Action? OnInteractionEvent;

    /// <summary>The popup is over and goes back to its pool, where it forgets who listened.</summary>
    public event Action? OnDisposeEvent;

    public void Init(PopupUISO popupUISO, PopupUIPoolManager? pool, SceneObject? sourceTransform, PopupData data)
    {
        if (pool is not null)
            Leave(pool, popupUISO);
        (_popupUISO, _sourceTransform, _hasSource, _canUpdate) = (popupUISO, sourceTransform, sourceTransform is not null, true);
        if (sourceTransform is not null)
            Place(sourceTransform, data.offset);
        OnInitPositionEvent.Invoke(sourceTransform?.Position ?? Object.Position);
        OnIconInitEvent.Invoke(data.icon);
        if (data.icon is null)
            OnIconFalseEvent.Invoke();
        OnInitSourceEvent.Invoke(data.source);
        Renew(data);
    }

    /// <summary>Shows another text and number, for as long as if it had only just come.</summary>
    public void Renew(PopupData data)
    {
        if (_popupUISO!.IsTimed)
            OnInitTimeEvent.Invoke(data.time == -1 ? _popupUISO.TimeToLive : data.time);
        UpdateInfo(data.text, data.value);
    }

    public void UpdateInfo(string text, float value)
    {
        UpdateInfo(text);
        UpdateInfo(value);
    }

    public void UpdateInfo(string text) => OnTextInitEvent.Invoke(text);
    public void UpdateInfo(float value) => OnValueInitEvent.Invoke(value);
    public void OnInteraction() => OnInteractionEvent?.Invoke();

    /// <summary>Begins its end, once.</summary>
    public void Dispose()
    {
        if (!_canUpdate)
            return;
        _canUpdate = false;
        OnBeforeDisposeEvent.Invoke();
    }

    public void DisposeEnd() => Return();

    protected override void OnReturn()
    {
        _canUpdate = false;
        var ended = OnDisposeEvent;
        (OnDisposeEvent, OnInteractionEvent) = (null, null);
        ended?.Invoke();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_canUpdate && _hasSource && _sourceTransform.Value is null && EndsWithSource)
            Dispose();
    }

    /// <summary>What only appeared over its source, for a while, outlives it.</summary>
    bool EndsWithSource => _popupUISO!.Type == PopupUIType.FOLOWED || (_popupUISO.Type == PopupUIType.APPEAR_ONLY && !_popupUISO.IsTimed);

    void Place(SceneObject source, Vector2 offset)
    {
        if (_popupUISO!.Type == PopupUIType.EFFECT_ONLY)
            return;
        var pin = Object.GetOrAdd<WorldPin>();
        pin.Offset = offset;
        if (_popupUISO.Type == PopupUIType.APPEAR_ONLY && !source.IsOnCanvas)
            pin.PinTo(source.Position);
        else
            pin.Target = source;
    }
}
