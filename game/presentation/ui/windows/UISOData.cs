using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>What the manager knows of a window. It stays when the window is destroyed, for the next one of its kind.</summary>
public sealed class UISOData(UISO uiSO, UISO_Initializer initializer)
{
    Link<UISO_Initializer> _initializer = initializer;
    ShowHideType _showHideType = ShowHideType.HIDE;

    public UISO UISO { get; } = uiSO;

    /// <summary>The living window, or none.</summary>
    public UISO_Initializer? initializer => _initializer.Value;

    /// <summary>A window that is gone is hidden.</summary>
    public ShowHideType showHideType => initializer is null ? ShowHideType.HIDE : _showHideType;

    public void Show(Structure? data) => initializer?.Init(this, data);
    public void Hide() => initializer?.Hide();
    public void Dispose() => initializer?.Dispose();

    public void OnShowed()
    {
        _showHideType = ShowHideType.SHOW;
        UISO_Handler.OnUIShowed(UISO);
    }

    public void OnHided()
    {
        _showHideType = ShowHideType.HIDE;
        UISO_Handler.OnUIHided(UISO);
    }

    public void OnDisposed() => Renew(null);

    /// <summary>
    /// Ends the window, and goes on with a new one if there is one already. Whoever waits for a shown window to be
    /// hidden hears of that too, and may ask for the next one at once.
    /// </summary>
    internal void Renew(UISO_Initializer? window)
    {
        var (gone, wasShown) = (initializer, showHideType == ShowHideType.SHOW);
        (_initializer, _showHideType) = (window, ShowHideType.HIDE);
        if (gone is null)
            return;
        UISO_Handler.OnUIDisposed(UISO);
        if (wasShown)
            UISO_Handler.OnUIHided(UISO);
        gone.Object.Destroy();
    }
}
