using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Lets the scene open and close one kind of window, and tells when what it asked for is done.</summary>
public sealed class UISO_Handler : SceneComponent
{
    public SceneEvent<UISO?> OnInitEvent = new();
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    public SceneEvent OnDiposeEvent = new();

    UISO? _uiSO;

    [NonSerialized] bool _isCaller;

    static UISO_Handler() => World.Resetting += ClearEvents;

    /// <summary>Raised for every window that is shown, hidden or destroyed, until its scene ends.</summary>
    public static event Action<UISO>? OnShow, OnHide, OnDispose;

    public static void OnUIShowed(UISO uiSO) => OnShow?.Invoke(uiSO);
    public static void OnUIHided(UISO uiSO) => OnHide?.Invoke(uiSO);
    public static void OnUIDisposed(UISO uiSO) => OnDispose?.Invoke(uiSO);
    public static void ClearEvents() => (OnShow, OnHide, OnDispose) = (null, null, null);

    public void ShowUI() => ShowUI(new Structure());

    public void ShowUI(Structure? data)
    {
        _isCaller = true;
        _uiSO!.ShowUI(data);
    }

    /// <summary>Opens the window with one thing to show.</summary>
    public void ShowUI(object? data)
    {
        var structure = new Structure();
        structure.Set(StructureKey.DATA, data);
        ShowUI(structure);
    }

    public void HideUI()
    {
        _isCaller = true;
        _uiSO!.HideUI();
    }

    public void DisposeUI()
    {
        _isCaller = true;
        _uiSO!.DisposeUI();
    }

    protected override void OnCreate()
    {
        if (_uiSO is null)
            GameLog.LogError("UISO Error: " + Utils.GetObjectFullPath(Object), this);
        OnInitEvent.Invoke(_uiSO);
    }

    protected override void OnEnable()
    {
        OnShow += Showed;
        OnHide += Hided;
        OnDispose += Disposed;
    }

    protected override void OnDisable()
    {
        _isCaller = false;
        OnShow -= Showed;
        OnHide -= Hided;
        OnDispose -= Disposed;
    }

    void Showed(UISO uiSO)
    {
        if (_isCaller && uiSO.IsEqual(_uiSO))
            OnShowEvent.Invoke();
    }

    void Hided(UISO uiSO) => Finish(uiSO, OnHideEvent);
    void Disposed(UISO uiSO) => Finish(uiSO, OnDiposeEvent);

    void Finish(UISO uiSO, SceneEvent done)
    {
        if (!_isCaller || !uiSO.IsEqual(_uiSO))
            return;
        _isCaller = false;
        done.Invoke();
    }
}
