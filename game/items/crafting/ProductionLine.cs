using SERIALIZATION;

namespace GAME.ITEMS.CRAFTING;

public enum ProductionLineState { IDLE, READY, WORKING, ERROR }

public enum ProductionLineErrors { NON, NO_SCHEME_SELECTED, NO_AMOUNT_SET, NOT_ENOUGH_MATERIALS }

/// <summary>Makes so many batches of one recipe at a time. What goes in stays in it until they are done.</summary>
[Serializable]
public sealed class ProductionLine
{
    /// <summary>A time that stands for that of the recipe.</summary>
    const float OfRecipe = -1;

    public event Action<ItemContainer>? OnComplete;
    public event Action? OnEnd;
    public event Action<ProductionLineErrors>? OnError;
    [field: NonSerialized] public event Action<ProductionLine>? OnStartNonSerialized;
    [field: NonSerialized] public event Action<ProductionLine, ItemContainer>? OnCompleteNonSerialized;
    [field: NonSerialized] public event Action<ProductionLine>? OnEndNonSerialized;
    [field: NonSerialized] public event Action<ProductionLine, ProductionLineErrors>? OnErrorNonSerialized;
    [field: NonSerialized] public event Action<ProductionLine, ProductionLineState>? OnStateChangeNonSerialized;
    [field: NonSerialized] public event Action<ProductionLine, CraftScheme?>? OnCraftSchemeSetNonSerialized;
    [field: NonSerialized] public event Action<ProductionLine>? OnTimeChangeNonSerialized;

    public string ID = "";
    ProductionLineState _state;

    // Belongs to the saved form.
#pragma warning disable CS0169, IDE0044
    ProductionLineErrors _errorState;
#pragma warning restore CS0169, IDE0044
    CraftScheme? _craftScheme;
    float _productionAmount;
    CraftMaterials? _craftMaterials;
    TimerBase? _timer;

    public ProductionLineState State => _state;

    /// <summary>Another recipe gives back what lies in the line for the one before. While it works nothing changes.</summary>
    public CraftScheme? CraftScheme
    {
        get => _craftScheme;
        set
        {
            if (_state == ProductionLineState.WORKING)
                return;
            foreach (var item in _craftMaterials?.ReturnAllItems() ?? [])
                MetaGameManager.MetaData.AddRewardToStorage(item);
            (_craftScheme, _craftMaterials) = (value, value?.Materials.Copy());
            OnCraftSchemeSetNonSerialized?.Invoke(this, value);
        }
    }

    /// <summary>How many batches.</summary>
    public float ProductionAmount { get => _productionAmount; set => _productionAmount = Math.Max(0, value); }

    public CraftMaterials? CraftMaterials => _craftMaterials;

    /// <summary>From 0 to 1; 0 while it rests.</summary>
    public float CurrentProgress => _state == ProductionLineState.WORKING && _timer is not null ? 1 - MathF.Abs(_timer.CurrentProgress) : 0;

    /// <summary>By the clock it counts up to 0.</summary>
    public TimeSpan TimeLeft => _timer?.CurrentTime ?? TimeSpan.FromSeconds(_craftScheme?.ProductionTime ?? 0);

    /// <summary>Goes on with its recipe as the book has it now, or without one that is gone. What is in the making ends as it was begun.</summary>
    public void Relearn(CraftSchemeStorage book)
    {
        if (_craftScheme?.CraftSchemeSO is { } known)
            _craftScheme = book.Get(known) ?? _craftScheme;
        else
            CraftScheme = null;
    }

    /// <summary>How many seconds all batches take; -1 asks the recipe.</summary>
    public void SetTime(float time)
    {
        _timer = _craftScheme!.CraftSchemeSO?.CraftSO.AutomationType == CraftAutomationType.AUTOMATED ? new WorldTimer() : new StepTimer();
        _timer.Init(Complete, time == OfRecipe ? _craftScheme.ProductionTime : time, globalUpdate: false);
        OnTimeChangeNonSerialized?.Invoke(this);
    }

    /// <summary>Asks for all that so many batches take, and sets their time, for whoever needs so many seconds less for each.</summary>
    public void FitToAmount(float secondsLess)
    {
        if (_craftScheme is null || _state == ProductionLineState.WORKING)
            return;
        _craftMaterials?.SetAmount(_productionAmount);
        var total = (_craftScheme.ProductionTime - secondsLess) * _productionAmount;
        SetTime(total <= 1 ? _productionAmount : total);
    }

    /// <summary>Each thing that is missing is told by itself.</summary>
    public bool CanStartProduction()
    {
        if (_state == ProductionLineState.WORKING)
            return false;
        var canStart = Test(_craftScheme is not null, ProductionLineErrors.NO_SCHEME_SELECTED)
            & Test(_productionAmount > 0, ProductionLineErrors.NO_AMOUNT_SET)
            & Test(_craftMaterials?.ConditionMet() == true, ProductionLineErrors.NOT_ENOUGH_MATERIALS);
        _state = canStart ? ProductionLineState.READY : ProductionLineState.IDLE;
        return canStart;

        bool Test(bool isMet, ProductionLineErrors error)
        {
            if (!isMet)
                RiseError(error);
            return isMet;
        }
    }

    /// <summary>What goes in is taken out of the bag first, then the price is paid. If anything is short, the bag has all of it back and nothing is paid.</summary>
    public bool Start(Storage bag, SavedValueSO currency, float price)
    {
        if (_state == ProductionLineState.WORKING || _timer is null || _craftMaterials is not { } materials)
            return false;
        materials.AddFromStorage(bag);
        if (!CanStartProduction() || !Till.Pay(currency, price))
        {
            foreach (var stack in materials.ReturnAllItems())
                MetaGame.AddToStorage(bag, stack);
            return false;
        }
        foreach (var used in materials.InputMaterials.SelectMany(static material => material.Storage.Items))
            Attachments.SaveFrom(used);
        return Start();
    }

    public bool Start()
    {
        if (_timer is null || !CanStartProduction())
            return false;
        _timer.Reset();
        _timer.Start();
        PlayerData.IsWorthSaving = true;
        SetState(ProductionLineState.WORKING);
        OnStartNonSerialized?.Invoke(this);
        return true;
    }

    public void Stop()
    {
        _timer?.Stop();
        SetState(ProductionLineState.IDLE);
    }

    public void Update()
    {
        if (_state == ProductionLineState.WORKING)
            _timer?.Tick();
    }

    [SavedOperation]
    public void Complete()
    {
        foreach (var material in _craftMaterials?.OutputMaterials ?? [])
        {
            var made = material.CreateOutputItem();
            OnComplete?.Invoke(made);
            OnCompleteNonSerialized?.Invoke(this, made);
        }
        _craftMaterials?.SubtractBatch();
        PlayerData.IsWorthSaving = true;
        End();
    }

    public void End()
    {
        Stop();
        OnEnd?.Invoke();
        OnEndNonSerialized?.Invoke(this);
    }

    public void SetState(ProductionLineState state)
    {
        _state = state;
        OnStateChangeNonSerialized?.Invoke(this, state);
    }

    public void RiseError(ProductionLineErrors error)
    {
        OnError?.Invoke(error);
        OnErrorNonSerialized?.Invoke(this, error);
    }

    public void Clear() { }
}
