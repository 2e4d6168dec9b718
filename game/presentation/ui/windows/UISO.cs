using ENGINE.CONTENT;

namespace GAME.PRESENTATION.UI;

/// <summary>A kind of window. Whoever wants it open asks this, and nobody holds the window itself.</summary>
public sealed class UISO : BaseSO, IChecked
{
    /// <summary>Carries a canvas on the same part.</summary>
    UISO_Initializer? _template;

    /// <summary>At every show it comes above the other windows.</summary>
    bool _sortOnTop;

    /// <summary>But not above these.</summary>
    List<UISO> _exceptUISO = [];

    public UISO_Initializer? Template => _template;
    public bool SortOnTop => _sortOnTop;
    public List<UISO> ExceptUISO => _exceptUISO;

    public void ShowUI() => ShowUI(null);
    public void ShowUI(Structure? data) => GameEventsSystem.Trigger(new EVENT_ShowUI { uiSO = this, data = data });
    public void HideUI() => GameEventsSystem.Trigger(new EVENT_HideUI { uiSO = this });
    public void DisposeUI() => GameEventsSystem.Trigger(new EVENT_DisposeUI { uiSO = this });

    void IChecked.Check(Problems problems)
    {
        if (_template is null)
            problems.Add($"{Name} has no template");
    }
}
