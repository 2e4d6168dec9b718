using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>A kind of effect on the interface, such as coins that fly to their counter.</summary>
public sealed class VFXUI_SO : TemplateSO<VFXUI>
{
    public void Show(VfxData? data, Action<VFXUI>? callbackAction) =>
        GameEventsSystem.Trigger(new EVENT_SpawnVFXUI { vfxUISO = this, data = data, callbackAction = callbackAction });
}

/// <summary>What one effect is to show, from where to where.</summary>
public sealed class VfxData
{
    public string text = "";
    public Sprite? icon;

    /// <summary>How many particles there are; an effect has a limit of its own.</summary>
    public float value;
    public SceneObject? sourceTransform;
    public SceneObject? recieverTransform;
    public Vector2 startPosition;
    public Vector2 endPosition;

    /// <summary>In interface units, from a source in the world.</summary>
    public Vector2 offset;
    public Action? onLastParticleCallbackAction;

    /// <summary>Handed on to the template.</summary>
    public object? source;
}

/// <summary>Asks for an effect on the interface.</summary>
public sealed class EVENT_SpawnVFXUI : GameEvent
{
    public VFXUI_SO? vfxUISO;
    public VfxData? data;
    public Action<VFXUI>? callbackAction;
}
