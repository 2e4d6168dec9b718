namespace GAME.PRESENTATION.UI;

/// <summary>
/// A kind of window. Whoever wants it open asks this, and nobody holds the window itself. Its template
/// carries a canvas on the same part as the initializer.
/// </summary>
public sealed class UISO : TemplateSO<UISO_Initializer>
{
    /// <summary>At every show it comes above the other windows.</summary>
    bool _sortOnTop;

    /// <summary>But not above these.</summary>
    List<UISO> _exceptUISO = [];

    public bool SortOnTop => _sortOnTop;
    public List<UISO> ExceptUISO => _exceptUISO;

    public void ShowUI() => ShowUI(null);
    public void ShowUI(Structure? data) => GameEventsSystem.Trigger(new EVENT_ShowUI { uiSO = this, data = data });
    public void HideUI() => GameEventsSystem.Trigger(new EVENT_HideUI { uiSO = this });
    public void DisposeUI() => GameEventsSystem.Trigger(new EVENT_DisposeUI { uiSO = this });
}
