using ENGINE;

namespace GAME.ITEMS.ECONOMY;

/// <summary>
/// Carries one trade through: asks how many, tests, and then moves goods and money. It holds a trade until that is done,
/// so whoever clicks twice buys once.
/// </summary>
public sealed class TradingSystemHandler : SceneComponent
{
    /// <summary>For the window that asks how many.</summary>
    public SceneEvent<Structure> OnAmountInputEvent = new();
    public SceneEvent<float> OnCanBuyTrue = new();
    public SceneEvent<float> OnCanBuyFalse = new();
    public SceneEvent<float> OnCanSellTrue = new();
    public SceneEvent<float> OnCanSellFalse = new();
    public SceneEvent<float> OnBuyedEvent = new();
    public SceneEvent<float> OnSelledEvent = new();
    public SceneEvent<PriceStruct, float> OnTradeCompleteTrueEvent = new();
    public SceneEvent<PriceStruct, float> OnTradeCompleteFalseEvent = new();

    /// <summary>One can't buy, with the words for what is missing.</summary>
    public SceneEvent<string> OnMissingEvent = new();

    /// <summary>Only room is missing. Whoever doesn't mind calls <see cref="BuyAnyway"/>.</summary>
    public SceneEvent OnNoRoomEvent = new();

    /// <summary>So many had no room and lie in the ground storage.</summary>
    public SceneEvent<float> OnLeftBehindEvent = new();

    /// <summary>With the name of what is missing, and how much of it.</summary>
    LocalizationTextData _missing = new();

    [NonSerialized] Unit? _playerUnit, _traderUnit;
    [NonSerialized] TradingType _tradeType;

    /// <summary>None when nothing is being traded.</summary>
    [NonSerialized] ItemContainer? _itemContainer;
    [NonSerialized] PriceStruct _currentPriceStruct = new();

    /// <summary>How many had no room.</summary>
    [NonSerialized] float _refusedAmount;

    public void Invoke(Structure data)
    {
        _playerUnit = data.Get(StructureKey.PLAYER) as Unit;
        _traderUnit = data.Get(StructureKey.TRADER) as Unit;
        _tradeType = data.Get<TradingType>(StructureKey.TYPE);
        _itemContainer = data.Get(StructureKey.ITEM_CONTAINER) as ItemContainer;
        _currentPriceStruct = data.Get(StructureKey.PRICE) as PriceStruct ?? new();
        if (_itemContainer is not { ItemSO: { } itemSO } stack)
            return;
        if (stack.Amount <= 1)
        {
            InvokeAmount(1);
            return;
        }
        var question = new Structure();
        question.Set(StructureKey.MIN, 0f);
        question.Set(StructureKey.MAX, stack.Amount);
        question.Set(StructureKey.MAX_STACK, _tradeType == TradingType.SELL ? stack.Amount : itemSO.MaxStack);
        question.Set(StructureKey.TITLE, itemSO.Title);
        question.Set(StructureKey.PRICE_STRUCT, _currentPriceStruct);
        question.Set(StructureKey.CALLBACKACTION, (Action<float>)InvokeAmount);
        question.Set(StructureKey.ICON, itemSO.Icon);
        OnAmountInputEvent.Invoke(question);
    }

    /// <summary>Whole pieces only, and no more than there are.</summary>
    public void InvokeAmount(float amount)
    {
        if (_itemContainer is null || !float.IsFinite(amount))
            return;
        amount = Math.Min(MathF.Truncate(amount), MathF.Ceiling(_itemContainer.Amount));
        if (amount <= 0)
            return;
        if (_tradeType == TradingType.BUY)
            CanBuy(amount);
        else
            CanSell(amount);
    }

    public void CanBuy(float amount)
    {
        if (Stock(_traderUnit, amount) is not { ItemSO: { } itemSO } || _playerUnit is not { Storage: var bag })
        {
            OnCanBuyFalse.Invoke(amount);
            return;
        }
        var canPay = _currentPriceStruct.CanAfford(bag, amount);
        var hasRoom = bag.CanAdd(itemSO, amount);
        (canPay && hasRoom ? OnCanBuyTrue : OnCanBuyFalse).Invoke(amount);
        if (!canPay)
            TellMissing(bag, amount);
        else if (!hasRoom)
        {
            _refusedAmount = amount;
            OnNoRoomEvent.Invoke();
        }
    }

    public void BuyAnyway() => Buy(_refusedAmount);

    public void CanSell(float amount) => OnCanSellTrue.Invoke(amount);

    /// <summary>For whoever pays for the thing alone: what the player has set into it stays with them.</summary>
    public void TakeOutAttachments(float amount)
    {
        if (Stock(_playerUnit, amount) is { } stack)
            Attachments.SaveFrom(stack);
    }

    /// <summary>What the bag has no room for lies in the ground storage.</summary>
    public void Buy(float amount)
    {
        if (Stock(_traderUnit, amount) is not { } stack || _playerUnit is not { Storage: var bag } || !_currentPriceStruct.CanAfford(bag, amount))
            return;
        _itemContainer = null;
        _currentPriceStruct.Recalculate(amount);
        _currentPriceStruct.TransactionBuy(bag);
        var bought = new ItemContainer(stack, Math.Min(amount, stack.Amount)) { MaxStack = stack.ItemSO!.MaxStack };
        _traderUnit!.Storage.Subtract(stack, bought.Amount);
        var left = bag.Add(bought);
        if (left > 0)
            MetaGameManager.MetaData.LeaveBehind(bought, left);
        OnBuyedEvent.Invoke(amount);
        if (left > 0)
            OnLeftBehindEvent.Invoke(left);
    }

    public void Sell(float amount)
    {
        if (Stock(_playerUnit, amount) is not { } stack)
            return;
        _itemContainer = null;
        _currentPriceStruct.Recalculate(amount);
        var sold = new ItemContainer(stack, Math.Min(amount, stack.Amount));
        _playerUnit!.Storage.Subtract(stack, sold.Amount);
        _traderUnit?.Storage.Add(sold);
        _currentPriceStruct.TransactionSell(_playerUnit.Storage);
        OnSelledEvent.Invoke(amount);
    }

    public void OnTradeComplete(float amount) => OnTradeCompleteTrueEvent.Invoke(_currentPriceStruct, amount);
    public void OnTradeFalse(float amount) => OnTradeCompleteFalseEvent.Invoke(_currentPriceStruct, amount);

    /// <summary>Whoever is still asked how many would pay with the money of the next save.</summary>
    protected override void OnCreate() => PlayerData.OnSaveReplaced += Forget;
    protected override void OnDestroy() => PlayerData.OnSaveReplaced -= Forget;

    void Forget() => _itemContainer = null;

    void TellMissing(Storage bag, float amount)
    {
        var whole = _currentPriceStruct.Copy();
        whole.Recalculate(amount);
        if (whole.Missing(bag) is var (name, missing))
            OnMissingEvent.Invoke(string.Format(_missing.Text, name, missing));
    }

    /// <summary>What is traded, if its owner still has so much of it: it may have been drunk or sold meanwhile.</summary>
    ItemContainer? Stock(Unit? owner, float amount) =>
        amount > 0 && _itemContainer is { } stack && owner?.Storage.Items.Contains(stack) == true && MathF.Ceiling(stack.Amount) >= amount ? stack : null;
}
