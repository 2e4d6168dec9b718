using ENGINE;

namespace GAME.META.UI.ADMIN_PANEL_WINDOW;

/// <summary>Shows an offer of the shop, whether or not its time has come.</summary>
public sealed class META_UI_PANEL_PremiumAdminPanel : SceneComponent
{
    public SceneEvent<Structure> OnShowPremiumOfferEvent = new();
    PremiumShopItemSO _premiumShopItemSO = null!;

    public void OnShowPremimOfferButtonClick()
    {
        var data = new Structure();
        data.Set(StructureKey.PREMIUM_ITEM, _premiumShopItemSO);
        OnShowPremiumOfferEvent.Invoke(data);
    }
}
