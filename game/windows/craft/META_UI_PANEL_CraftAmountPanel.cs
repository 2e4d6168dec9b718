using ENGINE;

namespace GAME.META.UI.CRAFT_WINDOW;

/// <summary>How many batches: as many as one slot holds of what comes out.</summary>
public sealed class META_UI_PANEL_CraftAmountPanel : Follower<ProductionLine>
{
    public SceneEvent OnInitEvent = new();

    /// <summary>The number, and with it time and price, may have changed.</summary>
    public SceneEvent OnAmountEvent = new();
    META_UI_PANEL_CraftNumberShow? _AMOUNT;
    int _min = 1;
    int _max = 99;

    [NonSerialized] float _reduceTime;

    ProductionLine? Line => Followed;

    public void Init(Craft craft)
    {
        Follow(craft.MainLine);
        SetMinMax();
        OnInitEvent.Invoke();
    }

    public void InitReduceTime(float value) => _reduceTime = value;

    public void OnLessButtonClick() => Change(-1);
    public void OnMoreButtonClick() => Change(1);

    public void UpdateInfo()
    {
        if (Line is not { } line)
            return;
        _AMOUNT?.Invoke(TextUtils.Number(line.ProductionAmount, "N0"));
        line.FitToAmount(_reduceTime);
        OnAmountEvent.Invoke();
    }

    protected override void Listen(ProductionLine line) => line.OnCraftSchemeSetNonSerialized += OnSchemeSet;
    protected override void Leave(ProductionLine line) => line.OnCraftSchemeSetNonSerialized -= OnSchemeSet;

    void OnSchemeSet(ProductionLine line, CraftScheme? scheme)
    {
        SetMinMax();
        UpdateInfo();
    }

    void SetMinMax() => (_min, _max) = (1, Math.Max(1, Maths.ToInt(MathF.Truncate(Line?.CraftScheme?.GetFirstOutput()?.ItemContainer.ItemSO?.MaxStack ?? 1))));

    void Change(int step)
    {
        if (Line is not { State: not ProductionLineState.WORKING } line)
            return;
        line.ProductionAmount = Math.Clamp(line.ProductionAmount + step, _min, _max);
        UpdateInfo();
    }
}
