using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Compares what two slots hold, such as a weapon and its ammunition: whether they belong together, and whether there is too much.</summary>
public sealed class META_UI_EquipmentPropertyCheck : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnTrueEvent = new();
    public SceneEvent OnFalseEvent = new();

    /// <summary>What was too much has gone back to the player.</summary>
    public SceneEvent OnAmountChangeEvent = new();
    EquipmentSlotSO _sourceSlotSO = null!;
    EquipmentSlotSO _recieverSlotSO = null!;

    /// <summary>They belong together if both have one of these.</summary>
    List<PropertySO> _checkPropertySO = [];

    /// <summary>How much the thing in the first slot takes.</summary>
    BaseParameterSO? _amountParameterParameterSO;

    [NonSerialized] EquipmentSlot? _sourceSlot, _recieverSlot;

    public void Init(Equipment? equipment)
    {
        (_sourceSlot, _recieverSlot) = (equipment?.Get(_sourceSlotSO), equipment?.Get(_recieverSlotSO));
        OnInitEvent.Invoke();
    }

    /// <summary>In the next frame, when both slots are as they will be.</summary>
    public void Invoke() => _ = CheckPropertys();

    /// <summary>In the next frame, when both slots are as they will be.</summary>
    public void InvokeAmountCheck() => _ = CheckAmount();

    async Work CheckPropertys()
    {
        await WhileActive.NextFrame();
        if (_sourceSlot?.Worn is { } source && _recieverSlot?.Worn is { } reciever)
            (_checkPropertySO.Exists(property => source.HasProperty(property) && reciever.HasProperty(property)) ? OnTrueEvent : OnFalseEvent).Invoke();
    }

    async Work CheckAmount()
    {
        await WhileActive.NextFrame();
        if (_sourceSlot?.Worn is not { } source || _recieverSlot?.Worn is not { } stack)
            return;
        var capacity = source.Stats.GetBaseResultValue(_amountParameterParameterSO);
        if (stack.Amount <= capacity)
            return;
        var surplus = new ItemContainer(stack, stack.Amount - capacity);
        stack.Amount = capacity;
        MetaGameManager.MetaData.AddRewardToStorage(surplus);
        OnAmountChangeEvent.Invoke();
    }
}
