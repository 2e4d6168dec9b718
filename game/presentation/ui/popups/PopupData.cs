using ENGINE;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>What one popup is to show.</summary>
public sealed class PopupData
{
    public string text = "";
    public float value;
    public Sprite? icon;

    /// <summary>Seconds; -1 means as long as its kind lives.</summary>
    public float time = -1;

    /// <summary>In interface units, from the place of its source.</summary>
    public Vector2 offset;

    /// <summary>Handed on to the template.</summary>
    public object? source;
}

/// <summary>Asks for a popup over an object. Whoever hears it doesn't keep the event.</summary>
public sealed class EVENT_SpawnPopupUI : GameEvent
{
    public PopupUISO? popupUISO;
    public SceneObject? sourceTransform;
    public PopupData? data;
    public Action<PopupUI>? callbackAction;
}
