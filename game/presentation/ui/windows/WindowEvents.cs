namespace GAME.PRESENTATION.UI;

/// <summary>Opens a window with what it is to show.</summary>
public sealed class EVENT_ShowUI : GameEvent
{
    public UISO? uiSO;
    public Structure? data;
}

/// <summary>Begins to hide a window.</summary>
public sealed class EVENT_HideUI : GameEvent
{
    public UISO? uiSO;
}

/// <summary>Begins to destroy a window.</summary>
public sealed class EVENT_DisposeUI : GameEvent
{
    public UISO? uiSO;
}

/// <summary>Destroys all hidden windows.</summary>
public sealed class EVENT_ClearAllUI : GameEvent;

/// <summary>Asks for a window's state; the answer comes before the call returns.</summary>
public sealed class EVENT_GetUISOStatus : GameEvent
{
    public UISO? uiSO;
    public Action<ShowHideType>? callbackAction;
}
