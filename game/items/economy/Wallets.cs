using ENGINE;

namespace GAME.ITEMS.ECONOMY;

/// <summary>The numbers that count as money.</summary>
public sealed class WalletsSO : BaseSO
{
    bool _isInfinityResources;
    List<SavedValueSO> _savedValuesSO = [];

    public bool IsInfinityResources => _isInfinityResources;
    public List<SavedValueSO> SavedValuesSO => _savedValuesSO;
}

/// <summary>Lists the player's money, a row for each kind.</summary>
public sealed class UI_PANEL_Wallets : SceneComponent
{
    WalletsSO _walletsSO = null!;
    ScrollView _scrollView = null!;

    public void Init() => _scrollView.CreateNodes(_walletsSO.SavedValuesSO, null);
}
