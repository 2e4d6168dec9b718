using ENGINE.CONTENT;

namespace GAME.RPG.UNIT;

/// <summary>Some units of a kind; how many is drawn once.</summary>
[Serializable]
public sealed class GeneratedUnit : IChecked
{
    public string SOID = "";
    public string ID = "";
    public bool register;
    [NonSerialized] UnitSO? _unitSO;
    public RangeIntValue Amount = new();
    int _generatedValue;

    public GeneratedUnit() { }

    public GeneratedUnit(GeneratedUnit other)
    {
        (SOID, ID, _unitSO, Amount) = (other.SOID, other.ID, other._unitSO, other.Amount.Copy());
        _generatedValue = Amount.Value;
    }

    public UnitSO? UnitSO => _unitSO ??= UnitSO.Get(SOID);

    public int Value
    {
        get => _generatedValue == 0 ? _generatedValue = Amount.Value : _generatedValue;
        set => _generatedValue = value;
    }

    public GeneratedUnit Copy() => new(this);

    void IChecked.Check(Problems problems)
    {
        if (SOID != "" && Content.Get<UnitSO>(SOID) is null)
            problems.Add($"there is no UnitSO {SOID}{Closest.Hint(SOID, Content.All<UnitSO>().Select(unit => unit.ID))}");
    }
}
