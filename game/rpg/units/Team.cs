using ENGINE.CONTENT;

namespace GAME.RPG.UNIT;

/// <summary>A team and whom it is hostile to.</summary>
public sealed class TeamSO : LocalizationSO
{
    [Row("teamSO", "value")]
    public sealed class TeamRelation
    {
        public TeamSO teamSO = null!;

        /// <summary>Below 0 is hostile.</summary>
        public float value;
    }

    List<TeamRelation> _relations = [];

    public List<TeamRelation> Relations => _relations;

    public static TeamSO? Get(string ID) => GameResources.GetData<TeamSO>(ID);
}

/// <summary>The team of somebody who lives. It keeps what it thought of others when it was born.</summary>
[Serializable]
public sealed class Team
{
    public string ID;
    [NonSerialized] TeamSO? _teamSO;
    readonly List<TeamRelationship> _relationships;
    [NonSerialized] List<TeamSO>? _enemies;

    public Team(TeamSO teamSO) =>
        (ID, _teamSO, _relationships) = (teamSO.ID, teamSO, teamSO.Relations.ConvertAll(relation => new TeamRelationship(relation)));

    public Team(Team other) => (ID, _relationships) = (other.ID, other._relationships.ConvertAll(relationship => relationship.Copy()));

    public TeamSO? TeamSO => _teamSO ??= TeamSO.Get(ID);

    /// <summary>The first relationship to the other's team decides; without one it is left alone.</summary>
    public bool CanTarget(Team? other)
    {
        if (other is not null)
            foreach (var relationship in _relationships)
                if (relationship.teamID == other.ID)
                    return relationship.value < 0;
        return false;
    }

    public List<TeamSO> GetEnemies() => _enemies ??= [.. _relationships.Where(relationship => relationship.value < 0).Select(relationship => relationship.TeamSO).OfType<TeamSO>()];

    internal void Renew()
    {
        foreach (var relation in TeamSO?.Relations ?? [])
            if (!_relationships.Exists(known => known.teamID == relation.teamSO.ID))
                _relationships.Add(new(relation));
        _enemies = null;
    }

    public Team Copy() => new(this);
}

/// <summary>What one team thinks of another.</summary>
[Serializable]
public sealed class TeamRelationship
{
    public string teamID;
    [NonSerialized] TeamSO? _teamSO;
    public float value;

    public TeamRelationship(TeamSO.TeamRelation relation) => (teamID, value) = (relation.teamSO.ID, relation.value);
    public TeamRelationship(TeamRelationship other) => (teamID, value) = (other.teamID, other.value);

    public TeamSO? TeamSO => _teamSO ??= TeamSO.Get(teamID);

    public TeamRelationship Copy() => new(this);
}
