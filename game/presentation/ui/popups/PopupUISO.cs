using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Where a popup is shown: over its source all the time, over the place where it appeared, or where its template says.</summary>
public enum PopupUIType { FOLOWED, APPEAR_ONLY, EFFECT_ONLY }

/// <summary>A kind of popup: a name, a number or a hint over something in the world or on the screen.</summary>
public sealed class PopupUISO : TemplateSO<PopupUI>
{
    PopupUIType _popupUIType;

    /// <summary>The popup is told how long it lives.</summary>
    bool _isTimed;

    /// <summary>Seconds, where the request gives none.</summary>
    float _timeToLive = 1.5f;

    public PopupUIType Type => _popupUIType;
    public bool IsTimed => _isTimed;
    public float TimeToLive => _timeToLive;

    /// <summary>Whoever wants to change or end the popup gets it in the callback, before the call returns.</summary>
    public void Show(SceneObject? sourceTransform, PopupData data, Action<PopupUI>? callbackAction)
    {
        var asked = Spare<EVENT_SpawnPopupUI>.Take();
        (asked.popupUISO, asked.sourceTransform, asked.data, asked.callbackAction) = (this, sourceTransform, data, callbackAction);
        GameEventsSystem.Trigger(asked);
        Spare<EVENT_SpawnPopupUI>.GiveBack(asked);
    }
}
