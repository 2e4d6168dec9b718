/*
 * Answers each EVENT_SpawnPopupUI with a popup of the wanted kind from the pool, which is switched
 * on and filled.
 */
using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Lends out the popups of a scene.</summary>
public sealed class PopupUIPoolManager : SpawningPool<PopupUISO, PopupUI, EVENT_SpawnPopupUI>
{
    public void SpawnPopupUI(PopupUISO popupUISO, PopupData data, SceneObject? sourceTransform, Action<PopupUI>? callbackAction)
    {
        var popup = Get(popupUISO);
        Active(popup, true);
        popup.Init(popupUISO, this, sourceTransform, data);
        // Comes last, so the caller receives a popup that is already filled and can renew or
        // dispose it at once.
        callbackAction?.Invoke(popup);
    }

    protected override void Spawn(EVENT_SpawnPopupUI request) =>
        SpawnPopupUI(request.popupUISO!, request.data ?? new PopupData(), request.sourceTransform, request.callbackAction);

    protected override PopupUI GetTemplate(PopupUISO sourceObject) => sourceObject.Template;
}
