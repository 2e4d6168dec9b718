namespace GAME.RPG.UNIT;

/// <summary>Who a unit is: its name, its team, which of its looks it wears.</summary>
[Serializable]
public sealed class UnitInfo
{
    string _name;
    Team? _team;
    int _visualIndex;

    public UnitInfo(Unit unit)
    {
        _name = unit.UnitSO?.GetName() ?? "";
        if (unit.UnitSO?.TeamSO is { } teamSO)
            _team = new(teamSO);
    }

    public UnitInfo(UnitInfo other) => (_name, _team, _visualIndex) = (other._name, other._team?.Copy(), other._visualIndex);

    public string Name { get => _name; set => _name = value; }
    public Team? Team => _team;
    public int VisualIndex => _visualIndex;

    /// <summary>Nothing of the old team remains.</summary>
    public void ChangeTeam(TeamSO teamSO) => _team = new(teamSO);

    /// <summary>Knows of the teams that have come since. What was thought of the others stays.</summary>
    internal void Renew(UnitSO kind)
    {
        if (_team is not null)
            _team.Renew();
        else if (kind.TeamSO is { } teamSO)
            ChangeTeam(teamSO);
    }

    public UnitInfo Copy() => new(this);
}
