/*
 * Keeps a shown-or-hidden flag for the wallet and sends it out on each change, while WalletView
 * builds the rows from the saved values of its asset.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows the player's money on demand.</summary>
public sealed class META_UI_PANEL_WalletPanel : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<bool> OnShowHideWalletEvent = new();

    [NonSerialized] bool _isShow;

    public void Init()
    {
        OnShowHideWalletEvent.Invoke(_isShow = false);
        OnInitEvent.Invoke();
    }

    /// <summary>
    /// After Init the first click sends true, the next false.
    /// </summary>
    public void OnShowWalletsButtonClick() => OnShowHideWalletEvent.Invoke(_isShow = !_isShow);
}

/// <summary>A row for each kind of it.</summary>
public sealed class WalletView : SceneComponent
{
    WalletsSO _walletsSO = null!;
    ScrollView _scrollView = null!;

    public void Init() => _scrollView.CreateNodes(_walletsSO.SavedValuesSO, null);
}
