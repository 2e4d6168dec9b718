using ENGINE;

namespace GAME.META.UI.CRAFT_WINDOW;

/// <summary>Tells the window what the line is doing.</summary>
public sealed class META_UI_PANEL_CraftControlPanel : Follower<ProductionLine>
{
    public SceneEvent<Craft> OnInitEvent = new();
    public SceneEvent OnCraftStartEvent = new();
    public SceneEvent OnCraftEndEvent = new();
    public SceneEvent OnCraftIdleStateEvent = new();
    public SceneEvent OnCraftReadyStateEvent = new();
    public SceneEvent OnCraftWorkingStateEvent = new();
    public SceneEvent OnCraftErrorStateEvent = new();

    public void Init(Craft craft)
    {
        Follow(craft.MainLine);
        OnInitEvent.Invoke(craft);
    }

    protected override void Listen(ProductionLine line)
    {
        line.OnStartNonSerialized += Started;
        line.OnEndNonSerialized += Ended;
        line.OnStateChangeNonSerialized += Changed;
    }

    protected override void Leave(ProductionLine line)
    {
        line.OnStartNonSerialized -= Started;
        line.OnEndNonSerialized -= Ended;
        line.OnStateChangeNonSerialized -= Changed;
    }

    void Started(ProductionLine line) => OnCraftStartEvent.Invoke();
    void Ended(ProductionLine line) => OnCraftEndEvent.Invoke();

    void Changed(ProductionLine line, ProductionLineState state) => (state switch
    {
        ProductionLineState.IDLE => OnCraftIdleStateEvent,
        ProductionLineState.READY => OnCraftReadyStateEvent,
        ProductionLineState.WORKING => OnCraftWorkingStateEvent,
        _ => OnCraftErrorStateEvent,
    }).Invoke();
}

/// <summary>Tells how far the line is, and how long it still takes.</summary>
public sealed class META_UI_PANEL_CraftProgressPanel : Follower<ProductionLine>
{
    public SceneEvent<Craft> OnInitEvent = new();
    public SceneEvent OnStopEvent = new();
    public SceneEvent<TimeSpan> OnTimeEvent = new();
    public SceneEvent<float> OnProgressionEvent = new();

    public void Init(Craft craft)
    {
        Follow(craft.MainLine);
        InvokeEvents();
        OnInitEvent.Invoke(craft);
    }

    protected override void Listen(ProductionLine line)
    {
        line.OnCraftSchemeSetNonSerialized += SchemeSet;
        line.OnEndNonSerialized += Ended;
        line.OnTimeChangeNonSerialized += TimeSet;
    }

    protected override void Leave(ProductionLine line)
    {
        line.OnCraftSchemeSetNonSerialized -= SchemeSet;
        line.OnEndNonSerialized -= Ended;
        line.OnTimeChangeNonSerialized -= TimeSet;
    }

    protected override void OnUpdate()
    {
        if (Followed?.State == ProductionLineState.WORKING)
            InvokeEvents();
    }

    void SchemeSet(ProductionLine line, CraftScheme? scheme) => InvokeEvents();
    void TimeSet(ProductionLine line) => InvokeEvents();
    void Ended(ProductionLine line) => OnStopEvent.Invoke();

    void InvokeEvents()
    {
        OnTimeEvent.Invoke(Followed?.TimeLeft ?? default);
        OnProgressionEvent.Invoke(Followed?.CurrentProgress ?? 0);
    }
}
