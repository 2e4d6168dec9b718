using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Stands on the root of an effect's template. Its events set up the burst, which tells when the last particle has
/// landed and when all is over.
/// </summary>
public sealed class VFXUI : Lent<VFXUI_SO, VFXUI>
{
    public SceneEvent<object?> OnInitSourceEvent = new();
    public SceneEvent<Sprite?> OnIconInitEvent = new();
    public SceneEvent<string> OnTextInitEvent = new();
    public SceneEvent<SceneObject?> OnAttractorInitEvent = new();

    /// <summary>The number of the burst, its time, and how many particles it has.</summary>
    public SceneEvent<int, float, int> OnBurstInitEvent = new();
    public SceneEvent OnStartEvent = new();
    int _maxParticlesCount = 15;

    [NonSerialized] VfxData _data = new();

    /// <summary>The effect is over and goes back to its pool, where it forgets who listened.</summary>
    public event Action? OnDisposeEvent;
    public event Action? OnLastParticleCallbackEvent;

    /// <summary>Without data there is nothing to see, and the effect ends by itself.</summary>
    public void Init(VFXUI_SO vfxUISO, VFXUIPoolManager? pool, VfxData? data)
    {
        if (pool is not null)
            Leave(pool, vfxUISO);
        _data = data ?? new VfxData();
        SetPosition();
        OnInitSourceEvent.Invoke(_data.source);
        OnIconInitEvent.Invoke(_data.icon);
        OnTextInitEvent.Invoke(_data.text);
        OnAttractorInitEvent.Invoke(_data.recieverTransform);
        var count = _data.sourceTransform is null ? 0 : Maths.ToInt(Math.Clamp(_data.value, 0, _maxParticlesCount));
        OnBurstInitEvent.Invoke(0, 0, count);
        OnStartEvent.Invoke();
    }

    /// <summary>Onto its source, or into the middle of the screen.</summary>
    public void SetPosition()
    {
        var canvas = Object.GetAbove<Canvas>()!.Root.Object;
        if (_data.sourceTransform is not { } source)
            Object.Position = canvas.Position;
        else if (source.IsOnCanvas)
            Utils.SetRelativeUIPosition(canvas.Rect, source, Object);
        else if (Camera.Main is { } camera)
            Object.LocalPosition = new Vector3(Utils.WorldToUI(Object.Parent!, camera, source.Position) + _data.offset, 0);
    }

    public void OnLastParticleEvent()
    {
        _data.onLastParticleCallbackAction?.Invoke();
        OnLastParticleCallbackEvent?.Invoke();
    }

    public void Dispose() => Return();

    protected override void OnReturn()
    {
        var ended = OnDisposeEvent;
        (OnDisposeEvent, OnLastParticleCallbackEvent) = (null, null);
        ended?.Invoke();
    }
}
