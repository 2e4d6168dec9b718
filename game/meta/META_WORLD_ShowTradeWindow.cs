using ENGINE;

namespace GAME.META;

/// <summary>Goes to a trader, who has new goods at each visit.</summary>
public sealed class META_WORLD_ShowTradeWindow : SceneComponent
{
    public SceneEvent<Structure> OnInvokeEvent = new();
    UnitSO _traderSO = null!;
    string _savePlayerID = StructureKey.LEFT_UNIT;
    string _saveTraderID = StructureKey.RIGHT_UNIT;

    public void Invoke()
    {
        var data = new Structure();
        data.Set(_saveTraderID, TradingGoodsSO.Visit(_traderSO));
        data.Set(_savePlayerID, Units.Instance.CurrentUnit);
        OnInvokeEvent.Invoke(data);
    }
}
