/*
 * Turns each spawn event into a lent effect that is switched on, then initialised with this pool
 * as its lender, so that it comes back here.
 */
namespace GAME.PRESENTATION.UI;

/// <summary>Lends out the interface effects of a scene.</summary>
public sealed class VFXUIPoolManager : SpawningPool<VFXUI_SO, VFXUI, EVENT_SpawnVFXUI>
{
    public void SpawnPopupUI(VFXUI_SO vfxUISO, VfxData? data, Action<VFXUI>? callbackAction)
    {
        var effect = Get(vfxUISO);
        Active(effect, true);
        effect.Init(vfxUISO, this, data);
        // Runs after Init, so handlers added here miss whatever Init raised.
        callbackAction?.Invoke(effect);
    }

    protected override void Spawn(EVENT_SpawnVFXUI request) => SpawnPopupUI(request.vfxUISO!, request.data, request.callbackAction);
    protected override VFXUI GetTemplate(VFXUI_SO sourceObject) => sourceObject.Template;
}
