namespace GAME.PRESENTATION.UI;

/// <summary>Calls once a window is shown, or once it is hidden: at once if it is already.</summary>
public sealed class WindowWait(UISO window, ShowHideType awaited, Action reached, Action<string>? log = null)
{
    static readonly string[] _names = ["OnShow", "OnHide"];

    bool _listens;

    string Name => _names[(int)awaited];

    /// <summary>Begins to wait. Without a window manager nobody answers.</summary>
    public void CheckEvent() => GameEventsSystem.Trigger(new EVENT_GetUISOStatus { uiSO = window, callbackAction = OnStatus });

    public void End()
    {
        if (!_listens)
            return;
        _listens = false;
        UISO_Handler.OnShow -= Hear;
        UISO_Handler.OnHide -= Hear;
    }

    void OnStatus(ShowHideType status)
    {
        log?.Invoke($"{Name} status check {window.ID}");
        End();
        if (status == awaited)
            reached();
        else
            Listen();
    }

    void Listen()
    {
        _listens = true;
        if (awaited == ShowHideType.SHOW)
            UISO_Handler.OnShow += Hear;
        else
            UISO_Handler.OnHide += Hear;
    }

    void Hear(UISO other)
    {
        log?.Invoke($"{Name} {other.ID}");
        if (window.IsEqual(other))
            OnStatus(awaited);
    }
}
