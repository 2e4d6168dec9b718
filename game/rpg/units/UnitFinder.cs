namespace GAME.RPG.UNIT;

/// <summary>Says which unit a step means.</summary>
public sealed class UnitFinder
{
    public enum UnitGetType { CURRENT_UNIT, UNIT_SO, UNIT_ID, FROM_PARAMETER }

    public enum UnitWorldType { UNIT, WORLDUNIT }

    UnitGetType _unitGetType;

    /// <summary>What lies under the parameter.</summary>
    UnitWorldType _unitWorldType;
    UnitSO? _unitSO;
    string _unitID = "";
    string _unitParmeterID = "";

    /// <summary>The unit, or a new one if wanted and its kind is given.</summary>
    public Unit? GetUnit(bool create, bool register, Structure? data)
    {
        var found = _unitGetType switch
        {
            UnitGetType.CURRENT_UNIT => Units.Instance.CurrentUnit,
            UnitGetType.UNIT_SO => Unit.Get(_unitSO?.ID),
            UnitGetType.UNIT_ID => Unit.Get(_unitID),
            UnitGetType.FROM_PARAMETER => _unitWorldType == UnitWorldType.WORLDUNIT
                ? (data?.Get(_unitParmeterID) as WorldUnit)?.Unit
                : data?.Get(_unitParmeterID) as Unit,
            _ => null,
        };
        return found is null && create && _unitSO is not null ? new Unit(_unitSO, _unitID, register) : found;
    }
}
