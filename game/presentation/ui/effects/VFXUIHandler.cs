using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>Lets the scene start effects of one kind, and tells when they have landed and ended.</summary>
public sealed class VFXUIHandler : SceneComponent
{
    public SceneEvent OnVFXLastParticleCompleteEvent = new();
    public SceneEvent OnEndEvent = new();

    /// <summary>Whether the two events are raised.</summary>
    bool _useEvents;
    VFXUI_SO _VFXUI_SO = null!;

    /// <summary>Takes the fields below; else the effect gets nothing to show.</summary>
    bool _useVfxData;
    Sprite? _icon;
    float _value;
    string _text = "";
    Vector3 _offset;

    /// <summary>It starts from the object; else from the first that has the tag.</summary>
    bool _startPositionTransform;
    TagSO? _startPositionTagSO;
    SceneObject? _sourceTransform;

    /// <summary>The same for where it flies to.</summary>
    bool _endPositionTransform;
    TagSO? _attractorPositionTagSO;
    SceneObject? _recieverTransform;

    public void Show() => Show(_useVfxData ? GetVfxData() : null);
    public void Show(VfxData? data) => _Show(_VFXUI_SO, data, OnVFXCallback);
    public void _Show(VFXUI_SO vfxUISO, VfxData? data, Action<VFXUI>? callbackAction) => vfxUISO.Show(data, callbackAction);

    public VfxData GetVfxData() => new()
    {
        icon = _icon,
        sourceTransform = _startPositionTransform ? _sourceTransform : _startPositionTagSO?.FindFirstOneOfType<SceneObject>(),
        recieverTransform = _endPositionTransform ? _recieverTransform : _attractorPositionTagSO?.FindFirstOneOfType<SceneObject>(),
        value = _value,
        text = _text,
        offset = new Vector2(_offset.X, _offset.Y),
    };

    public void InitIcon(Sprite? icon) => _icon = icon;
    public void InitValue(float value) => _value = value;
    public void InitText(string text) => _text = text;

    /// <summary>Several effects may be on their way; each is heard until its own end.</summary>
    public void OnVFXCallback(VFXUI vfxUI)
    {
        if (!_useEvents)
            return;
        vfxUI.OnLastParticleCallbackEvent += VFXUI_OnLastParticleCallbackEvent;
        vfxUI.OnDisposeEvent += VFXUI_OnDisposeEvent;
    }

    public void VFXUI_OnLastParticleCallbackEvent() => OnVFXLastParticleCompleteEvent.Invoke();
    public void VFXUI_OnDisposeEvent() => OnEndEvent.Invoke();
}
